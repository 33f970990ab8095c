/*
 * Sends links to openDeepLink and checks where they lead: to a page, to the sign-in module or
 * nowhere. Fake timers drive the clock, since a link takes effect after a pause and its age since
 * the app's start can matter. Navigation and sign-in are replaced by mocks, so the tests read the
 * target from the calls.
 */
import './testPhone';
import { beforeEach, expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { moments } from './moments';
import { openDeepLink } from './openDeepLink';

const goTo = vi.spyOn(navigationMgr, 'goTo').mockReturnValue();
const handleURLAction = vi.fn();
// Takes the place of the real sign-in module under the name by which it is loaded.
zarn.provide({ 'vel.ui.login': async () => ({ handleURLAction }) as never });
const getUser = vi.spyOn(authMgr, 'getUser');

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  // A return value set by a test outlasts it, so each test starts again without a user.
  getUser.mockReturnValue(null);
  vel.urlParameters = {};
});

/**
 * Links follow each other after 300 ms, less than the pause of 500 ms, so several count as one
 * batch. The last 600 ms let the pause run out.
 */
const open = async (...links: string[]) => {
  for (const url of links) {
    openDeepLink({ url });
    await vi.advanceTimersByTimeAsync(300);
  }
  await vi.advanceTimersByTimeAsync(600);
};

test('of several links at once the first opens, a moment after the last', async () => {
  openDeepLink({ url: 'corvane-corvane://settings/account?from=mail' });
  await vi.advanceTimersByTimeAsync(300);
  openDeepLink({ url: 'corvane://profile' });
  // The second link restarts the pause at 300 ms, so nothing has happened at 799 ms and the first
  // link opens at 800 ms.
  await vi.advanceTimersByTimeAsync(499);
  expect(goTo).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(goTo.mock.calls).toEqual([['settings/account']]);
  expect(vel.urlParameters).toEqual({ from: 'mail' });
});

test('links of the web and links that iOS repeats after a reload open nothing', async () => {
  await open('https://kesmo.example/profile', 'corvane://');
  history.replaceState(null, '', '?afterReload=true');
  // The start is set to the present, so the next link comes right after a reload and is dropped.
  // The same link sent 2900 ms after the start opens.
  moments.lastStart = Date.now();
  await open('corvane://profile');
  expect(goTo).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2000);
  await open('corvane://profile');
  expect(goTo).toHaveBeenCalledWith('profile');
});

test('a visitor’s link goes to the sign-in page, and only that link', async () => {
  await open('corvane://login?action=recovery&token=1');
  expect(handleURLAction.mock.calls).toEqual([[{ action: 'recovery', token: '1' }]]);
  expect(goTo).not.toHaveBeenCalled();
  await open('corvane://about');
  expect(handleURLAction).toHaveBeenCalledOnce();
  expect(goTo).toHaveBeenCalledWith('about');

  // With a user signed in, the same kind of link is an ordinary page address and bypasses
  // handleURLAction.
  getUser.mockReturnValue({ id: '1' } as never);
  await open('corvane://login?action=recovery');
  expect(goTo).toHaveBeenLastCalledWith('login');
});
