/*
 * Checks that asking for the same group twice doesn't create it twice when the first request
 * brought no answer. The faked server stores a group after its working time but never replies, so
 * createGroup can learn of it only through the faked performAction, which lists what is stored.
 * Fake timers drive the work, the waiting and the giving up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { linkStore } from '../../core/links/LinkStore';
import type { Conversation } from '../../core/records/conversation';
import type { Installation } from '../../core/records/installation';
import { fakeServer } from '../../core/requests/fakeServer';
import { authMgr } from '../../core/session/authMgr';
import { createGroup } from './createGroup';

/** The server is at work for so long; its answers never arrive. */
const WORK_MS = 25_000;

let stored: Conversation[];
let chat = 0;
beforeEach(() => {
  vi.useFakeTimers();
  stored = [];
  // Gives each test a title of its own, so that it doesn't ask for a group of an earlier one.
  chat += 1;
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('me');
  vi.spyOn(authMgr, 'getInstallation').mockReturnValue({ id: 'chat' } as Installation);
  // Hands out a copy, so a list that was already fetched doesn't grow when a group is stored
  // later.
  vi.spyOn(linkStore, 'performAction').mockImplementation(
    () => Promise.resolve({ data: [...stored] }) as never,
  );
  fakeServer(({ body }) => {
    const { participantIDs } = JSON.parse(String(body));
    const group = { id: `${stored.length}`, type: 'group', participantIDs: ['me', ...participantIDs] };
    // Runs on even if the request is aborted, as on a server that no longer notices its client.
    setTimeout(() => stored.push(group as Conversation), WORK_MS);
    return new Promise(() => {});
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Asks for a group, and gives it up after some seconds if that is wanted. */
function ask(people: string[], patience = 120) {
  const giveUp = new AbortController();
  setTimeout(() => giveUp.abort(), patience * 1000);
  // Both outcomes become a string, the id or the type of the error, so a test can await either
  // without a throw.
  return createGroup(`chat ${chat}`, people, giveUp.signal).then(
    ({ id }) => id,
    ({ type }) => type as string,
  );
}

// The second case swaps the names to show that their order doesn't make another group.
test.each<[string, patience: number, people: string[], secondPatience: number, groups: number]>([
  ['after the client has stopped waiting, is there once', 120, ['ada', 'erik'], 120, 1],
  ['after they left the choice, is there once', 6, ['erik', 'ada'], 120, 1],
  ['and leave the choice while it is looked for, is there once', 6, ['ada', 'erik'], 6, 1],
  ['with somebody else goes out at once', 6, ['ada', 'jana'], 6, 2],
])('a group that people ask for again %s', async (_, patience, people, secondPatience, groups) => {
  const first = ask(['ada', 'erik'], patience);
  // Moves on by 21 or 6 seconds, so the second request starts 4 or 19 seconds before the first
  // group is stored.
  await vi.advanceTimersByTimeAsync(Math.min(patience, 21) * 1000);
  expect(await first).toMatch(/^req-abort/);
  const second = ask(people, secondPatience);
  // Stays below the patience of 120 seconds, yet leaves time for a second group to be stored, if
  // one was requested.
  await vi.advanceTimersByTimeAsync(100_000);
  expect(await second).toBe(secondPatience > 6 ? '0' : 'req-abort-by-user');
  expect(stored).toHaveLength(groups);
});
