/*
 * Checks who may choose groups and how the choices for groups and news pages are loaded. The
 * session and the API clients are replaced by spies, so the tests cover only the logic in between:
 * the combination of role and rights, the filter on titles, and the paging.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import type { SessionUser } from '../../core/records/user';
import { menuApi } from '../../core/requests/clients/MenuApi';
import { authMgr } from '../../core/session/authMgr';
import { canConfigureWidgets, loadGroupOptions, loadNewsPageOptions } from './options';

afterEach(() => vi.restoreAllMocks());

// The last row shows that one of the two rights alone is not enough.
test.each([
  ['editor', [], true],
  ['user', ['ACCESS_ADMIN', 'CREATE_INSTALLATION'], true],
  ['user', ['ACCESS_ADMIN'], false],
])('somebody with the role "%s" and the rights %o may choose groups: %s', (type, rights, isAllowed) => {
  vi.spyOn(authMgr, 'getUser').mockReturnValue({ role: { type }, rights } as unknown as SessionUser);
  vi.spyOn(authMgr, 'hasRight').mockImplementation((right) => (rights as string[]).includes(right));
  expect(canConfigureWidgets()).toBe(isAllowed);
});

// "new" matches the start of the word "News" but not the middle of "Renewals". An empty query lets
// all titles through.
test.each([
  ['new', ['Latest News']],
  ['latest news', ['Latest News']],
  ['', ['Latest News', 'Renewals']],
])('a search for "%s" finds the news pages %o', async (query, found) => {
  const data = ['Latest News', 'Renewals'].map((title) => ({
    id: title,
    config: { localization: { en_US: { title } } },
  }));
  // The mock ignores the query and returns both pages, so whatever is missing from the result was
  // removed by loadNewsPageOptions itself.
  vi.spyOn(menuApi, 'getNewsPages').mockResolvedValue({ data });
  expect((await loadNewsPageOptions(query)).map(({ label }) => label)).toEqual(found);
});

test('groups come page by page, and none when they can’t be had', async () => {
  const data = Array.from({ length: 5 }, (_, index) => ({ id: `${index}`, name: '', lastName: 'Choir' }));
  const call = new PendingCall<Awaited<ReturnType<typeof api.getManagedGroups>>>();
  const getManagedGroups = vi.spyOn(api, 'getManagedGroups').mockReturnValue(call);
  void call.resolve({ data, total: 26, offset: 20 });
  // Only the length of the second argument counts: 20 loaded entries make the offset 20. Five more
  // reach 25 of 26, so there is another page.
  const page = await loadGroupOptions('ch', Array(20));
  expect(getManagedGroups).toHaveBeenCalledWith({ query: 'ch', limit: 10, offset: 20 });
  expect([page.options[0], page.hasMore]).toEqual([{ id: '0', label: 'Choir' }, true]);

  // A refused call must end in an empty last page, not in a rejected promise.
  const refused = new PendingCall<never>();
  void refused.reject({ type: 'ForbiddenException' });
  getManagedGroups.mockReturnValue(refused);
  expect(await loadGroupOptions('')).toEqual({ options: [], hasMore: false });
});
