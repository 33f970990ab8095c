/*
 * Checks that a push message opens its target only close to the app's return to the screen, and
 * not for a repeated message, a recent reload or an outside link. Fake timers drive both the clock
 * and the polling, while a spy on goTo stands in for real navigation.
 */
import './testPhone';
import { beforeEach, expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { beginVisit } from './moments';
import { openPushMessage } from './openPushMessage';

const goTo = vi.spyOn(navigationMgr, 'goTo').mockReturnValue();
let id = 0;
const message = (link = '/profile/1') => ({ notificationID: ++id, link });

beforeEach(() => {
  vi.useFakeTimers();
  goTo.mockClear();
  beginVisit();
});

test('a message waits for the return that it caused, and opens nothing while the app is in use', async () => {
  await vi.advanceTimersByTimeAsync(60_000);
  void openPushMessage(message());
  await vi.advanceTimersByTimeAsync(2500);
  // The waiting loop looks every 200 ms for up to 3000 ms, so a return at 2500 ms is noticed at
  // the look at 2600 ms.
  beginVisit();
  await vi.advanceTimersByTimeAsync(200);
  expect(goTo).toHaveBeenCalledExactlyOnceWith('/profile/1');

  await vi.advanceTimersByTimeAsync(60_000);
  beginVisit();
  await vi.advanceTimersByTimeAsync(60_000);
  void openPushMessage(message());
  await vi.advanceTimersByTimeAsync(10_000);
  expect(goTo).toHaveBeenCalledOnce();
});

test.each([
  ['leads to another site', () => openPushMessage(message('https://elsewhere.example/'))],
  [
    'comes right after a reload',
    () => {
      storageMgr.setItem('time_of_last_reload', Date.now() - 1500);
      return openPushMessage(message());
    },
  ],
  [
    'came before',
    async () => {
      // The next message() gets this id; text and number still match because both are compared as
      // text.
      storageMgr.setItem('notifications_lastPushUid', String(id + 1));
      return openPushMessage(message());
    },
  ],
])('a message that %s opens nothing', async (_, receive) => {
  await receive();
  expect(goTo).not.toHaveBeenCalled();
});
