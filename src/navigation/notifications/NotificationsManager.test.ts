/*
 * Runs the manager against a small server in memory: the mocked `inbox` request sorts and pages
 * the shared array, and the mocked `markAsSeen` sets `unseen` to zero. Tests alter these two
 * variables, let the manager check, and compare its list as one string. Timers are fake, so an
 * unforced check proceeds only when a test moves the clock. Before each test a new manager has
 * loaded the first page, which reads 'd4 c3'.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import type { NotificationEntry } from '../../core/records/notification';
import { notificationInboxApi } from '../../core/requests/clients/notificationInboxApi';
import { authMgr } from '../../core/session/authMgr';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { NotificationsManager } from './NotificationsManager';

/** What the server knows; it gives two entries a page. */
let inbox: NotificationEntry[];
/**
 * Set by hand along with the inbox, since the mock doesn't derive it from the entries.
 */
let unseen: number;
let manager: NotificationsManager;
const toast = vi.fn();
const ask = vi.spyOn(notificationInboxApi, 'inbox');
const markAsSeen = vi.spyOn(notificationInboxApi, 'markAsSeen');

/**
 * The padding makes the strings sort as the times do, for minutes from 0 to 59: 4 becomes '04' and
 * stays before '10'.
 */
const at = (minute: number) => `2026-01-01T10:${String(minute).padStart(2, '0')}:00.000Z`;
/**
 * The text ends in the minute of the last change, so `entry('d', 4, 6)` reads 'd6' while its place
 * still follows minute 4.
 */
const entry = (id: string, created: number, updated = created): NotificationEntry => ({
  id,
  createdAt: at(created),
  updatedAt: at(updated),
  content: { text: { plain: `${id}${updated}` } },
});
/**
 * An entry without text leaves a gap between two spaces.
 */
const shown = () => manager.entries.map(({ content }) => content.text?.plain).join(' ');

beforeEach(async () => {
  vi.useFakeTimers();
  vi.spyOn(authMgr, 'refreshMenu').mockResolvedValue();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  setGrowlAdapter({ show: toast });
  toast.mockClear();
  inbox = [entry('d', 4), entry('c', 3), entry('b', 2), entry('a', 1)];
  unseen = 0;
  // The cursor is the time of a page's last entry, and the next page holds what is strictly older.
  // After d4 and c3 it is minute 3, which leads to b2 and a1. Entries of the same time could be
  // lost between pages, so the times here differ.
  ask.mockImplementation(async ({ orderBy, cursor, limit = 2 }) => {
    const time = orderBy === 'updated' ? 'updatedAt' : 'createdAt';
    const sorted = inbox.toSorted((a, b) => b[time].localeCompare(a[time]));
    const rest = sorted.filter((candidate) => !cursor || candidate[time] < cursor);
    const data = rest.slice(0, limit);
    const next = data.length < rest.length ? data.at(-1)?.[time] : undefined;
    return { data, cursor: next, unseen, newestId: inbox[0]?.id };
  });
  // The spies outlive a test; the reset also clears the calls that are counted.
  markAsSeen.mockReset().mockImplementation(async () => {
    unseen = 0;
  });
  manager = new NotificationsManager();
  await manager.reload();
});
afterEach(() => {
  // The timer belongs to the fake clock, so it is cleared before the real one returns.
  manager.stopLiveUpdate();
  vi.useRealTimers();
});

/** Holds the next answer back, which is of this moment; the returned function lets it go. */
function holdAnswer(): () => Promise<void> {
  let release = () => {};
  const usual = ask.getMockImplementation() as typeof notificationInboxApi.inbox;
  ask.mockImplementationOnce(async (query) => {
    // The page is put together before the wait, so it misses whatever a test changes meanwhile.
    const page = await usual(query);
    await new Promise<void>((resolve) => {
      release = resolve;
    });
    return page;
  });
  return async () => {
    release();
    await vi.advanceTimersByTimeAsync(0);
  };
}

/** Somebody has answered, and something older has changed. */
function change(): void {
  inbox = [entry('e', 5), entry('d', 4, 6), ...inbox.slice(1)];
  unseen = 1;
}

const check = async (force = false) => {
  // An unforced check begins after `wait(0)`; awaiting it before the clock moves would never end.
  const done = manager.refreshUpdates(force);
  await vi.advanceTimersByTimeAsync(0);
  await done;
};

test('what is new comes to the top, and what has changed changes in its place', async () => {
  expect(shown()).toBe('d4 c3');
  await check();
  change();
  await check();
  // The check also brings b and a, but they are older than the top entry and stay out until
  // someone scrolls.
  expect([shown(), manager.unseen]).toEqual(['e5 d6 c3', 1]);
  const { length } = ask.mock.calls;
  await check();
  // Nothing else has changed: one question for that, one for the unseen.
  expect(ask.mock.calls.length).toBe(length + 2);
});

