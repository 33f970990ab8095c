/*
 * Checks how the index merges a freshly loaded page with what it already holds. Each test starts
 * with minutes 9, 8 and 7 as the newest page and 6 and 5 put in singly, as if from earlier pages.
 */
import { beforeEach, expect, test } from 'vitest';
import { cacheMgr } from '../../core/cache/cacheMgr';
import type { Conversation } from '../../core/records/conversation';
import { ConversationIndex } from './ConversationIndex';

/** Conversations in which something happened last at that minute. */
const changed = (...minutes: number[]): Conversation[] =>
  minutes.map((minute) => ({
    id: `c${minute}`,
    type: 'group',
    installationID: 'chat',
    participantIDs: [],
    created: new Date(Date.UTC(2027, 0, 1, 8, minute)).toISOString(),
  }));
const getIDs = (conversations: Conversation[]) => conversations.map(({ id }) => id);

let index: ConversationIndex;
beforeEach(() => {
  // An inbox index fills itself from this cache when constructed, so leftovers of the previous
  // test would turn up in the new one.
  cacheMgr.cleanConversations('chat');
  index = new ConversationIndex('chat', 'inbox');
  index.takeNewest(changed(9, 8, 7), false);
  for (const conversation of changed(6, 5)) index.put(conversation);
});

test('what is missing among the newest has left the list; what lies below them stays', () => {
  // The page reaches down to minute 7, so only c8 counts as missing; c6 and c5 lie below it. It is
  // merely reported, and the index still holds it.
  expect(getIDs(index.takeNewest(changed(10, 9, 7), false))).toEqual(['c8']);
  expect(getIDs(index.getSorted())).toEqual(['c10', 'c9', 'c8', 'c7', 'c6', 'c5']);
  // A complete list has no lower bound, so everything but c9 is returned.
  expect(getIDs(index.takeNewest(changed(9), true))).toEqual(['c10', 'c8', 'c7', 'c6', 'c5']);
});

test('a conversation that says nothing but its id and type stands below the others', () => {
  const odd = { id: 'odd', type: 'direct' } as Conversation;
  expect(getIDs(index.takeNewest([odd, ...changed(9, 8, 7)], true))).toEqual(['c6', 'c5']);
  expect(getIDs(index.getSorted())).toEqual(['c9', 'c8', 'c7', 'c6', 'c5', 'odd']);
  expect(index.findDirect('ada')).toBeUndefined();
});

test('everybody holds the same record, and its messages outlive a list without them', () => {
  const [open] = index.getSorted();
  open.messages = { data: [] };
  index.takeNewest([{ ...changed(9)[0], unreadMessagesCount: 2 }], false);
  expect(open).toMatchObject({ unreadMessagesCount: 2, messages: { data: [] } });
  // A second inbox index gets the very same object from the cache, not an equal copy.
  expect(new ConversationIndex('chat', 'inbox').get('c9')).toBe(open);
});
