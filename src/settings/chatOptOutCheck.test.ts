/*
 * Plays through closing the settings with the chat beneath them, and checks whether the chat is
 * opened again.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { navigationMgr } from '../core/navigation/navigationMgr';
import type { PageObject } from '../core/navigation/PageObject';
import { authMgr } from '../core/session/authMgr';
import { chatOptOutCheck } from './chatOptOutCheck';

afterEach(() => vi.restoreAllMocks());

test.each([
  ['opens the chat again after its user has switched it on', false, 1],
  ['leaves a chat alone that stays as it was', true, 0],
])('closing the settings %s', (_, isOffAfterwards, times) => {
  const goTo = vi.spyOn(navigationMgr, 'goTo').mockReturnValue(undefined);
  // The chat has to be the last page but one, since that is where the check looks; its menuItemID
  // ends up in the expected address.
  const pages = [{ id: 'chat', menuItemID: 'm1' }, { id: 'settings' }] as PageObject[];
  vi.spyOn(navigationMgr, 'history', 'get').mockReturnValue(pages);
  // The order matters: the first value is read when the check is created, the second when the
  // returned function runs. From true to false is a change, from true to true is none.
  const isOff = vi.spyOn(authMgr, 'isChatOptOut').mockReturnValue(true);
  const afterClose = chatOptOutCheck();
  isOff.mockReturnValue(isOffAfterwards);
  afterClose();
  expect(goTo.mock.calls).toEqual(Array(times).fill(['/content/chat/m1']));
});