test('however much has happened since the list was loaded, nothing is missing', async () => {
  const busy = Array.from({ length: 25 }, (_, minute) => entry('n', 30 + minute)).map((one, index) => ({
    ...one,
    id: `n${index}`,
  }));
  // `reverse` works in place, so `busy` is newest first in the expectation, too. With ten entries
  // a page, the check needs three pages to get back to d.
  inbox = [...busy.reverse(), ...inbox];
  await check();
  expect(manager.entries.map(({ id }) => id)).toEqual([...busy.map(({ id }) => id), 'd', 'c']);
});

test('an entry that says nothing but its id stands between the others', async () => {
  inbox = [entry('e', 5), { id: 'odd' } as NotificationEntry, ...inbox];
  // The usual mock would throw when it sorts an entry without times, so this one gives the list as
  // it stands.
  ask.mockImplementation(async () => ({ data: inbox, unseen }));
  await manager.reload();
  inbox = [entry('f', 6), ...inbox];
  await check();
  expect(shown()).toBe('f6 e5  d4 c3 b2 a1');
});

test('while the list is on screen, new entries wait until they are asked for, and are seen then', async () => {
  await check();
  manager.isInboxActive = true;
  change();
  await check();
  // e waits because one entry is unseen; at 0 the check would count as forced and add it.
  expect([shown(), manager.hasPendingUpdates]).toEqual(['d6 c3', true]);
  await manager.loadNew();
  expect([shown(), manager.hasPendingUpdates, manager.unseen]).toEqual(['e5 d6 c3', false, 0]);
  expect(markAsSeen).toHaveBeenCalledExactlyOnceWith('e');
});

test('new entries come by themselves once the list is gone, and a reload waits for that, too', async () => {
  await check();
  manager.isInboxActive = true;
  change();
  await manager.reload();
  await check();
  expect(shown()).toBe('d6 c3');
  manager.isInboxActive = false;
  await vi.advanceTimersByTimeAsync(0);
  // Two entries, not three: the waiting reload fetches a new first page instead of adding e to the
  // old list.
  expect([shown(), manager.hasPendingNewEntries]).toEqual(['e5 d6', false]);
});

test('what could not be loaded is not marked as seen, and who asked for it is told', async () => {
  change();
  await check();
  manager.isInboxActive = true;
  // Holds until the next `beforeEach` restores the answers.
  ask.mockRejectedValue(new Error('offline'));
  await check();
  expect(toast).not.toHaveBeenCalled();
  await manager.loadNew();
  expect([markAsSeen.mock.calls.length, manager.unseen, toast.mock.calls.length]).toEqual([0, 1, 1]);
});

test('a page is added once, and follows the list as it is then', async () => {
  await Promise.all([manager.loadMore(), manager.loadMore()]);
  expect([shown(), manager.hasMore]).toEqual(['d4 c3 b2 a1', false]);

  await manager.reload();
  const answer = holdAnswer();
  void manager.loadMore();
  inbox = [entry('e', 5), ...inbox];
  await manager.reload();
  expect(shown()).toBe('e5 d4');
  await answer();
  // The held page follows c, but the reloaded list ends at d. It is dropped and the page after d
  // is loaded, or c would be missing.
  expect(shown()).toBe('e5 d4 c3 b2');
});

test('an answer from before a mark doesn’t take it back', async () => {
  change();
  await check();
  const answer = holdAnswer();
  void manager.refreshUnseen();
  await vi.advanceTimersByTimeAsync(0);
  await manager.markAsSeen();
  // The held page says 1, but `marks` has grown since it was asked for, so `ask` drops it and asks
  // again.
  await answer();
  expect(manager.unseen).toBe(0);
});

test.each<[string, boolean, (mgr: NotificationsManager) => void, checks: number]>([
  ['goes on', false, () => {}, 3],
  ['is one, however often it starts', false, (mgr) => void mgr.startLiveUpdate(), 3],
  ['ends, also during a check', false, (mgr) => mgr.stopLiveUpdate(), 1],
  ['doesn’t begin where the branch wants none', true, () => {}, 0],
])('polling %s', async (_, isOff, disturb, checks) => {
  vi.spyOn(featureFlags, 'has').mockReturnValue(isOff);
  // Each check calls `refreshMenu` once, which makes its calls the number of checks. A check
  // already under way when polling stops still counts, hence the 1.
  const count = vi.mocked(authMgr.refreshMenu).mockClear();
  void manager.startLiveUpdate();
  disturb(manager);
  await vi.advanceTimersByTimeAsync(61_000);
  expect(count).toHaveBeenCalledTimes(checks);
});
