/*
 * Checks how a feed counts, draws and drops its posts. Each test calls `start`, which puts a new
 * renderer into the body, hands pages to `render`, and reads the outcome from the DOM and the
 * renderer's own counters. Drawing is synchronous unless a test says otherwise, so checks can
 * follow `render` directly. All tests share one post cache and reuse the same ids, so the cache is
 * emptied before each of them.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { cacheMgr } from '../../core/cache/cacheMgr';
import type { Channel, Post } from '../../core/records/post';
import { FeedRenderer } from './FeedRenderer';
import type { FeedRendererOptions } from './FeedRendererOptions';

const channel: Channel = { id: 'c', contentType: 'articles' } as Channel;
/**
 * Fields in `more` win over the defaults even when undefined, which is how a test gets a post
 * without a channel.
 */
const post = (id: string | number, more: Partial<Post> = {}): Post => ({
  id: `${id}`,
  channel,
  contents: { en_US: { title: `Post ${id}` } },
  ...more,
});
/**
 * The end is left out: posts(4, 7) gives 4, 5 and 6.
 */
const posts = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, index) => post(from + index));

let renderer: FeedRenderer;
function start(options: FeedRendererOptions = {}): void {
  renderer = new FeedRenderer({
    parent: document.body,
    type: 'posts',
    useSynchronousRendering: true,
    ...options,
  });
}
const find = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
const shown = () => find('.feed-post').map(({ dataset }) => dataset.postId);
const nextTask = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => cacheMgr.cleanPosts());
// `find` searches the whole document, so a feed left in the body would be counted by the next
// test.
afterEach(() => renderer.dispose());

test.each([
  ['a whole page without a total', [{ data: posts(0, 15), limit: 15 }], 15, true],
  ['a short page without a total', [{ data: posts(0, 14), limit: 15 }], 14, false],
  ['fewer posts than the total', [{ data: posts(0, 14), total: 20, limit: 15 }], 14, true],
  ['all posts', [{ data: posts(0, 4), total: 4, limit: 15 }], 4, false],
  [
    'an empty page, though the total says more',
    [
      { data: posts(0, 4), total: 9 },
      { data: [], total: 9 },
    ],
    4,
    false,
  ],
])('%s', (_, pages, offset, hasMore) => {
  start();
  // In the last case 4 of 9 leave more to load, until the empty page sets the total to null and
  // `isEOF` to true.
  for (const page of pages) renderer.render(page);
  expect([renderer.getOffset(), renderer.hasMore()]).toEqual([offset, hasMore]);
  expect(find('.blank-slate')).toEqual([]);
});

test('a feed begins where it is told, shows each post once and says once that there are none', () => {
  start();
  renderer.render({ data: [], total: 0 });
  renderer.render(null);
  expect(find('.blank-slate')).toHaveLength(1);
  renderer.setOffset('3');
  renderer.render({ data: [...posts(0, 5), post('')], total: 30 });
  renderer.render({ data: posts(4, 7), total: 30 });
  expect(shown()).toEqual(['0', '1', '2', '3', '4', '5', '6']);
  // The offset counts entries received, not cards drawn: 3 + 6 + 3 = 12, though seven cards stand.
  expect([renderer.getOffset(), find('.blank-slate').length]).toEqual([12, 0]);
});

// One post above 15 is tolerated. With 17, two go and the offset falls back to 15, so that the
// next page brings them again.
test.each([
  [16, 16, 16],
  [17, 15, 15],
])('of %i posts, %i stay when the feed is left', (count, left, offset) => {
  start();
  renderer.render({ data: posts(0, count), total: 40 });
  renderer.trim();
  expect([shown().length, renderer.getOffset()]).toEqual([left, offset]);
});

test('channels bring their posts, and lead to more only if there are more', () => {
  const group = (id: string, total: number, data: Post[]) => ({
    ...channel,
    id,
    articles: { data, total, limit: 2 },
  });
  start({ type: 'dashboard', useArchiveLink: true });
  const own = [post('a', { channel: undefined }), post('b', { channel: undefined })];
  renderer.render({
    data: [group('one', 2, own), group('two', 0, []), group('three', 3, posts(0, 2))],
    total: 3,
  });
  expect(find('.feed-channel').map(({ className }) => className.split(' ')[1])).toEqual([
    'channel-one',
    'channel-three',
  ]);
  expect(find('.archive-link').map((link) => link.getAttribute('href'))).toEqual([
    '/content/news/archive/three/articles/2',
  ]);
  expect(cacheMgr.getPost('a')?.channel?.id).toBe('one');
  renderer.empty();
  // The one channel counts towards the total of 1 but draws nothing, so `hasMore` is false and the
  // slate appears.
  renderer.render({ data: [group('two', 0, [])], total: 1 });
  expect(find('.blank-slate')).toHaveLength(1);
});

test('cards follow their posts, and go with them, as long as the feed is there', async () => {
  start({ listenForPostsChanges: true });
  renderer.render({ data: posts(0, 3), total: 9 });
  const change = async (id: string) => {
    cacheMgr.dispatchPostsChanged(id);
    await nextTask();
  };
  cacheMgr.savePost(post(1, { contents: { en_US: { title: 'New' } } }));
  await change('1');
  expect(find('.headline-text').map((title) => title.textContent)).toEqual(['Post 0', 'New', 'Post 2']);
  cacheMgr.removePost({ id: '0' });
  await change('0');
  // The deletion lowers the offset from 3 to 2; otherwise the next page would skip a post.
  expect([shown(), renderer.getOffset()]).toEqual([['1', '2'], 2]);
  const { posts: cards } = renderer;
  renderer.dispose();
  await change('1');
  expect([cards.size, find('.feed-post').length]).toEqual([0, 0]);
});

test('what was still to be drawn of an old feed never reaches the new one', async () => {
  const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));
  start({ useSynchronousRendering: false });
  renderer.render({ data: posts(0, 3), total: 3 });
  // This callback is registered after the renderer's, so it runs once the first card is drawn.
  await frame();
  expect(shown()).toEqual(['0']);
  renderer.empty();
  renderer.render({ data: posts(7, 9), total: 2 });
  // Two frames draw the cards and a third finds the steps finished.
  for (let count = 0; count < 4; count++) await frame();
  expect(shown()).toEqual(['7', '8']);
});
