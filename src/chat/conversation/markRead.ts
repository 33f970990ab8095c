import { api } from '../../core/api/api';
import { unreadCountService } from '../../core/links/UnreadCountService';
import type { Conversation, Message } from '../../core/records/conversation';
import { isOwn } from '../records/messages';

export function findUnread({ messages }: Conversation): Message[] {
  return messages?.data.filter((message) => message.isRead === false && !isOwn(message)) ?? [];
}

/** How much the reader hasn't seen yet. Not every server says it of each message. */
export function countUnread(conversation: Conversation): number {
  return Math.max(findUnread(conversation).length, conversation.unreadMessagesCount ?? 0);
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
