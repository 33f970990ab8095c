import type { MessagePart } from '../../../src/core/records/conversation';
import { idOf, newId } from '../ids';
import type { Person, StoredConversation, StoredMessage, World } from '../World';

/** What two people write to each other in a chat has one place, which is known before they begin. */
export const directID = (installationID: string, ...people: [string, string]): string =>
  idOf(['direct', installationID, ...people.sort()].join(' '));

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

/** When something was written last, or the conversation opened. */
export const changeOf = ({ messages, created }: StoredConversation) => messages.at(-1)?.created ?? created;

/** What the reader takes part in, with the newest first. */
export function conversationsOf(world: World, reader: Person, installationID: string): StoredConversation[] {
  return [...world.conversations.values()]
    .filter((conversation) => conversation.installationID === installationID && takesPart(reader, conversation))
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
