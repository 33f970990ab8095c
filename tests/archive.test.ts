/*
 * Checks the archive of a channel at phone and desktop size against the posts in app.world. Both
 * sizes share one app, so the channel that a test adds is removed again within it, and switches
 * that slow an answer are cleared after each test. Expected ids come from postsOf, seen ones from
 * readPosts.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const card = '.page.archive .news-feed-post[data-post-id]';
const channels = () => [...app.world.channels.values()];
const postsOf = (channelID: string) =>
  [...app.world.posts.values()].filter((post) => post.channelID === channelID).map(({ id }) => id);
async function openHome(as: string, size: 'phone' | 'desktop'): Promise<Page> {
  const page = await app.open('/', { as, size });
  await page.locator('.page.feed .news-feed-post').first().waitFor();
  return page;
}
const openChannel = (page: Page, id: string) => goTo(page, `/content/news/channel/${id}/articles/0`);
const readPosts = (page: Page) =>
  page.locator(card).evaluateAll((cards) => cards.map(({ dataset }) => dataset.postId));

describe.each(['phone', 'desktop'] as const)('at %s size', (size) => {
  test('after a quick change of channels everything belongs to the second', async () => {
    const [first, second] = channels();
    const page = await openHome('erik', size);
    // Both answers of the first channel take 1000 ms. The 300 ms below let the requests go out,
    // and 1500 ms more bring the waits to 1800, so the late answers are in before anything is
    // checked.
    for (const call of [`/api/installations/${first.id}`, `/api/installations/${first.id}/articles`])
      app.switches.set({ call: `GET ${call}`, answer: 'slow', delay: 1000 });
    await openChannel(page, first.id);
    await page.waitForTimeout(300);
    await openChannel(page, second.id);
    await page.locator(card).first().waitFor();
    await page.waitForTimeout(1500);
    // Read as: each card shown belongs to the second channel. Not all of its posts need to be
    // rendered.
    expect(postsOf(second.id)).toEqual(expect.arrayContaining(await readPosts(page)));
    const header = page.locator('.page-header', { hasText: second.title.en_US?.title });
    expect(await header.locator('.create-link').getAttribute('href')).toContain(second.id);
  });

  test('older posts begin where the channel ended and come once, down to the last', async () => {
    const { id } = channels()[0];
    const page = await app.open(`/content/news/archive/${id}/articles/3`, { as: 'ada', size });
    await page.getByText('Older articles: Company').first().waitFor();
    await page.locator(card).first().waitFor();
    const seen = new Set<string | undefined>();
    // Each poll adds the cards rendered now and scrolls on; the set keeps the order of first
    // sight. The 3 in the address matches slice(3): with posts a to e, d and e are expected.
    await expect
      .poll(async () => {
        for (const post of await readPosts(page)) seen.add(post);
        await page.locator(card).last().scrollIntoViewIfNeeded();
        return [...seen];
      })
      .toEqual(postsOf(id).slice(3));
  });

  test('a channel without posts says so, and one that is gone leads home for good', async () => {
    const [channel] = channels();
    app.world.channels.set('new', { ...channel, id: 'new' });
    const page = await openHome('ada', size);
    await openChannel(page, 'new');
    await page.getByText('There are no posts in this channel yet.').waitFor();
    // This stop gives the step back at the end a place to land: the address of the deleted channel
    // must not be left in the history.
    await openChannel(page, channel.id);
    await page.locator(card).first().waitFor();
    app.world.channels.delete('new');
    await openChannel(page, 'new');
    await page.locator('.page.feed .news-feed-post').first().waitFor();
    if (size === 'phone') return;
    await page.goBack();
    await page.locator(card).first().waitFor();
  });
});
