import type { Conversation, Message, MessagePage } from '../../core/records/conversation';
import { authMgr } from '../../core/session/authMgr';

/** The messages of a conversation that the client has, with the oldest first. */
interface KeptMessages extends MessagePage {
  /** Up to this time none is missing; what was sent from here may stand behind it alone. */
  completeUntil?: number;
}

export const timeOf = ({ created }: Message) => Date.parse(created) || 0;
const describe = ({ created, senderID }: Message) => `${created}-${senderID}`;

/** Tells messages apart; not all have an id. */
export const getMessageKey = (message: Message): string => message.id ?? describe(message);

export const isOwn = ({ senderID }: Message): boolean => senderID === authMgr.getUserId();

/** Puts messages together in the order of time. A newer copy takes the place of the one that is there. */
function merge(messages: Message[], added: Message[]): Message[] {
  const byKey = new Map(messages.map((message) => [getMessageKey(message), message]));
  for (const message of added) {
    if (message.id) byKey.delete(describe(message));
    byKey.set(getMessageKey(message), message);
  }
  return [...byKey.values()].sort((first, second) => timeOf(first) - timeOf(second));
}

const getKept = ({ messages }: Conversation): KeptMessages => messages ?? { data: [] };

/** Whether no message can be missing between those that are kept and a page of the newest ones. */
export function isConnected(conversation: Conversation, page: MessagePage): boolean {
  const { data, completeUntil = Number.POSITIVE_INFINITY } = getKept(conversation);
  if (!data.length || !page.links?.prev) return true;
  const known = new Set(data.filter((message) => timeOf(message) <= completeUntil).map(getMessageKey));
  return page.data.some((message) => known.has(getMessageKey(message)));
}

/** Takes the newest messages. Where some could be missing before them, the older ones are forgotten and load again. */
export function keepMessages(conversation: Conversation, page: MessagePage): void {
  const kept = isConnected(conversation, page) ? getKept(conversation) : { data: [] };
  const data = merge(kept.data, page.data);
  const links = kept.data.length && page.links?.prev ? kept.links : page.links;
  const newest = page.data.map(timeOf);
  const messages: KeptMessages = {
    data,
    links,
    completeUntil: newest.length ? Math.max(...newest) : undefined,
  };
  conversation.messages = messages;
}

/** Takes a page of older messages; an empty one is the last, whatever its links say. */
export function keepOlderMessages(conversation: Conversation, { data, links }: MessagePage): void {
  const kept = getKept(conversation);
  conversation.messages = { ...kept, data: merge(kept.data, data), links: data.length ? links : {} };
}

/** Takes what has just been sent; others may have written before, which is still to be loaded. */
export function keepSentMessages(conversation: Conversation, { data }: MessagePage): void {
  const kept = getKept(conversation);
  const messages: KeptMessages = {
    completeUntil: Number.NEGATIVE_INFINITY,
    ...kept,
    data: merge(kept.data, data),
  };
  conversation.messages = messages;
}
