import { beforeEach, expect, it, vi } from 'vitest';
import { fakeServer } from '../requests/fakeServer';
import { authMgr } from '../session/authMgr';
import { unreadCountService } from './UnreadCountService';

const refreshMenu = vi.spyOn(authMgr, 'refreshMenu').mockResolvedValue();
const changed = vi.fn();
unreadCountService.on(unreadCountService.ACTIONS.HAS_UNREADS_CHANGED, changed);
const showLabel = (label?: string) =>
  unreadCountService.refreshGlobalUnreadCount({ id: 'root', unreadMarker: { label } });

const marker = (ref: string, label: string) => ({
  ref,
  label,
  links: { delete: { href: `https://a.example/api/unread/${ref}`, method: 'DELETE' } },
});

beforeEach(() => {
  refreshMenu.mockClear();
  showLabel(undefined);
  changed.mockClear();
});

it.each([
  ['99+', 99],
  ['3', 3],
  ['many', undefined],
])('reads "%s" as the number %s', (label, count) => {
  showLabel(label);
  showLabel(label);
  expect(unreadCountService.getGlobalUnreadCountNumber()).toBe(count);
  expect(changed).toHaveBeenCalledExactlyOnceWith({ oldValue: undefined, newValue: label });
});

it('announces unseen notifications only when that changes', () => {
  unreadCountService.toggleUnseenNotifications(false);
  expect(changed).not.toHaveBeenCalled();
  unreadCountService.toggleUnseenNotifications(true);
  unreadCountService.toggleUnseenNotifications(true);
  expect(changed).toHaveBeenCalledOnce();
});

it('does not load the menu in a circle when each load draws the badges again', async () => {
  refreshMenu.mockImplementation(async () => {
    await Promise.resolve();
    unreadCountService.discoveredUnreadMarker(marker('news', '2'));
    unreadCountService.discoveredUnreadMarker(marker('chat', '1'));
  });
  await unreadCountService.pollUnreads();
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(refreshMenu.mock.calls.length).toBeLessThan(5);
  refreshMenu.mockResolvedValue();
});

it('marks as read and then asks what is left', async () => {
  const server = fakeServer();
  expect(unreadCountService.markRead('unknown')).toBe(false);
  unreadCountService.handleUnread(marker('page', '1'));
  refreshMenu.mockClear();
  await vi.waitFor(() => expect(refreshMenu).toHaveBeenCalledOnce());
  expect(server.requests).toEqual([{ method: 'DELETE', path: '/api/unread/page', body: undefined }]);
});
