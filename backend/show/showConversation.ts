/*
 * Turns stored conversations into records made for one reader: names, unread counts, states and
 * links depend on who asks. showConversation builds the form for lists, openConversation adds the
 * newest messages to it, and showMessages also serves older pages by itself. Links double as
 * permissions: offer() leaves out those whose action isn't possible now, so the client can go by
 * their presence. Members and senders are looked up in the world each time, so accounts that are
 * gone have to be handled wherever an id is resolved.
 */
import type { Conversation, Message, MessagePage, Participant } from '../../src/core/records/conversation';
import type { LinkRecord, Links } from '../../src/core/records/link';
import type { User } from '../../src/core/records/user';
import { administers, changeOf, findDirect, isUnread } from '../data/chats/conversations';
import { findGroup } from '../data/groups';
import type { Person, StoredConversation, StoredMessage, World } from '../data/World';
import { etagOf } from './etagOf';
import { showGroup } from './showGroup';
import { showMarker } from './showMarker';

/**
 * The most messages that one answer of showMessages holds.
 */
const pageSize = 20;

/** A link that is there only while its action is possible. */
const offer = (isPossible: boolean, method: string, href: string) =>
  isPossible ? { href, method } : undefined;

/** A colleague as they stand beside what they write: conversations are asked for every few seconds. */
function showWriter({ id, firstName, lastName, avatar, config }: Person): User {
  // The fallback allows for somebody without a picture. Of a picture only these two sizes are
  // passed on, which keeps frequent answers small.
  const { icon, thumb } = avatar ?? {};
  const { chatOptOut } = config;
  return { id, entityType: 'user', firstName, lastName, avatar: avatar && { icon, thumb }, chatOptOut };
}

/** A conversation as the reader sees it in a list. */
export function showConversation(
  world: World,
  reader: Person,
  conversation: StoredConversation,
): Conversation {
  const { id, installationID, type, adminIDs, title, image, created, messages } = conversation;
  // Members who can't be found vanish here, as flatMap drops the empty array. The ids and the
  // total below are taken from this list, so they agree with each other even if the stored list is
  // longer.
  const participants = conversation.participantIDs.flatMap(
    (member) => showParticipant(world, reader, conversation, member) ?? [],
  );
  // Uses the same test as isRead in showMessage, so the count fits what the messages themselves
  // say.
  const unread = messages.filter((message) => isUnread(reader, conversation, message)).length;
  const last = messages.at(-1);
  // In `meta`, a group carries its own title and picture, while any other conversation is named
  // after the partner. `lastMessage` stays undefined as long as nobody has written.
  const shown: Conversation = {
    id,
    entityType: 'conversation',
    type,
    installationID,
    participantIDs: participants.map((member) => member.id),
    participants: { data: participants, total: participants.length },
    adminIDs: [...adminIDs],
    settings: {
      title,
      image,
      links: { update: offer(administers(reader, conversation), 'PUT', `/api/conversations/${id}/settings`) },
    },
    meta: type === 'group' ? { title, image } : describePartner(world, reader, conversation),
    status: showStatus(reader, conversation),
    lastMessage: last && showMessage(world, reader, conversation, last),
    unreadMessagesCount: unread,
    unreadMarker: showMarker(id, unread),
    created,
    changed: changeOf(conversation),
    links: showGroupLinks(reader, conversation),
  };
  // Computed from the finished record before the tag is added to it. As the record includes the
  // reader's own unread count and states, two readers of one conversation can get different tags.
  return { ...shown, etag: etagOf(shown) };
}

/** The same with its newest messages, as somebody reads it. */
export function openConversation(
  world: World,
  reader: Person,
  conversation: StoredConversation,
): Conversation {
  // The tag in here is that of the list form: the messages are added afterwards and don't enter
  // into it.
  const shown = showConversation(world, reader, conversation);
  return { ...shown, messages: showMessages(world, reader, conversation) };
}

/** The newest messages, or those before the given one. */
export function showMessages(
  world: World,
  reader: Person,
  conversation: StoredConversation,
  before?: string,
): MessagePage {
  const { id, messages } = conversation;
  // Without `before`, or with an id that isn't in this conversation, the position is -1 and the
  // newest page is returned.
  const position = messages.findIndex((message) => message.id === before);
  const end = position < 0 ? messages.length : position;
  // Of 45 messages, the first page holds positions 25 to 44 and links to those before 25. The next
  // holds 5 to 24, and the last 0 to 4, without a link because start is 0.
  const start = Math.max(0, end - pageSize);
  // In an empty conversation this address would name no message, but start is 0 then and offer()
  // leaves the link out.
  const older = `/api/conversations/${id}/messages?before=${messages[start]?.id}`;
  return {
    data: messages.slice(start, end).map((message) => showMessage(world, reader, conversation, message)),
    links: { prev: offer(start > 0, 'GET', older) },
  };
}

