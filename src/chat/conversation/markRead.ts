import { api } from '../../core/api/api';
import { unreadCountService } from '../../core/links/UnreadCountService';
import type { Conversation, Message } from '../../core/records/conversation';
import { isOwn, timeOf } from '../records/messages';

const getOthers = ({ messages }: Conversation) => messages?.data.filter((message) => !isOwn(message)) ?? [];

function findUnread(conversation: Conversation): Message[] {
  return getOthers(conversation).filter(({ isRead }) => isRead === false);
}

/** How much the reader hasn't seen yet. Not every server says it of each message. */
export function countUnread(conversation: Conversation): number {
  return Math.max(findUnread(conversation).length, conversation.unreadMessagesCount ?? 0);
}

/** The newest messages, up to that time; so many of them were new to the reader. */
export interface NewMessages {
  count: number;
  until: number;
}

/** Takes note of what is new before it is marked as read. Where all that is loaded is new, there can be more of it. */
export function noteNew(conversation: Conversation): NewMessages | undefined {
  const messages = getOthers(conversation);
  const newest = messages.at(-1);
  const unread = findUnread(conversation).length;
  const count = unread < messages.length ? unread : countUnread(conversation);
  return newest && count ? { count, until: timeOf(newest) } : undefined;
}

/** The first of the new messages, once it is loaded. */
export function findFirstNew(conversation: Conversation, { count, until }: NewMessages): Message | undefined {
  return getOthers(conversation)
    .filter((message) => timeOf(message) <= until)
    .at(-count);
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
