/*
 * Presses the phone's back button in different situations and checks that one press closes one
 * thing, from the top down, and that the app is left last. The tests share the state inside
 * goBackOnPhone: after the first one, leaving is still permitted. A later press that found nothing
 * to close could therefore leave the app, which the second test would notice.
 */
import './testPhone';
import { screen, waitFor } from '@testing-library/dom';
import { expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { NativeBridgeRuntime } from '../../core/runtime/NativeBridgeRuntime';
import { setRuntime } from '../../core/slots/runtimeSlot';
import { showActions } from '../../toolkit/buttons/showActions';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { goBackOnPhone } from './goBackOnPhone';

const { phone } = window;
test('leaves the app at the second press in a row', async () => {
  // The request for a second press goes through the runtime, and this one passes it to the phone,
  // where the toasts are counted.
  setRuntime(NativeBridgeRuntime);
  const leave = vi.fn();
  await goBackOnPhone(leave);
  // The click bubbles up to the root element and withdraws the permission to leave. So the second
  // press asks again, which makes two toasts, and the third one leaves.
  document.body.click();
  await goBackOnPhone(leave);
  expect(leave).not.toHaveBeenCalled();
  expect(phone.askedFor('notification.toast')).toHaveLength(2);
  await goBackOnPhone(leave);
  expect(leave).toHaveBeenCalledOnce();
});

test('closes an action sheet, and a dialog that lies above or below it, one by one', async () => {
  const isOpen = (name: string) => screen.queryByRole('dialog', { name }) !== null;
  new Dialog({ type: 'confirm', ariaLabel: 'below', nativeUI: false, noAnimations: true });
  // The sheet is on no list of dialogs, so the second press closes it with the Escape key, and
  // this promise then yields null.
  const choice = showActions({ title: 'sheet', actions: [] });
  await screen.findByRole('dialog', { name: 'sheet' });
  new Dialog({ type: 'confirm', ariaLabel: 'above', nativeUI: false, noAnimations: true });
  vi.spyOn(window, 'scrollTo').mockReturnValue();
  const leave = vi.fn();

  await goBackOnPhone(leave);
  expect([isOpen('above'), isOpen('sheet'), isOpen('below')]).toEqual([false, true, true]);
  await goBackOnPhone(leave);
  expect(await choice).toBeNull();
  // The sheet may stay in the document for a moment after its promise has settled, hence the
  // waiting.
  await waitFor(() => expect(isOpen('sheet')).toBe(false));
  expect(isOpen('below')).toBe(true);
  await goBackOnPhone(leave);
  expect(isOpen('below')).toBe(false);
  expect(leave).not.toHaveBeenCalled();
});

test('closes a search before the overlay that holds it', async () => {
  let isSearching = true;
  const _closeSearch = vi.fn(() => {
    isSearching = false;
  });
  const _onClose = vi.fn();
  const overlay = {
    id: 'directory',
    show: vi.fn(),
    // Asked anew at each press: the first finds the search open and closes it, the second finds it
    // closed and goes on to the overlay.
    _isSearchOpen: () => isSearching,
    _closeSearch,
    _onClose,
  };
  vi.spyOn(navigationMgr, 'getPage').mockReturnValue(overlay);
  await goBackOnPhone(vi.fn());
  expect([_closeSearch.mock.calls.length, _onClose.mock.calls.length]).toEqual([1, 0]);
  await goBackOnPhone(vi.fn());
  expect(_onClose).toHaveBeenCalledOnce();
});
