/*
 * Drives the routed pages of the client through Playwright, against one app that all tests here
 * share. A test opens a page as ada, moves on with goTo, links or the browser's history, and then
 * checks what is visible, where it stands and what was requested. The world behind the app is
 * shared too: tests take their ids from it, and some write new contents or comments into it. Those
 * changes outlast the test, since only the switches are cleared in between. A new test should
 * therefore not count on untouched pages or discussions.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { addComment, letDiscuss } from './harness/comments';
import { drag } from './harness/drag';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';
import { whenStill } from './harness/whenStill';

let app: App;
let news: string;
beforeAll(async () => {
  // The start has to come first, because the address of the news contains an id from the world of
  // the started app.
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: 'ostrelan_client_pages_rework' }).flags });
  news = `/content/news/${app.world.newsPages[0].id}`;
});
afterEach(() => app.switches.clear());
// If the start fails, app is still undefined. The optional call then keeps a second error from
// covering the first.
afterAll(() => app?.close());

const title = (page: Page, text: string) => page.getByRole('heading', { level: 1, name: text, exact: true });

/** The addresses of the page views that the client reports from now on. */
function followPageViews(page: Page): string[] {
  // The caller gets this very array, which the listener goes on filling. That is why a poll can
  // read it again and again.
  const views: string[] = [];
  page.on('request', (request) => {
    // An address ending in /api/tracking/view/menu/7 gives "menu/7". Any other address has no
    // second part, gives undefined and is skipped.
    const view = request.url().split('/api/tracking/view/')[1];
    if (view) views.push(view);
  });
  return views;
}

test('from the news to a profile, back and forward, each page shows once and nothing is missing', async () => {
  const page = await app.open('/profile', { as: 'ada' });
  await page.waitForFunction(() => window.NavigationMgr?.page);
  // Views reported while the profile was starting are not in the list, so the first entry expected
  // is that of the news.
  const views = followPageViews(page);
  await page.evaluate(() => {
    const noteMissing = () =>
      document.querySelector('.notFound') && Object.assign(window, { wasMissing: true });
    // An observer also notices an element that appears only for a moment between two steps, which
    // a check at the end would miss. The mark is kept on window, so it would be lost in a full
    // page load.
    new MutationObserver(noteMissing).observe(document, { childList: true, subtree: true, attributes: true });
  });
  const view = `menu/${app.world.newsPages[0].id}`;

  await goTo(page, news);
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  await expect.poll(() => views).toEqual([view]);
  await goTo(page, '/profile');
  await page.waitForFunction(() => window.NavigationMgr.getCurrentURL().startsWith('profile'));
  // That nothing more is sent can't be polled for, so a late or doubled report gets a fixed time
  // to turn up.
  await page.waitForTimeout(1200);
  expect(views).toEqual([view]);

  await page.goBack();
  await title(page, 'Kesmo').waitFor();
  // Coming back counts as a second view of the same page. The poll stops at two entries; a third
  // one that comes late is caught by the comparison after going forward.
  await expect.poll(() => views).toEqual([view, view]);
  await page.goForward();
  await page.waitForFunction(() => window.NavigationMgr.getCurrentURL().startsWith('profile'));
  await page.waitForTimeout(1200);
  expect(views).toEqual([view, view]);
  expect(await page.evaluate(() => 'wasMissing' in window)).toBe(false);
  expect(app.errors).toEqual([]);
});

test('an address with the mark of the photo viewer shows the news, not a post', async () => {
  const page = await app.open(`${news}/photo-view`, { as: 'ada' });
  await title(page, 'Kesmo').waitFor();
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
});

test('below a collection stand the posts that it ties together, as far as they are for the reader', async () => {
  const collection = [...app.world.posts.values()].find(({ gathers }) => gathers?.length);
  // The posts for this tag are not meant for ada. The filter keeps the order of the rest, and the
  // cards are compared in that order.
  const own = collection?.gathers?.filter(({ condition }) => condition !== 'user-tag:ostrava');
  const page = await app.open(`/content/news/collection/${collection?.id}`, { as: 'ada' });
  const cards = page.locator('.news-feed-post');
  // evaluateAll doesn't wait and would return an empty list if no card was there yet.
  await cards.first().waitFor();
  const ids = await cards.evaluateAll((all) => all.map((card) => (card as HTMLElement).dataset.postId));
  expect(ids).toEqual(own?.map(({ postID }) => postID));
  await cards.first().getByRole('heading').click();
  await page.waitForURL(`**/${ids[0]}`);
});

test('whoever leaves before a page has loaded hears nothing of it', async () => {
  const page = await app.open(news, { as: 'ada' });
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  const [post] = app.world.posts.keys();
  const call = `/api/posts/${post}`;
  // The route handler neither answers nor aborts, so the request hangs until the test calls fail.
  // Until a request arrives, fail does nothing.
  let fail: () => unknown = () => {};
  await page.route(`**${call}*`, (route) => {
    fail = () => route.abort();
  });
  // The wait starts before the navigation and is awaited after it. Started later, it could miss a
  // request that has already gone out.
  const asked = page.waitForRequest(`**${call}*`);
  await goTo(page, `/content/news/article/${post}`);
  await asked;
  await page.goBack();
  await title(page, 'Kesmo').waitFor();
  // The failure comes after the news is back on screen, so a message about it would concern a page
  // that the reader has left.
  await fail();
  await page.waitForTimeout(1000);
  expect(await page.locator('.growl').count()).toBe(0);
  // The browser may report the aborted call itself, so errors that name it are left out. Others
  // still fail the test.
  expect(app.errors.filter((error) => !error.includes(call))).toEqual([]);
});

