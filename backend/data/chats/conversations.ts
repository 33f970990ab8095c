import type { MessagePart } from '../../../src/core/records/conversation';
import { idOf, newId } from '../ids';
import type { Person, StoredConversation, StoredMessage, World } from '../World';
import { textPart } from './messageParts';

/** What two people write to each other in a chat has one place, which is known before they begin. */
export const directID = (installationID: string, ...people: [string, string]): string =>
  idOf(['direct', installationID, ...people.sort()].join(' '));

/** So many people and groups can take part in a conversation. */
export const largestGroup = 128;

/** People take part by themselves or as members of a group. */
const isAmong = ({ id, groupIDs }: Person, ids: Iterable<string>) =>
  [...ids].some((other) => other === id || groupIDs.includes(other));
export const takesPart = (person: Person, { participantIDs }: StoredConversation) =>
  isAmong(person, participantIDs);
export const administers = (person: Person, { adminIDs }: StoredConversation) => isAmong(person, adminIDs);

export function createConversation(
  given: Pick<StoredConversation, 'installationID' | 'type' | 'participantIDs'> & Partial<StoredConversation>,
): StoredConversation {
  return {
    id: newId(),
    adminIDs: new Set(),
    created: new Date().toISOString(),
    messages: [],
    readUntil: new Map(),
    mutedBy: new Set(),
    archivedBy: new Set(),
    ...given,
  };
}

/** The conversation of two people; one that is new is kept with its first message. */
export function findDirect(
  world: World,
  installationID: string,
  reader: Person,
  partner: Person,
): StoredConversation {
  const id = directID(installationID, reader.id, partner.id);
  const participantIDs = [reader.id, partner.id];
  return (
    world.conversations.get(id) ?? createConversation({ id, installationID, type: 'direct', participantIDs })
  );
}

/** The conversation of that id in which two people have not written anything yet. */
export function findUnbegun(world: World, reader: Person, id: string): StoredConversation | undefined {
  const chats = [...world.pages.values()].filter(({ pluginID }) => pluginID === 'chat');
  for (const { id: chat } of chats) {
    const partner = [...world.people.values()].find((person) => directID(chat, reader.id, person.id) === id);
    if (partner && partner !== reader) return findDirect(world, chat, reader, partner);
  }
  return undefined;
}

/** When something was written last, or the conversation opened. */
export const changeOf = ({ messages, created }: StoredConversation) => messages.at(-1)?.created ?? created;

/** What the reader takes part in, with the newest first. */
export function conversationsOf(world: World, reader: Person, installationID: string): StoredConversation[] {
  return [...world.conversations.values()]
    .filter(
      (conversation) => conversation.installationID === installationID && takesPart(reader, conversation),
    )
    .sort((first, second) => changeOf(second).localeCompare(changeOf(first)));
}

/** Whether a message is new to the reader. */
export const isUnread = (reader: Person, { readUntil }: StoredConversation, message: StoredMessage) =>
  message.senderID !== reader.id && message.created > (readUntil.get(reader.id) ?? '');

export function markRead(reader: Person, conversation: StoredConversation): void {
  conversation.readUntil.set(reader.id, changeOf(conversation));
}

/** Adds a message and brings the conversation back to everybody's inbox. */
export function addMessage(
  world: World,
  conversation: StoredConversation,
  sender: Person,
  parts: MessagePart[],
): StoredMessage {
  // Two messages of one moment would have no order.
  const time = Math.max(Date.now(), Date.parse(changeOf(conversation)) + 1);
  const message = { id: newId(), senderID: sender.id, created: new Date(time).toISOString(), parts };
  conversation.messages.push(message);
  conversation.archivedBy.clear();
  markRead(sender, conversation);
  world.conversations.set(conversation.id, conversation);
  return message;
}

/** What a colleague is to write, as if they had a client of their own. */
export interface Line {
  /** Their login. */
  from: string;
  /** Somebody else's login, or the id or title of a conversation. */
  to: string;
  text: string;
}

/** Lets colleagues write while somebody tries the chat. */
export function letWrite(world: World, { from, to, text }: Line): StoredConversation {
  const people = [...world.people.values()];
  const [sender, partner] = [from, to].map((login) => people.find((person) => person.login === login));
  const [chat] = [...world.pages.values()].filter(({ pluginID }) => pluginID === 'chat');
  const conversation =
    sender && partner && chat
      ? findDirect(world, chat.id, sender, partner)
      : [...world.conversations.values()].find(({ id, title }) => id === to || title === to);
  if (!sender || !conversation) throw new Error(`"${from}" can't write to "${to}"`);
  addMessage(world, conversation, sender, [textPart(text)]);
  return conversation;
}
