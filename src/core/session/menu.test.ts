/*
 * Runs the session manager against answers that the tests give by hand: a call for the menu puts
 * an open PendingCall into `loads`, and the test resolves or rejects it at the moment that
 * matters. The manager is one instance for all tests, so its menu, its listeners and its queue of
 * loads outlast each of them; the setup signs out and then empties the list and the counters. A
 * load begins in a promise callback, not at once, which is why tests wait with `settle` before
 * they reach into `loads`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { call } from '../api/call';
import { PendingCall } from '../api/PendingCall';
import type { MenuNode } from '../records/menu';
import type { SessionUser } from '../records/user';
import { authMgr } from './authMgr';

vi.mock('../api/call', () => ({ call: vi.fn() }));

const user = (id: string): SessionUser => ({ id, branch: { id: 'b1', slug: 'kesmo' }, config: {} });
const rootOf = (...data: MenuNode[]): MenuNode => ({ id: 'root', children: { data, total: data.length } });
const news = (number = 0): MenuNode => ({
  id: 'news',
  nodeType: 'folder',
  unreadMarker: { number },
  children: { data: [{ id: 'channel', installation: { id: 'i1', pluginID: 'news' } }], total: 1 },
});

/** The loads that the server has not answered yet. */
let loads: PendingCall<MenuNode>[] = [];
const changed = vi.fn();
const refreshed = vi.fn();
authMgr.on('menuChanged', changed);
authMgr.on('menuRefreshed', refreshed);
/**
 * A timer fires after the promise callbacks that are due, with those that they add, so a queued
 * load has begun by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(async () => {
  authMgr._applySessionInfo({});
  // The change of session can queue a load and announce a menu; both must be over before the list
  // and the counters are emptied, or they would count for the test.
  await settle();
  loads = [];
  vi.clearAllMocks();
  vi.mocked(call).mockImplementation(() => {
    loads.push(new PendingCall<MenuNode>());
    return loads[loads.length - 1] as PendingCall<never>;
  });
});

async function signInWithMenu(id: string, menu: MenuNode): Promise<void> {
  authMgr._applySessionInfo({ user: user(id) });
  const loaded = authMgr.getMenuAsync();
  // Before this wait `loads` is still empty: `shift()` would find nothing to answer, and `loaded`
  // would never settle.
  await settle();
  loads.shift()?.resolve(menu);
  await loaded;
}

test('visitors have the menu of the public area, or an empty one', async () => {
  expect(await authMgr.getMenuAsync()).toEqual([]);
  authMgr._applySessionInfo({ token: { menuNodes: { data: [news()] } } });
  await settle();
  expect(authMgr.getHomeMenuItem()?.id).toBe('news');
  // For visitors `load` takes the nodes out of the session's token and asks no server.
  expect(call).not.toHaveBeenCalled();
});

test('the menu tells which plugins there are where the session does not', async () => {
  const installation = { id: 'i2', pluginID: 'rides', plugin: { id: 'rides', sandboxed: true } };
  await signInWithMenu(
    'ada',
    rootOf(news(), { id: 'rides', installation }, { id: 'chat', pluginID: 'chat' }),
  );
  // The folder "news" names no plugin and is skipped; its child's installation gives the first
  // entry. "rides" gets `sandboxed` from its installation, "chat" has just a `pluginID`.
  expect(authMgr.getPlugins()).toEqual([{ id: 'news' }, { id: 'rides', sandboxed: true }, { id: 'chat' }]);
  // From here the session has a list of its own, which goes before the menu, so "chat" is gone
  // although its entry still stands there. With false no load starts.
  authMgr.overwritePlugins([{ id: 'news' }], false);
  expect([authMgr.hasPlugin('news'), authMgr.hasPlugin('chat')]).toEqual([true, false]);
});

test('a menu that waits for its user does not hold up the start', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  authMgr._applySessionInfo({ user: user('ada') });
  const loaded = authMgr.getMenuAsync();
  await settle();
  loads[0].reject({ type: 'InputRequiredException', sessionID: 'secret' });
  expect(await loaded).toEqual([]);
  // The error carries a session id, so the warning may hold its type but not the whole object.
  expect(JSON.stringify(vi.mocked(console.warn).mock.calls)).not.toContain('secret');
});

test('nodes know their place, and a changed installation shows in the menu', async () => {
  await signInWithMenu('ada', rootOf(news()));
  expect(authMgr.getMenuItem('news')).toMatchObject({ level: 1 });
  expect(authMgr.getMenuItem('news')?.parent).toBeUndefined();
  expect(authMgr.getMenuItem('channel')).toMatchObject({ level: 2, parent: { id: 'news' } });
  // The sign-in has announced the menu already; only the update shall count below.
  changed.mockClear();
  authMgr.updateInstallation({ id: 'i1', pluginID: 'news', published: '2024-01-01' });
  expect(authMgr.getMenuItem('channel')?.installation?.published).toBe('2024-01-01');
  expect(changed).toHaveBeenCalledOnce();
});

test('listeners that load the menu again whenever it changes come to rest', async () => {
  await signInWithMenu('ada', rootOf(news()));
  vi.clearAllMocks();
  // A badge that is drawn asks for the menu, as every badge of the menu does.
  const stop = authMgr.on('menuChanged', () => {
    for (let badge = 0; badge < 5; badge += 1) void authMgr.refreshMenu();
  });
  void authMgr.refreshMenu();
  for (let turn = 0; turn < 5; turn += 1) {
    await settle();
    expect(loads.length).toBeLessThanOrEqual(1);
    loads.shift()?.resolve(rootOf(news(3)));
  }
  // The first answer raises the number from 0 to 3 and is announced; the five calls of the
  // listener share one second load. That brings the same menu, so nothing is announced and no
  // third load follows: two calls, one change, two refreshes.
  expect([vi.mocked(call).mock.calls.length, changed.mock.calls.length, refreshed.mock.calls.length]).toEqual(
    [2, 1, 2],
  );
  // The manager lives on, and this listener would start loads in the tests after this one.
  stop();
});

test('a refresh asked for during a load sees what has happened since', async () => {
  await signInWithMenu('ada', rootOf(news(1)));
  const first = authMgr.refreshMenu();
  await settle();
  // The first load has begun and may have read an older state, so this call gets a load of its
  // own, which waits for the first to end.
  const second = authMgr.refreshMenu();
  loads[0].resolve(rootOf(news(1)));
  await first;
  await settle();
  loads[1].resolve(rootOf(news(0)));
  await second;
  expect(authMgr.getMenuItem('news')?.unreadMarker?.number).toBe(0);
});

test("another user never sees the former one's menu, however late it arrives", async () => {
  await signInWithMenu('ada', rootOf(news()));
  void authMgr.refreshMenu();
  await settle();
  authMgr._applySessionInfo({ user: user('erik') });
  // The old menu and its installations go at once, before any answer for the new user.
  expect([authMgr.getMenu(), authMgr.getInstallation('i1')]).toEqual([[], undefined]);
  // This answers the load begun for the former user. `load` sees that the user id has changed and
  // drops it, and the queued load for the new user can begin.
  loads.shift()?.resolve(rootOf(news()));
  await settle();
  expect(authMgr.getMenu()).toEqual([]);
  loads.shift()?.resolve(rootOf({ id: 'chat' }));
  await settle();
  expect(authMgr.getHomeMenuItem()?.id).toBe('chat');
});
