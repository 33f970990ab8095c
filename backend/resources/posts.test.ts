// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import type { PagedList } from '../../src/core/records/paging';
import type { Post } from '../../src/core/records/post';
import { createTestServer } from '../testServer';

/**
 * Both types are taken from createTestServer, so they follow whatever the helper returns.
 */
let server: Awaited<ReturnType<typeof createTestServer>>;
let ask: ReturnType<typeof server.signIn>;
// Each test gets a newly created server. The client for ada belongs to that server and so has to
// be made again with it.
beforeEach(async () => {
  server = await createTestServer();
  ask = server.signIn('ada');
});

/**
 * Gives the id of the first post that fits, or undefined. The test may return anything truthy,
 * such as a length.
 */
const find = (test: (post: ReturnType<typeof server.world.posts.get> & object) => unknown) =>
  [...server.world.posts.values()].find(test)?.id;
/**
 * Returns the body without a look at the status, so a failed request shows only in the
 * expectations that follow.
 */
const read = async (id?: string) => (await ask<Post>(`GET /api/posts/${id}`)).body;

test('a collection brings its posts, and each of them leads back to it and to the others', async () => {
  // A length of 0 is falsy, so a post that gathers nothing is not taken.
  const collection = await read(find(({ gathers }) => gathers?.length));
  // If the answer has no collection, children is undefined and does not equal the empty default,
  // so the test still fails.
  const { childrenIDs = [], children } = collection.source?.collection ?? {};
  expect(children?.data.map(({ id }) => id)).toEqual(childrenIDs);
  const { conditions, parent } = (await read(childrenIDs.at(-1))).source?.collection ?? {};
  expect([conditions, parent?.id]).toEqual([['user-tag:ostrava'], collection.id]);
  expect(parent?.source?.collection?.children?.data).toHaveLength(childrenIDs.length);
});

test('a post that was written in one language can be read in another, and back', async () => {
  const german = await read(find(({ translation }) => translation));
  // A missing link ends in new URL(''), which throws. Only the path is used, as the request goes
  // to the test server.
  const follow = async (link?: { href?: string }) =>
    (await ask<Post>(`GET ${new URL(link?.href ?? '').pathname}`)).body;
  const translated = await follow(german.links?.translate);
  expect([Object.keys(german.contents ?? {}), Object.keys(translated.contents ?? {})]).toEqual([
    ['de_DE'],
    ['de_DE', 'en_US'],
  ]);
  // Compares the whole answer, so nothing of the translation may be left in it.
  expect(await follow(translated.links?.original)).toEqual(german);
});

test('readers see no drafts, and delete only what they have written', async () => {
  const [draft] = server.world.drafts.keys();
  // 404 rather than 403: ada gets the same answer as for an id that does not exist.
  expect((await ask(`GET /api/posts/${draft}`)).status).toBe(404);
  const [post] = server.world.posts.keys();
  expect((await ask(`DELETE /api/posts/${post}`)).status).toBe(403);
  // The same two posts as before, now asked for by somebody who may change them.
  const editor = server.signIn('erik');
  expect((await editor<Post>(`GET /api/posts/${draft}`)).body.published).toBeNull();
  expect((await editor(`DELETE /api/posts/${post}`)).status).toBe(204);
  const newsPage = server.world.newsPages[0]?.id;
  // Read as ada again, to see that the deletion by erik reaches other people's news.
  const { data } = (await ask<PagedList<Post>>(`GET /api/menu/${newsPage}/newsfeed?feedType=posts`)).body;
  expect(data.map(({ id }) => id)).not.toEqual(expect.arrayContaining([post]));
});
