// @vitest-environment node
import { expect, test } from 'vitest';
import type { Installation } from '../../src/core/records/installation';
import type { Space, SpacePage } from '../../src/core/records/space';
import type { SessionUser } from '../../src/core/records/user';
import { createTestServer } from '../testServer';

test('what a space offers leads to what is in it, and its content outlives it', async () => {
  const server = await createTestServer();
  const [maria, erik, ada] = ['maria', 'erik', 'ada'].map(server.signIn);
  // Follows the link that the entity itself offers and gives the English titles of its news pages.
  // Without a link, new URL('') throws and the test fails.
  const follow = async (entity?: Pick<Space, 'links'>) => {
    const { pathname } = new URL(entity?.links?.installations_administrated?.href ?? '');
    const { data } = (await maria<{ data: Installation[] }>(`GET ${pathname}?pluginID=news`)).body;
    return data.map(({ config }) => config?.localization?.en_US?.title);
  };
  const list = async (ask = maria) => (await ask<SpacePage>('GET /api/spaces')).body;

  // Relies on the order of the answer, with the space of everybody first.
  const [everybody, plants] = (await list()).data;
  expect(await follow(plants)).toEqual(['Plants and logistics', 'Safety first']);
  expect(await follow(everybody)).toHaveLength(6);
  // The branch shows all 8 news pages: the 6 of everybody and the 2 of the plants.
  expect(await follow((await maria<SessionUser>('GET /api/users/me')).body.branch)).toHaveLength(8);

  expect((await list(erik)).data.map(({ name }) => name)).toEqual(['Kesmo', 'Plants']);
  expect((await list(ada)).hasOnlyOneSpace).toBe(true);
  // Erik sees this space, so he gets a 403 and not a 404.
  expect((await erik(`DELETE /api/spaces/${plants?.id}`)).status).toBe(403);

  expect((await maria(`DELETE /api/spaces/${plants?.id}`)).status).toBe(204);
  expect((await maria(`GET /api/spaces/${plants?.id}`)).status).toBe(404);
  // The 2 pages of the deleted space now count here: 6 + 2 = 8. The link comes from before the
  // deletion and still works.
  expect(await follow(everybody)).toHaveLength(8);
});
