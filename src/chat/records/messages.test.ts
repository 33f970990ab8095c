/*
 * Checks how pages of messages grow together in a conversation and which link to older ones
 * remains. Each message is made from one minute, which gives its id and its time, so results can
 * be compared as plain lists of numbers. `open` feeds pages through `keepMessages` one after the
 * other.
 */
import { expect, test } from 'vitest';
import type { Conversation, Message } from '../../core/records/conversation';
import { isConnected, keepMessages, keepOlderMessages, keepSentMessages } from './messages';

const message = (minute: number): Message => ({
  id: `m${minute}`,
  created: new Date(Date.UTC(2027, 0, 1, 8, minute)).toISOString(),
  parts: [],
});
const older = (before: number) => ({ prev: { href: `https://a.example/?before=${before}` } });
/** A page as the server sends it, with a link to what comes before unless it begins with the first message. */
const page = (from: number, to: number) => ({
  data: Array.from({ length: to - from + 1 }, (_, index) => message(from + index)),
  links: from > 1 ? older(from) : {},
});

function open(...pages: ReturnType<typeof page>[]): Conversation {
  const conversation = { id: 'c' } as Conversation;
  for (const each of pages) keepMessages(conversation, each);
  return conversation;
}
const getMinutes = ({ messages }: Conversation) => messages?.data.map(({ id }) => Number(id?.slice(1)));

test('newer messages join the ones that are there, and the way to older ones stays', () => {
  // Minutes 28 to 30 are in both pages, which proves that none is missing between them.
  const conversation = open(page(21, 30), page(28, 37));
  expect(getMinutes(conversation)).toEqual(getMinutes(open(page(21, 37))));
  // The newer page's own link, before 28, would load 21 to 27 a second time.
  expect(conversation.messages?.links).toEqual(older(21));
});

test.each<[string, () => Conversation]>([
  ['after a long absence', () => open(page(1, 10))],
  [
    'when only what was sent from here is known of them',
    () => {
      const conversation = open(page(1, 10));
      // Message 40 is also in the page that follows, but it lies behind `completeUntil`, minute
      // 10, and so proves no connection.
      keepSentMessages(conversation, { data: [message(40)] });
      return conversation;
    },
  ],
])('%s, no gap stays between old and new messages', (_, create) => {
  const conversation = create();
  expect(isConnected(conversation, page(31, 40))).toBe(false);
  keepMessages(conversation, page(31, 40));
  // 1 to 10 are forgotten, and the link leads on from 31, so that 11 to 30 can still load.
  expect([getMinutes(conversation)?.[0], conversation.messages?.links]).toEqual([31, older(31)]);
});

test('a message that had no id yet is there once', () => {
  // Without an id, the key is made of time and sender, which the later copy shares. Were both
  // kept, the first would show up here as NaN.
  const conversation = open({ data: [{ ...message(1), id: undefined, senderID: 'ada' }], links: {} });
  keepMessages(conversation, { data: [{ ...message(1), senderID: 'ada' }] });
  expect(getMinutes(conversation)).toEqual([1]);
});

test('an empty page ends the way back, whatever its links say', () => {
  const conversation = open(page(21, 30));
  keepOlderMessages(conversation, { data: [], links: older(21) });
  expect(conversation.messages?.links).toEqual({});
});
