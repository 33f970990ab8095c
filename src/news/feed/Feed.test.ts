/*
 * Tests Feed against a small server made of the posts array: the mocked linkStore call reads an
 * offset from the next link and answers with that page. A test can thus change posts between two
 * requests and compare the feed with them. The real AppStore outlives each test, but beforeEach
 * makes new records, and Feed knows records by identity.
 */
import { act, renderHook } from '@testing-library/react';
import { useSyncExternalStore } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { getChannel } from '../../core/cache/channels';
import { linkStore } from '../../core/links/LinkStore';
import type { Links } from '../../core/records/link';
import type { Post } from '../../core/records/post';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { AppStore } from '../../core/store/AppStore';
import { postUpdateLike, selectPost } from '../../core/store/postSlice';
import { Feed } from './Feed';
import type { FeedAnswer, FeedEntry } from './FeedEntry';
import { useNextPage } from './useNextPage';

const toast = vi.fn();
/** What the server has, newest first. */
let posts: Post[];
/** Whether it says how many there are. */
let counts: boolean;
let load: ReturnType<typeof vi.spyOn>;

const post = (id: string): Post => ({ id, entityType: 'post' });
const range = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => post(`${from + i}`));

/** A page of ten posts; the link to the next one says where that begins. */
function page(offset: number): FeedAnswer {
  // Of 45 posts, page(40) holds five and has no link, since 50 isn't below 45.
  const end = offset + 10;
  const links: Links | undefined = end < posts.length ? { next: { href: String(end) } } : undefined;
  return { data: posts.slice(offset, end), total: counts ? posts.length : undefined, links };
}

const idsOf = (feed: Feed) => feed.getEntries().map(({ id }) => id);
const idsOfServer = () => posts.map(({ id }) => id);

beforeEach(() => {
  posts = range(0, 45);
  counts = true;
  setGrowlAdapter({ show: toast });
  load = vi
    .spyOn(linkStore, 'performActionPromise')
    .mockImplementation(async (entity, action) => page(Number(entity?.links?.[action]?.href)) as never);
});
afterEach(() => {
  vi.restoreAllMocks();
  toast.mockClear();
});

async function loadAll(feed: Feed): Promise<void> {
  while (await feed.loadMore());
}

test('every post comes once, also when new ones push the others on', async () => {
  const feed = new Feed(page(0));
  await feed.loadMore();
  // The next link says 20 by now. With 12 new posts in front, that page holds 8 to 17, all known,
  // so loadNext goes straight on to the page at 30, of which 20 to 27 are new.
  posts = [...range(100, 112), ...posts];
  await loadAll(feed);
  expect(idsOf(feed)).toEqual(idsOfServer().slice(12));
  expect(selectPost(AppStore.getState(), '44')).toBe(posts.at(-1));
});

test('whoever hears of a page can ask for the next one at once', async () => {
  const feed = new Feed(page(0));
  // This works because loadNext clears pending before it tells its listeners; otherwise the call
  // would get the promise still under way, and loading would end after this page.
  feed.subscribe(() => void feed.loadMore());
  await feed.loadMore();
  await vi.waitFor(() => expect(idsOf(feed)).toEqual(idsOfServer()));
});

test('a page that fails is told once and can be asked for again', async () => {
  const feed = new Feed(page(0));
  load.mockRejectedValueOnce({ type: 'InternalServerException' });
  // Both calls share one pending promise, hence the single toast. It rejects with true because the
  // next link is still there, which also lets the call below try again.
  await expect(Promise.all([feed.loadMore(), feed.loadMore()])).rejects.toBe(true);
  expect(toast).toHaveBeenCalledOnce();
  expect(await feed.loadMore()).toBe(true);
  expect(feed.getEntries()).toHaveLength(20);
});

