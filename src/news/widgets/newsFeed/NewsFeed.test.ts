/*
 * Runs a news feed in a real document against a fake server and checks the headlines it draws, the
 * requests it sends and the hooks it calls. The show helper builds the feed, puts its element into
 * the body and then starts the loading; it returns before the posts are there, so the tests poll
 * for them. The current feed is kept in a shared variable so that it can be disposed of after each
 * test. Servers that read a reassigned answer at request time let one feed go through several
 * outcomes.
 */
import { screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import type { WidgetConfig } from '../../../content/widgets/WidgetConfig';
import { Deferred } from '../../../core/deferred/Deferred';
import { featureFlags } from '../../../core/environment/featureFlags';
import { fakeServer } from '../../../core/requests/fakeServer';
import { AppStore } from '../../../core/store/AppStore';
import { postRemove, postUpdateLike, selectPost } from '../../../core/store/postSlice';
import { NewsFeed } from './NewsFeed';
import type { FeedOption } from './storedFeed';

/**
 * The numbers run on from the first argument: posts(3, 2) gives p3 and p4, titled Post 3 and Post
 * 4.
 */
const posts = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: `p${from + index}`,
    entityType: 'post',
    contents: { en_US: { title: `Post ${from + index}` } },
  }));

let widget: NewsFeed;
async function show(config: WidgetConfig<FeedOption>): Promise<HTMLElement> {
  widget = new NewsFeed(config);
  const element = await widget.getWidget();
  document.body.append(element);
  // This starts the loading, so it has to follow the append: whether the feed is in the document
  // decides how it loads and draws.
  widget.afterRender();
  return element;
}
const shown = () => [...document.querySelectorAll('.headline-text')].map(({ textContent }) => textContent);

afterEach(() => {
  widget.dispose();
  document.body.replaceChildren();
});

test('a channel shows its posts from the wanted one on, with the way to all of them', async () => {
  const server = fakeServer(({ url }) =>
    String(url).includes('articles')
      ? { body: { data: posts(3, 2), total: 40 } }
      : { body: { id: 'c1', contentType: 'articles' } },
  );
  // The limit can't be parsed and becomes 5, the offset becomes 3, and the channel id loses its
  // slashes and dots, which leaves c1x.
  const element = await show({
    'channel-id': 'c1/../x',
    limit: 'two',
    offset: '3',
    'show-read-more': 'true',
    'read-more-string': 'R&D <b>news</b>',
  });
  await vi.waitFor(() => expect(shown()).toEqual(['Post 3', 'Post 4']));
  // The channel and its posts are asked for together, so the paths are sorted to keep their order
  // out of the check.
  expect(server.requests.map(({ path }) => path).sort()).toEqual([
    '/api/installations/c1x',
    '/api/installations/c1x/articles?limit=5&offset=3',
  ]);
  // The tags are gone from the text but the ampersand stays readable, and the last part of the
  // address comes from the channel's contentType.
  const link = element.querySelector('.read-more');
  expect([link?.textContent, link?.getAttribute('href')]).toEqual([
    'R&D news',
    '/content/news/channel/c1x/articles/0',
  ]);
});

test('a feed that goes on asks for the next channels, not for the first ones again', async () => {
  const server = fakeServer(({ url }) => {
    const query = new URL(url).searchParams;
    if (!query.has('feedType')) return { body: { id: 'n1' } };
    // Offsets 0 and 1 bring one channel each and later ones bring none, although the total still
    // says 9.
    const offset = Number(query.get('offset') ?? 0);
    const channel = { id: `c${offset}`, entityType: 'installation', pluginID: 'news' };
    const data = offset < 2 ? [{ ...channel, articles: { data: posts(offset, 1), total: 1 } }] : [];
    return { body: { data, total: 9 } };
  });
  await show({ 'newspage-id': 'n1', 'feed-type': 'dashboard', limit: '1', 'endless-scrolling': 'true' });
  await vi.waitFor(() => expect(shown()).toEqual(['Post 0', 'Post 1']));
  await vi.waitFor(() => expect(server.requests).toHaveLength(4));
  // A further request would come within this time; the empty answer has to end the list in spite
  // of its total.
  await new Promise((resolve) => setTimeout(resolve, 300));
  // The first null is the news page; the second is the first row of channels, whose offset of 0 is
  // left out of the request.
  expect(server.requests.map(({ path }) => new URLSearchParams(path).get('offset'))).toEqual([
    null,
    null,
    '1',
    '2',
  ]);
});

