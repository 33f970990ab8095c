/*
 * Runs signing in, discovering, changing settings and signing out against a fake server, then
 * looks at the session manager, the storage and the page. `vel.reload` is a mock, so restarts are
 * counted instead of carried out. The class of the root element decides whether the client counts
 * as running. Since all this outlives a single test, it is reset before each one.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { featureFlags } from '../environment/featureFlags';
import type { SessionUser } from '../records/user';
import { fakeServer } from '../requests/fakeServer';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { storageMgr } from '../storage/storageMgr';
import { updateUserConfig } from './account';
import { discover, login, logout } from './session';

const ada = { id: 'ada', branch: { id: 'branch', slug: 'demo' }, config: { locale: 'en_US' } } as SessionUser;
const session = { sessionID: 'session-1', csrfToken: 'csrf-1', user: ada };

beforeEach(() => {
  vel.reload = vi.fn();
  document.documentElement.className = '';
  document.documentElement.hidden = false;
  authMgr._applySessionInfo({});
});

// Without a class the client is still starting and `restartWithSession` returns at once; with
// `loggedout` it restarts.
it.each([
  ['goes on while the client starts', '', 0],
  ['starts the running client again', 'loggedout', 1],
])('signs in and %s', async (_, rootClass, reloads) => {
  document.documentElement.className = rootClass;
  const server = fakeServer(() => ({ body: session }));
  await login('ada@example.com', 'secret');
  expect(server.requests[0]).toEqual({
    method: 'POST',
    path: '/api/sessions',
    body: { identifier: 'ada@example.com', secret: 'secret' },
  });
  expect([authMgr.getUserId(), authMgr.getSessionID()]).toEqual(['ada', 'session-1']);
  expect(vel.reload).toHaveBeenCalledTimes(reloads);
});

it('tells whose browser stores nothing, for a restart would forget the sign-in', async () => {
  document.documentElement.className = 'loggedout';
  fakeServer(() => ({ body: session }));
  // The trial write in `isForgottenByRestart` now throws, so `login` rejects before the session is
  // applied or the client restarted.
  const store = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  await expect(login('ada@example.com', 'secret')).rejects.toEqual({ type: 'session-not-stored' });
  store.mockRestore();
  expect([authMgr.hasUser(), vi.mocked(vel.reload).mock.calls]).toEqual([false, []]);
});

// A browser reads an address that begins with two slashes as another host, so the second one is
// not followed and the path stays as it was.
it.each([
  ['/content/news/post/5', '/content/news/post/5'],
  ['//elsewhere.example/', '/'],
])('starts again with the wanted page: %s', async (wanted, path) => {
  window.history.replaceState(null, '', '/');
  document.documentElement.className = 'loggedout';
  storageMgr.setItem('after-signin-url', wanted);
  fakeServer(() => ({ body: session }));
  await login('ada@example.com', 'secret');
  expect(window.location.pathname).toBe(path);
});

it('follows what the server says of the session, unless it is only to be looked at', async () => {
  authMgr._applySessionInfo(session);
  fakeServer(() => ({ body: { token: {} } }));
  // The answer has no user, which would end the session, but this option returns it before
  // `takeSession` runs.
  await discover({}, { sessionProcessing: false });
  expect(authMgr.hasUser()).toBe(true);
  await discover();
  expect(authMgr.hasUser()).toBe(false);
});

it('goes on with the session with which its user has signed in again in another window', async () => {
  authMgr._applySessionInfo(session);
  const next = { ...session, sessionID: 'session-2' };
  storageMgr.setItem('sessionInfo', next);
  // Two calls use up three answers. The first `{}` makes `discover` pick up session-2 from the
  // storage and ask again, which brings `next`. At the last `{}` the id stays session-2, so there
  // is nothing to change to and the session ends.
  const answers = [{}, next, {}];
  fakeServer(() => ({ body: answers.shift() }));
  await discover();
  expect([authMgr.getUserId(), authMgr.getSessionID()]).toEqual(['ada', 'session-2']);
  await discover();
  expect(authMgr.hasUser()).toBe(false);
});

it('leaves the app when the session has ended, and only then', async () => {
  window.history.replaceState(null, '', '/settings/account');
  authMgr._applySessionInfo(session);
  // A refusal by the server rejects, and `leaveSession` is not reached.
  fakeServer(() => ({ status: 500, body: { type: 'Broken' } }));
  await expect(logout('done')).rejects.toMatchObject({ type: 'Broken' });
  expect(authMgr.hasUser()).toBe(true);

  // Here the session is already gone on the server, which counts as a successful sign-out.
  fakeServer(() => ({ status: 401, body: { type: 'NotLoggedInException' } }));
  await logout('done');
  expect(authMgr.hasUser()).toBe(false);
  expect(window.location.pathname).toBe('/');
  expect(vel.reload).toHaveBeenCalledOnce();
  // What somebody types before the new client is there would be lost.
  expect(document.documentElement.hidden).toBe(true);
});

it.each([
  ['forgets the session all the same', false, undefined],
  ['says so where the browser keeps the session', true, { type: 'still-signed-in' }],
])('who signs out without an answer %s', async (_, keepsCookie, failure) => {
  vi.useFakeTimers();
  authMgr._applySessionInfo(session);
  const has = vi.spyOn(featureFlags, 'has').mockReturnValue(keepsCookie);
  fakeServer(() => new Promise(() => {}));
  // Turns both outcomes into a value before the clock moves, so that a rejection never goes
  // unhandled.
  const result = logout('done').then(
    () => undefined,
    (error) => error,
  );
  // Long enough for `waitForAnswer` to give up on the request that is never answered.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await result).toEqual(failure);
  expect(authMgr.hasUser()).toBe(keepsCookie);
  has.mockRestore();
  vi.useRealTimers();
});

it.each([
  ['them all', { chatOptOut: true, preventTracking: true }],
  ['nothing', undefined],
])("changes the user's settings in the session if the server answers with %s", async (_, body) => {
  authMgr._applySessionInfo(session);
  fakeServer(() => ({ body }));
  // Settings sent for another session must not show up in this one, whatever the answer is.
  await updateUserConfig({ chatOptOut: true, sessionID: 'of a sign-up' });
  expect(authMgr.isChatOptOut()).toBe(false);
  await updateUserConfig({ chatOptOut: true, acceptedLegalNotification: true });
  // `acceptedLegalNotification` was sent but is not expected among the settings. After an empty
  // answer only `chatOptOut` joins the locale.
  expect(authMgr.getUserConfig()).toEqual({ locale: 'en_US', chatOptOut: true, ...body });
});

it('counts as signed out whoever closes the window before the server has answered, unless it refuses', async () => {
  // The imports below must follow this reset: they give `logout` and this test the same new
  // session manager, apart from the one used above.
  vi.resetModules();
  const { authMgr } = await import('../session/authMgr');
  const { fakeServer } = await import('../requests/fakeServer');
  const { logout } = await import('./session');
  const closeWindow = () => {
    window.dispatchEvent(new Event('pagehide'));
    return storageMgr.getItem('sessionInfo');
  };
  authMgr._applySessionInfo(session);
  fakeServer(() => ({ status: 500, body: { type: 'Broken' } }));
  // The refusal has removed the `pagehide` listener again, so closing the window keeps the user.
  await logout('done').catch(() => {});
  expect(closeWindow()).toMatchObject({ user: ada });
  fakeServer(() => new Promise(() => {}));
  // Not awaited, as no answer comes; the listener is still in place and forgets the session when
  // the window closes.
  void logout('done');
  expect(closeWindow()).toMatchObject({ lastUserID: '' });
});