/**
 * Passes on the stored message and adds what depends on the reader. If the sender's account is
 * gone, `sender` is undefined, but the senderID remains in the message.
 */
export function showMessage(
  world: World,
  reader: Person,
  conversation: StoredConversation,
  message: StoredMessage,
): Message {
  const sender = world.people.get(message.senderID);
  return {
    ...message,
    sender: sender && showWriter(sender),
    isRead: !isUnread(reader, conversation, message),
  };
}

/** A member, with links to make them an administrator or not; nothing for an account that was deleted. */
export function showParticipant(
  world: World,
  reader: Person,
  conversation: StoredConversation,
  id: string,
): Participant | undefined {
  const person = world.people.get(id);
  // A participant may be a whole group instead of a person, so the id is looked up in both places.
  // If both know it, the person is shown.
  const group = findGroup(id);
  if (!person && !group) return undefined;
  const { adminIDs, type } = conversation;
  const isAdmin = adminIDs.has(id);
  const role = `/api/conversations/${conversation.id}/participants/${id}/admin`;
  const mayChange = type === 'group' && administers(reader, conversation);
  // All three links share one address and differ by method. Demoting needs more than one
  // administrator, so these links never offer to remove the last one.
  const links: Links = {
    admin: offer(isAdmin, 'GET', role),
    promote: offer(mayChange && !isAdmin, 'POST', role),
    demote: offer(mayChange && isAdmin && adminIDs.size > 1, 'DELETE', role),
  };
  return person ? { ...showWriter(person), links } : group && { ...showGroup(world, group), links };
}

function describePartner(
  world: World,
  reader: Person,
  { participantIDs }: StoredConversation,
): Conversation['meta'] {
  // Takes the first participant who isn't the reader. If there is none, or their account is gone,
  // the neutral title below stands in.
  const partner = world.people.get(participantIDs.find((id) => id !== reader.id) ?? '');
  if (!partner) return { title: 'Former colleague' };
  return { title: `${partner.firstName} ${partner.lastName}`, image: partner.avatar };
}

/**
 * Of each pair of links exactly one is offered, the one that would change the present state. Both
 * states are kept per reader, so muting or archiving here says nothing about other members.
 */
function showStatus(reader: Person, { id, mutedBy, archivedBy }: StoredConversation): Conversation['status'] {
  const [muted, archived] = [mutedBy.has(reader.id), archivedBy.has(reader.id)];
  const [mute, archive] = [`/api/conversations/${id}/mute`, `/api/conversations/${id}/archive`];
  return {
    muted,
    archived,
    links: {
      mute: offer(!muted, 'POST', mute),
      unmute: offer(muted, 'DELETE', mute),
      archive: offer(!archived, 'POST', archive),
      unarchive: offer(archived, 'DELETE', archive),
    },
  };
}

function showGroupLinks(reader: Person, conversation: StoredConversation): Links {
  const { id, type, participantIDs } = conversation;
  // A direct conversation can be neither left nor deleted through links.
  if (type === 'direct') return {};
  // Who takes part as a member of a group can't leave alone.
  const isMember = participantIDs.includes(reader.id);
  return {
    leave: offer(isMember, 'DELETE', `/api/conversations/${id}/participants/${reader.id}`),
    delete: offer(administers(reader, conversation), 'DELETE', `/api/conversations/${id}`),
  };
}

/** Where the client shows what the reader and a colleague write to each other. */
export function showConversationLink(world: World, reader: Person, partner: Person): LinkRecord | undefined {
  const chat = world.menu.find(({ pluginID }) => pluginID === 'chat');
  // There is no link if the menu has no chat with an installation, or if the colleague has opted
  // out of chatting.
  if (!chat?.installationID || partner.config.chatOptOut) return undefined;
  // A separate chat is addressed by a room name instead of a conversation id, so this returns
  // before findDirect is needed. Encoding turns a space into `%20` and a slash into `%2F`, which
  // keeps the name within one part of the path.
  if (world.branch.config?.flags?.includes('separate_chat')) {
    const room = encodeURIComponent(`${partner.firstName} ${partner.lastName}`);
    return { href: `/content/chat/${chat.id}/room/${room}`, method: 'GET' };
  }
  const { id } = findDirect(world, chat.installationID, reader, partner);
  return { href: `/content/chat/${chat.id}/${id}`, method: 'GET' };
}
