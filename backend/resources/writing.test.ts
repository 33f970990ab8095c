// @vitest-environment node
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Post } from '../../src/core/records/post';
import type { PostStats } from '../../src/core/records/reaction';
import { notificationsOf } from '../data/notifications';
import type { Person } from '../data/World';
import { createTestServer } from '../testServer';

const hour = 3_600_000;
/**
 * Counts from Date.now(), so under the fake clock the result moves with each advance.
 */
const later = (hours: number) => new Date(Date.now() + hours * hour).toISOString();

let server: Awaited<ReturnType<typeof createTestServer>>;
beforeEach(async () => {
  server = await createTestServer();
  // Only Date is faked: real timers go on running, so requests to the server can finish, while the
  // date moves only when a test advances it.
  vi.useFakeTimers({ toFake: ['Date'] });
});
afterEach(() => vi.useRealTimers());

test('a planned post appears and disappears in its time, and its readers hear of it then', async () => {
  const [erik, ada] = ['erik', 'ada'].map(server.signIn);
  const reader = [...server.world.people.values()].find(({ login }) => login === 'ada') as Person;
  // Relies on the test world holding at least one draft; the fallback merely satisfies the type.
  const [draft = ''] = server.world.drafts.keys();
  const isNew = () => notificationsOf(server.world, reader).some(({ post }) => post.id === draft);
  // Boils an answer down to what the test compares: both dates, with null for an absent one, or
  // the bare status if the post isn't shown.
  const ask = async (person = ada) => {
    const { status, body } = await person<Post>(`GET /api/posts/${draft}`);
    return status === 200 ? [body.published, body.unpublished].map((date) => date ?? null) : status;
  };
  const [start, end] = [later(1), later(3)];
  await erik(`PUT /api/posts/${draft}`, {
    published: start,
    unpublished: end,
    notificationChannels: ['push'],
  });
  expect([await ask(), await ask(erik), isNew()]).toEqual([404, [start, end], false]);
  // Two hours on lies between the start at one hour and the end at three. The next advance makes
  // four, which is past the end.
  vi.advanceTimersByTime(2 * hour);
  // The order matters: ask() sends a request, whose hook follows the plans, while isNew looks
  // straight into the world.
  expect([await ask(), isNew()]).toEqual([[start, end], true]);
  vi.advanceTimersByTime(2 * hour);
  expect([await ask(), await ask(erik)]).toEqual([404, [start, end]]);
  await erik(`PUT /api/posts/${draft}`, { published: null, unpublished: null });
  expect(await ask(erik)).toEqual([null, null]);
});

test('nobody has read a post that has just been written', async () => {
  const erik = server.signIn('erik');
  const [channel] = server.world.channels.keys();
  const contents = { en_US: { title: 'New' } };
  const { id } = (await erik<Post>(`POST /api/installations/${channel}/articles`, { contents })).body;
  // Puts a second between writing and publishing; `later(0)` is then the present of the advanced
  // clock.
  vi.advanceTimersByTime(1000);
  await erik(`PUT /api/posts/${id}`, { published: later(0) });
  const [old] = [...server.world.posts.keys()].slice(1);
  const visits = (post?: string) => erik<PostStats>(`GET /api/posts/${post}/stats`);
  expect((await visits(id)).body.registeredVisits).toBe(0);
  // Keeps the check above honest: if the count were 0 for every post, that one alone would still
  // pass.
  expect((await visits(old)).body.registeredVisits).toBeGreaterThan(0);
});

test('a deleted post lies in the trash for 30 days, with its comments', async () => {
  const erik = server.signIn('erik');
  const { trash, comments } = server.world;
  const commented = new Set([...comments.values()].map(({ postID }) => postID));
  // The Set gives two different posts, even if the first comments all belong to one.
  const [first, second] = commented;
  await erik(`DELETE /api/posts/${first}`);
  expect(trash.has(`${first}`)).toBe(true);
  // In the trash a postID tells a comment from a post, so this finds a comment that went along
  // with its post.
  expect([...trash.values()].some((record) => 'postID' in record && record.postID === first)).toBe(true);
  vi.advanceTimersByTime(31 * 24 * hour);
  // Deleted 31 days after the first, one more than the trash keeps. The first must be gone by now,
  // and the second must still be there.
  await erik(`DELETE /api/posts/${second}`);
  expect([trash.has(`${first}`), trash.has(`${second}`)]).toEqual([false, true]);
});