test.each([true, false])(
  'a like outlives posts that were asked for before it; newer feed: %s',
  async (isNewer) => {
    // The feed asks for this flag when it first has posts, so each run tests another of the two
    // views.
    const has = vi
      .spyOn(featureFlags, 'has')
      .mockImplementation((flag) => flag === 'ostrelan_news_feed' && isNewer);
    const post = { ...posts(70, 1)[0], channel: { id: 'c1' }, likes: { total: 0, isLiked: false } };
    const find = () => selectPost(AppStore.getState(), post.id);
    const late = new Deferred<object>();
    let answer: object | PromiseLike<object> = { data: [post], total: 1 };
    fakeServer(async ({ url }) => ({ body: String(url).includes('newsfeed') ? await answer : { id: 'n1' } }));
    await show({ 'newspage-id': 'n1' });
    await vi.waitFor(() => expect(find()).toBeTruthy());
    // From here on the feed's request hangs until the test resolves it, which leaves time for a
    // like in between.
    answer = late;
    widget.refresh();
    await vi.waitFor(() => expect(find()).toBeTruthy());
    AppStore.dispatch(postUpdateLike(post.id, { total: 1, isLiked: true }));
    // This answer still says that the post isn't liked. Its new date must reach the store while
    // the like stays.
    late.resolve({ data: [{ ...post, updated: 'today' }], total: 1 });
    await vi.waitFor(() => expect(find()?.updated).toBe('today'));
    expect(find()?.likes?.isLiked).toBe(true);
    // The store outlives the test, and the second run uses p70 again; a post left over would end
    // its first wait too early.
    AppStore.dispatch(postRemove({ id: post.id }));
    has.mockRestore();
  },
);

test('an empty feed hides, one that failed can be loaded again, and posts survive a failed renewal', async () => {
  let answer: { status?: number; body: object } = { body: { data: [], total: 0 } };
  fakeServer(({ url }) => (String(url).includes('newsfeed') ? answer : { body: { id: 'n1' } }));
  const [onHide, onShow] = [vi.fn(), vi.fn()];
  await show({ 'newspage-id': 'n1', 'hide-if-empty': 'true', blankslate: 'Quiet today', onHide, onShow });
  await screen.findByText('Quiet today');
  expect(onHide).toHaveBeenCalled();
  answer = { status: 500, body: {} };
  // No posts are in the page yet, so this failure is shown with a button to load again.
  widget.refresh();
  const retry = await screen.findByRole('button');
  answer = { body: { data: [{ ...posts(0, 1)[0], channel: { id: 'c1' } }], total: 1 } };
  retry.click();
  await vi.waitFor(() => expect(shown()).toEqual(['Post 0']));
  // Only an answer with posts calls onShow; the empty one and the failed one both hid the feed.
  expect(onShow).toHaveBeenCalledOnce();
  answer = { status: 500, body: {} };
  widget.refresh();
  // A failed renewal changes nothing that could be waited for, so it just gets time to finish.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(shown()).toEqual(['Post 0']);
});

// "More" equals the text read from the older attributes, so these stay. "All" differs and replaces
// them, and without a text the link is gone in either form.
test.each([
  ['More', 'data-widget-conf-show-read-more="true" data-widget-conf-read-more-string="More"'],
  ['All', 'data-widget-conf-show-all-link="All"'],
  [undefined, ''],
])('an older link stays as it is stored until it changes: %s', (showAllLink, stored) => {
  const attributes = {
    'data-widget-conf-show-read-more': 'true',
    'data-widget-conf-read-more-string': 'More',
  };
  const code = NewsFeed.getCode({ attributes, showAllLink });
  expect(code.match(/data-widget-conf-(?:show|read)[^ >]*/g)?.join(' ') ?? '').toBe(stored);
});
