import './testPhone';
import { expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { NativeBridgeRuntime } from '../../core/runtime/NativeBridgeRuntime';
import { setRuntime } from '../../core/slots/runtimeSlot';
import { goBackOnPhone } from './goBackOnPhone';

const { phone } = window;
test('leaves the app at the second press in a row', () => {
  setRuntime(NativeBridgeRuntime);
  const leave = vi.fn();
  goBackOnPhone(leave);
  document.body.click();
  goBackOnPhone(leave);
  expect(leave).not.toHaveBeenCalled();
  expect(phone.askedFor('notification.toast')).toHaveLength(2);
  goBackOnPhone(leave);
  expect(leave).toHaveBeenCalledOnce();
});

test('closes a search before the overlay that holds it', () => {
  let isSearching = true;
  const _closeSearch = vi.fn(() => {
    isSearching = false;
  });
  const _onClose = vi.fn();
  const overlay = {
    id: 'directory',
    show: vi.fn(),
    _isSearchOpen: () => isSearching,
    _closeSearch,
    _onClose,
  };
  vi.spyOn(navigationMgr, 'getPage').mockReturnValue(overlay);
  goBackOnPhone(vi.fn());
  expect([_closeSearch.mock.calls.length, _onClose.mock.calls.length]).toEqual([1, 0]);
  goBackOnPhone(vi.fn());
  expect(_onClose).toHaveBeenCalledOnce();
});
