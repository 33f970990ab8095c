/*
 * Checks when `search` stays silent and which address it asks otherwise. The fake server records
 * the requests, so an empty list shows that nothing was sent.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { fakeServer } from '../requests/fakeServer';
import { authMgr } from '../session/authMgr';
import { search } from './search';

const found = { data: [], total: 0 };
afterEach(() => vi.restoreAllMocks());

it('asks nothing without a query', async () => {
  const server = fakeServer();
  await expect(search.users({ query: '', limit: 10 })).resolves.toBeNull();
  await expect(search.spaces({ limit: 10 })).resolves.toBeNull();
  await expect(search.installationUsers(undefined, { query: 'ada' })).resolves.toBeNull();
  expect(server.requests).toEqual([]);
});

it("finds people through the session's own link where there is one", async () => {
  const server = fakeServer(() => ({ body: found }));
  // The link already has a parameter, which must survive: `area=1` stays in front of those that
  // are added.
  vi.spyOn(authMgr, 'getUserSearchLink').mockReturnValue({ href: 'https://people.example/find?area=1' });
  await search.users({ query: 'ada', offset: 0, limit: 10 });
  // Without `skipLink` this request would go to the mocked link as well.
  await search.users({ query: 'ada', offset: 0, filter: 'f', skipLink: true });
  expect(server.requests.map(({ path }) => path)).toEqual([
    '/find?area=1&extended=false&limit=10&query=ada',
    '/api/users?extended=false&filter=f&query=ada',
  ]);
});