test.each([true, false])(
  'a reader who stays at the end gets every page, also after a failure; counted: %s',
  async (isCounted) => {
    counts = isCounted;
    vi.useFakeTimers();
    const feed = new Feed(page(0));
    load.mockRejectedValueOnce({ type: 'req-abort-server-down' });
    const { unmount } = renderHook(() => {
      const entries = useSyncExternalStore(feed.subscribe, feed.getEntries);
      // In an uncounted feed total is infinite, so this stays true even at the end; loadMore then
      // answers false without a request.
      useNextPage(entries.length < feed.total, entries, feed.loadMore);
    });
    // After 4 seconds the feed still has only its first page; the new attempt and all four
    // remaining pages must fit into the next 2.
    await act(() => vi.advanceTimersByTimeAsync(4000));
    expect(feed.getEntries()).toHaveLength(10);
    await act(() => vi.advanceTimersByTimeAsync(2000));
    expect(idsOf(feed)).toEqual(idsOfServer());
    unmount();
    vi.useRealTimers();
  },
);

test('a page that was asked for before a refresh is dropped', async () => {
  const feed = new Feed(page(0));
  // Not awaited yet: the refresh below replaces the feed's links, by which loadNext sees that its
  // answer belongs to the old list.
  const late = feed.loadMore();
  posts = range(200, 230);
  feed.refresh(page(0));
  await late;
  expect(idsOf(feed)).toEqual(idsOfServer().slice(0, 10));
  await loadAll(feed);
  expect(idsOf(feed)).toEqual(idsOfServer());
});

test.each([
  { reader: 'at the top', first: 0, change: () => range(100, 102), kept: 10 },
  { reader: 'further down', first: 18, change: () => range(100, 102), kept: 22 },
  { reader: 'further down in an uncounted feed', first: 18, change: () => {}, kept: 20, isCounted: false },
  { reader: 'further down, when a post has gone', first: 18, change: () => void posts.shift(), kept: 10 },
])('after a refresh a reader $reader sees $kept posts', async ({ first, change, kept, isCounted = true }) => {
  counts = isCounted;
  const feed = new Feed(page(0));
  await feed.loadMore();
  feed.show(first, first + 1);
  posts = [...(change() ?? []), ...posts];
  // Two new posts make added 2. Further down, the ten of the new page and the old entries from
  // index 8 on make 22; at the top the last shown index, 1, is below 10, so only the new page
  // stays. Without counts added is 0, which gives 10 + 10. A lost post makes it -1, and the feed
  // starts anew.
  feed.refresh(page(0));
  expect(idsOf(feed)).toEqual(idsOfServer().slice(0, kept));
});

test('an empty page is the last one, whatever it links to', async () => {
  const feed = new Feed(page(0));
  load.mockResolvedValue({ data: [], total: 45, links: { next: { href: '10' } } });
  expect([await feed.loadMore(), await feed.loadMore()]).toEqual([false, false]);
  expect(load).toHaveBeenCalledOnce();
});

test('the channel of posts that name only its id is known before they are drawn', () => {
  const articles = { data: [{ ...post('1'), channelID: 'updates' }], total: 1 };
  const channel = { id: 'updates', entityType: 'installation', pluginID: 'news', contentType: 'updates' };
  new Feed({ data: [{ ...channel, articles } as FeedEntry], total: 1 });
  // The stored channel comes back without its articles.
  expect(getChannel('updates')).toEqual(channel);
  expect(selectPost(AppStore.getState(), '1')).toBe(articles.data[0]);
});

test('a like stays when an owner with its own pages hands over the same posts once more', () => {
  const [first, ...others] = posts;
  const feed = new Feed({ data: [first], total: 45 });
  AppStore.dispatch(postUpdateLike(first.id, { total: 1, isLiked: true }));
  // The first record is known and its post is in the store, so cachePosts leaves it out and the
  // like survives; the others are new and get stored.
  feed.replace({ data: [first, ...others], total: 45 });
  expect(selectPost(AppStore.getState(), first.id)?.likes?.isLiked).toBe(true);
  expect(selectPost(AppStore.getState(), '44')).toBe(posts[44]);
});
