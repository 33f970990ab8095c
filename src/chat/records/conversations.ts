import type { Conversation } from '../../core/records/conversation';
import type { User } from '../../core/records/user';
import { authMgr } from '../../core/session/authMgr';
import { nameConversation } from '../../toolkit/names/names';
import { keepMessages } from './messages';

/** Whether the conversation begins with its first message, which nobody has sent yet. */
export const isTemporary = (id?: string): boolean => id?.startsWith('new-') ?? false;

/** Whether the server lists the conversation: two people's begins with their first message, however it was opened. */
export const isListed = ({ id, type, lastMessage, messages }: Conversation): boolean =>
  !isTemporary(id) && (type === 'group' || Boolean(lastMessage ?? messages?.data.length));

/** A conversation with a colleague that the server hears of with its first message. */
export function createTemporary(installationID: string, user: User, partner: User): Conversation {
  const image = partner.profile?.avatar ?? partner.avatar;
  const conversation: Conversation = {
    id: `new-${partner.id}`,
    entityType: 'conversation',
    type: 'direct',
    installationID,
    participantIDs: [user.id, partner.id],
    participants: { data: [user, partner], total: 2 },
    isTemporary: true,
    created: new Date().toISOString(),
  };
  const title = nameConversation(conversation, { noTrailingWhitespace: true });
  return { ...conversation, meta: { title, image: image && { ...image } } };
}

/** The other person in a conversation of two; nobody when that account is gone. */
export function getPartnerID({ type, participantIDs = [] }: Conversation): string | undefined {
  return type === 'direct' ? participantIDs.find((id) => id !== authMgr.getUserId()) : undefined;
}

/** Whether somebody is left to read what is written. */
export function hasReaders({ participants, participantIDs }: Conversation): boolean {
  const known = participants?.data ?? participantIDs;
  return !known || known.length > 1;
}

/** When something happened in the conversation last. */
export function getChangeTime({ changed, updated, created }: Conversation): number {
  return Date.parse(changed ?? updated ?? created) || 0;
}

const nothingUnread = { unreadMarker: undefined, unreadMessagesCount: undefined };

/**
 * Takes what the server says now into the record that everybody holds. Lists tell less than the conversation itself, so
 * what is not mentioned stays, except for what is unread: that is missing when all has been read.
 */
export function renewConversation(known: Conversation | undefined, fresh: Conversation): Conversation {
  if (known === fresh) return known;
  const { messages, ...others } = fresh;
  const conversation = Object.assign(known ?? {}, nothingUnread, others) as Conversation;
  if (messages?.data) keepMessages(conversation, messages);
  return conversation;
}
