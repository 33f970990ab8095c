import { api } from '../../core/api/api';
import { unreadCountService } from '../../core/links/UnreadCountService';
import type { Conversation } from '../../core/records/conversation';

export function countUnread({ messages }: Conversation): number {
  return messages?.data.filter(({ isRead }) => isRead === false).length ?? 0;
}

/** Tells the server that the conversation has been read. Its marker can do that; without one, a receipt does. */
export async function markRead(conversation: Conversation): Promise<void> {
  const { id, unreadMarker: marker } = conversation;
  if (marker) unreadCountService.discoveredUnreadMarker(marker);
  if (!marker?.ref || !unreadCountService.markRead(marker.ref)) {
    await api.sendConversationReceipt(id, { type: 'read' });
  }
  for (const message of conversation.messages?.data ?? []) message.isRead = true;
  Object.assign(conversation, { unreadMessagesCount: 0, unreadMarker: undefined });
}