test('on phones, a page below the top of the menu lies over the one before, and the way back closes it', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  // Menu entries without children add nothing to the list, so this takes the first child found in
  // the whole menu.
  const [{ id, config }] = app.world.menu.flatMap(({ children }) => children?.data ?? []);
  const name = config?.localization?.en_US?.title ?? '';
  await goTo(page, `/content/page/${id}`);
  await title(page, name).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  // Detached means gone from the document. A page that was merely hidden or covered would not
  // pass.
  await title(page, name).waitFor({ state: 'detached' });
  await title(page, 'Kesmo').waitFor();
});

test.each(['phone', 'desktop'] as const)('a link to a place on a page leads there on a %s', async (size) => {
  const [{ id, installationID = '' }] = app.world.menu.flatMap(({ children }) => children?.data ?? []);
  // Sixty lines above put the heading far down the page, and sixty below leave enough room to
  // scroll it up to the header.
  const lines = '<p>One of many lines</p>'.repeat(60);
  const record = app.world.pages.get(installationID);
  const back = `<a href="${app.address}/content/page/${id}#soups">Back to the soups</a>`;
  if (record) record.contents = { en_US: { content: `${lines}<h2 id="soups">Soups</h2>${lines}${back}` } };
  const page = await app.open('/', { as: 'ada', size });
  // On a slow phone, the page still slides in when it scrolls.
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Animation.enable');
  // At a tenth of the speed, an animation of 300 ms takes 3 seconds, so it is still running when
  // the page scrolls to the heading.
  await devtools.send('Animation.setPlaybackRate', { playbackRate: 0.1 });
  await goTo(page, `/content/page/${id}#soups`);
  const heading = page.getByRole('heading', { name: 'Soups', exact: true });
  await heading.waitFor();
  const getSpaceAbove = () =>
    heading.evaluate((element) => {
      // Pages can lie over each other, so the last header counts. If it ends at 56 and the heading
      // starts at 80, the space is 24; a negative number means that the heading is above the
      // header's lower edge. Without a header, the top of the window counts.
      const header = [...document.querySelectorAll('.header-container')].at(-1);
      return Math.round(element.getBoundingClientRect().top - (header?.getBoundingClientRect().bottom ?? 0));
    });
  await expect.poll(getSpaceAbove).toBeLessThan(60);
  // The poll also accepts negative numbers and may stop in the middle of a movement. After a
  // pause, the heading must still be below the header.
  await page.waitForTimeout(500);
  expect(await getSpaceAbove()).toBeGreaterThanOrEqual(0);

  // A link on the page may name the page, too.
  await page.getByRole('link', { name: 'Back to the soups' }).click();
  // To click the link, Playwright scrolls down to it, which moves the heading out at the top and
  // makes the space negative. So here the poll waits for the lower limit first.
  await expect.poll(getSpaceAbove).toBeGreaterThanOrEqual(0);
  expect(await getSpaceAbove()).toBeLessThan(60);
});

test('a step back leads to the same place in the news', async () => {
  const page = await app.open(news, { as: 'ada' });
  await page.locator('.news-feed-post[data-post-id]').nth(8).scrollIntoViewIfNeeded();
  const place = () => page.evaluate(() => window.scrollY);
  const before = await whenStill(place);
  // Near the top, the last check would pass even if the place had been forgotten.
  expect(before).toBeGreaterThan(1000);
  await goTo(page, '/about/app');
  await title(page, 'Version and licenses').waitFor();
  await page.goBack();
  await title(page, 'Kesmo').waitFor();
  await expect.poll(place).toBe(before);
});

test('on phones, a page whose code doesn’t arrive has a way back', async () => {
  const page = await app.open('/oldBrowser.html', { as: 'ada', size: 'phone' });
  // The route must be set before the client loads from app.address, or the code could already have
  // been fetched. Hence the detour over another page.
  await page.route('**/assets/RoutedPost*', (route) => route.abort());
  await page.goto(app.address);
  const [post] = app.world.posts.keys();
  await goTo(page, `/content/news/article/${post}`);
  const retry = page.getByRole('button', { name: 'Try again' });
  await retry.waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await retry.waitFor({ state: 'detached' });
});

test('a post that is pulled down shows what others have commented and answered since', async () => {
  const url = letDiscuss(app.world, 'Question');
  // A Map keeps the order of insertion, so the last comment is the newest one.
  const [question] = [...app.world.comments.values()].slice(-1);
  // The text doubles as the id, so each text may be used once. Without a parentID, the comment
  // stands on its own instead of being an answer.
  const write = (text: string, parentID?: string) =>
    addComment(app.world, { ...question, id: text, text, parentID, created: new Date().toISOString() });
  write('First answer', question.id);
  const page = await app.open(url, { as: 'ada', size: 'phone' });
  await page.getByText('First answer').waitFor();
  await page.waitForSelector('.ptr', { state: 'attached' });
  // These two are written after the page has shown the first answer, so they weren't part of what
  // it loaded at the start.
  write('Second answer', question.id);
  write('Another question');
  await drag(page, [40, 300], [0, 200]);
  await page.getByText('Another question').waitFor();
  const texts = await page.locator('.comment-content').allTextContents();
  // The second answer belongs under its question, before the next question.
  expect(texts).toEqual(['Question', 'First answer', 'Second answer', 'Another question']);
});
