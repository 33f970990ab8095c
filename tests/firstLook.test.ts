/*
 * Checks what home shows before the client's script has arrived. The script is held back while the
 * parts of the first post are measured in the first look; then it is let go, and the same parts in
 * the real page must have the same words and places. The last test expects no first look at all
 * when another page has become home.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { holdBack } from './harness/holdBack';
import { type App, startApp } from './harness/startApp';

/** As people with a mouse have them: they take their room from the page. */
const withScrollBars = { ignoreDefaultArgs: ['--hide-scrollbars'] };

let app: App;
beforeAll(async () => {
  app = await startApp({}, withScrollBars);
  const { channels, newsPages } = app.world;
  const [channel] = channels.values();
  // No post belongs to this channel, yet it comes first at home, so the first post has to be found
  // behind it. The apps started for flags below do not have it.
  channels.set('empty', { ...channel, id: 'empty' });
  newsPages[0].channelIDs.unshift('empty');
});
afterAll(() => app?.close());

const firstLook = '.first-look';

/** Opens home as far as it goes without the client itself; the returned function lets that come. */
async function openWithoutClient(page: Page, path = '/'): Promise<() => void> {
  const release = await holdBack(page, '**/assets/client-*');
  // The path is resolved against the current address, so the page must have opened something of
  // the app before.
  await page.goto(new URL(path, page.url()).href);
  return release;
}

/** Where the parts of the first post stand, and what they say. */
const measure = (page: Page, container: string) =>
  page.locator(container).evaluate((element) => {
    const parts = [
      '.news-feed-channel-headline',
      '.post-media',
      '.news-feed-post-badges',
      '.news-feed-post-kicker',
      '.news-feed-post-headline',
      '.news-feed-post-meta',
      '.news-feed-post-teaser',
    ];
    return parts.map((part) => {
      const found = element.querySelector<HTMLElement>(part);
      // A part the post lacks gives four zeros and no text, so it has to be lacking in both
      // measurements.
      const { x, y, width, height } = found?.getBoundingClientRect() ?? new DOMRect();
      return [
        part,
        found?.textContent?.replace(/\s+/g, ' ').trim(),
        ...[x, y, width, height].map(Math.round),
      ];
    });
  });

test.each([
  ['phone', 390, '/', []],
  ['phone', 390, '/#__simulateandroid', []],
  ['desktop', 1440, '/', []],
  ['desktop', 900, '/', []],
  ['desktop', 820, '/', []],
  ['desktop', 640, '/', []],
  ['desktop', 500, '/', []],
  ['desktop', 1440, '/', ['desktop_header']],
  ['desktop', 820, '/', ['desktop_header']],
  ['desktop', 1024, '/', ['mega_menu']],
  ['desktop', 1440, '/', ['desktop_header', 'mega_menu']],
] as const)(
  'the first post can be read before the client runs, and nothing moves when it does, on a %s %i px wide at %s with %j',
  async (size, width, path, flags) => {
    // Flags are handed over at the start, so these cases need an app of their own, with the flags
    // added to the usual ones.
    const branch = flags.length
      ? await startApp({ flags: [...readSettings({}).flags, ...flags] }, withScrollBars)
      : app;
    const [post] = branch.world.posts.values();
    const text = post.contents.en_US;
    // This must appear letter by letter. Read as markup, the broken image would set
    // `window.wasAttacked`.
    if (text) text.title = 'Fish & <img src=x onerror="window.wasAttacked = true"> chips';
    // Another page comes first, so that the size and the held requests are settled before home
    // loads.
    const page = await branch.open('/oldBrowser.html', { as: 'ada', size });
    await page.setViewportSize({ width, height: 844 });
    // The list's own code comes later still, which allows one measurement before it and one after.
    const releaseList = await holdBack(page, '**/assets/VirtualRows-*');
    const release = await openWithoutClient(page, path);
    await page.locator(`${firstLook} .news-feed-post-headline`).waitFor();
    const before = await measure(page, firstLook);
    release();
    await page.locator(firstLook).waitFor({ state: 'detached' });
    expect(await measure(page, '#wrapper')).toEqual(before);
    releaseList();
    await page.locator('.news-feed-list [data-index="1"]').waitFor();
    await page.locator(':is(#sidebar, #mega-menu) .item').first().waitFor({ state: 'attached' });
    if (size === 'desktop' && width > 600) await page.locator('.notification-bell').waitFor();
    expect(await measure(page, '#wrapper')).toEqual(before);
    // Two equal measurements of nothing would pass as well, so the headline is checked by its
    // words.
    expect(before).toContainEqual(expect.arrayContaining(['.news-feed-post-headline', text?.title]));
    expect(await page.evaluate('window.wasAttacked')).toBeUndefined();
    if (branch !== app) await branch.close();
  },
);

test('news that are no longer at home are not shown there, not even for a moment', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.locator('.action-like').first().waitFor();
  const [home, next] = app.world.newsPages;
  // This is not turned back, so a test added below would find the other page at home.
  app.world.newsPages.reverse();
  const answer = page.waitForResponse(`**/api/menu/${home.id}/newsfeed*`);
  const release = await openWithoutClient(page);
  await answer;
  // There is no event for something that stays away, so it gets half a second to appear.
  await page.waitForTimeout(500);
  expect(await page.locator(firstLook).count()).toBe(0);
  release();
  await page.locator(`.feed-${next.id} .action-like`).first().waitFor();
});
