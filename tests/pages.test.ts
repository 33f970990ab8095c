/*
 * Checks in a real browser how pages of the menu look and behave: their layout, pictures, links,
 * widgets, videos, scroll position and failures. All tests share one app, started once, and change
 * the records in its `world` in place. Nothing resets that world between tests, so a test that
 * needs certain contents writes them before it opens the page. The last test reads the errors that
 * the earlier ones have left in `app.errors`, so it has to stay at the end.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { documentOf } from '../backend/data/documents';
import { groupID } from '../backend/data/groups';
import { card, p, section, videoBlock } from '../backend/data/pages/markup';
import { findMenuItem } from './harness/findMenuItem';
import { goTo } from './harness/goTo';
import { holdBack } from './harness/holdBack';
import { wasAttacked } from './harness/hostileColleague';
import { type App, type OpenOptions, startApp } from './harness/startApp';
import { whenStill } from './harness/whenStill';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
// Without this, a failure that one test has set would also meet the next one, for instance when
// the test stops before its own `clear`.
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const find = (title: string) => findMenuItem(app.world.menu, title);

/** Opens a page of the menu with this content. */
function openPage(content: string, options: OpenOptions = {}): Promise<Page> {
  // Each call overwrites the contents of the same menu page, so they must be in the world before
  // the page is opened.
  const { id, installationID } = find('Canteen');
  const page = app.world.pages.get(installationID ?? '');
  if (page) page.contents = { en_US: { title: 'Canteen', content } };
  // The options come after `as: 'ada'`, so a caller can replace the user, as the first test does
  // with `erik`.
  return app.open(`/content/page/${id}`, { as: 'ada', ...options });
}

const places = async (page: Page, texts: string[]) =>
  Promise.all(texts.map(async (text) => page.getByText(text, { exact: true }).boundingBox()));

test.each([
  ['phone', 'below one another'],
  ['desktop', 'side by side'],
] as const)('on a %s, the columns of a page stand %s with what is for the reader', async (size, place) => {
  const attack = '<img src=x onerror="window.wasAttacked = true">';
  const forOthers = card('Night', p('Taxi'), undefined, { groups: groupID('night-shift') });
  const page = await openPage(
    section('50-50', card(`${attack} --> 2027`, p('Soup')) + forOthers, section('100', p('Bread'))),
    { size },
  );
  // The heading has to read exactly `--> 2027`: the tag before it must not show up as text, and
  // the `-->` must not get lost.
  await page.getByRole('heading', { name: '--> 2027', exact: true }).waitFor();
  const [left, right] = await places(page, ['Soup', 'Bread']);
  // Compares the left edges with a margin of 100 px. In one column both texts start at about the
  // same x, say 20 and 20, and 20 > 120 is false; side by side, 700 > 20 + 100 is true.
  const isBeside = (right?.x ?? 0) > (left?.x ?? 0) + 100;
  expect(isBeside).toBe(place === 'side by side');
  expect(await page.getByText('Taxi').count()).toBe(0);
  expect(await wasAttacked(page)).toBe(false);

  // The same card has to appear for Erik. Otherwise the count of 0 above would also pass if the
  // card were simply broken.
  const member = await openPage(forOthers, { as: 'erik', size });
  await member.getByText('Taxi').waitFor();
});

test('on desktops, a reload and a step back lead to the same place of a page', async () => {
  const page = await app.open(`/content/page/${find('Plant Kassel').id}`, { as: 'ada' });
  const place = () => page.evaluate(() => Math.round(window.scrollY));
  await page.getByRole('link', { name: 'Getting here' }).click();
  await expect.poll(place).toBeGreaterThan(600);
  // Passing 600 only shows that the jump has begun. A position read halfway would not be the one
  // to which the reload leads back.
  const before = await whenStill(place);
  await page.reload();
  await expect.poll(place).toBe(before);
  await goTo(page, `/content/news/${app.world.newsPages[0].id}`);
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  expect(await place()).toBe(0);
  await page.goBack();
  await expect.poll(place).toBe(before);
});

test('texts, pictures and links of a page work while the code of its widgets is on its way', async () => {
  // The page is opened at another address first, so that the bundle is already held back when the
  // Canteen page asks for it.
  const page = await app.open('/oldBrowser.html', { as: 'ada' });
  const release = await holdBack(page, '**/assets/widgetBundle*');
  const { id, installationID } = find('Canteen');
  const record = app.world.pages.get(installationID ?? '');
  const picture = '<img src="/media/image/upload/coffee.webp" alt="Coffee" width="1120" height="630">';
  const content = `<p>${picture} <a href="/profile">Me</a></p>${card('', p('Soup'))}`;
  if (record) record.contents = { en_US: { title: 'Canteen', content } };
  await page.goto(`${app.address}/content/page/${id}`);
  await page.locator('img[alt="Coffee"]:not(.loading)').waitFor();
  expect(await page.getByText('Soup').isVisible()).toBe(false);
  release();
  await page.getByText('Soup').waitFor();
  await page.getByRole('link', { name: 'Me', exact: true }).click();
  await page.waitForURL('**/profile*');
});

test('texts of widgets can be read when their code can’t be downloaded', async () => {
  const page = await app.open('/oldBrowser.html', { as: 'ada' });
  await page.route('**/assets/widgetBundle*', (route) => route.abort());
  const { id, installationID } = find('Canteen');
  const record = app.world.pages.get(installationID ?? '');
  // The second card is for a group that isn't Ada's. It has to stay hidden even though no widget
  // code runs that could hide it.
  const content = section('100', card('', p('Soup')) + card('', p('Taxi'), undefined, { groups: 'others' }));
  if (record) record.contents = { en_US: { title: 'Canteen', content } };
  await page.goto(`${app.address}/content/page/${id}`);
  await page.getByText('Soup', { exact: true }).waitFor();
  expect(await page.getByText('Taxi', { exact: true }).isVisible()).toBe(false);
});

test('a page that can’t be loaded offers another try', async () => {
  const { id } = find('Working time');
  app.switches.set({ call: `GET /api/menu/${id}`, answer: 'overloaded' });
  const page = await app.open(`/content/page/${id}`, { as: 'ada', size: 'phone' });
  const retry = page.getByRole('button', { name: 'Try again' });
  await retry.waitFor();
  // The answer has to be cleared before the click, or the second try would fail like the first.
  app.switches.clear();
  await retry.click();
  await page.getByText('Fridays without meetings').waitFor();
});

test('a page that nobody has written yet is empty, and not on its way for ever', async () => {
  const { id, installationID } = find('Learning');
  const record = app.world.pages.get(installationID ?? '');
  if (record) record.contents = undefined;
  const page = await app.open(`/content/page/${id}`, { as: 'ada' });
  // An empty wrapper may have no size, and Playwright would then never count it as visible, so
  // being attached is enough here.
  await page.locator('.staticPage .fullscreen-preview-wrapper').waitFor({ state: 'attached' });
});

test('a video falls silent when a page opens above it, and plays again afterwards', async () => {
  const { url } = documentOf('plant-tour.webm');
  const page = await openPage(videoBlock(url, 'robot-arm'), { size: 'phone' });
  const video = page.locator('.video-block video');
  const play = page.getByRole('button', { name: 'Play video' });
  // A new video element starts at 0, so the second poll below can only pass if the video plays
  // again after the way back.
  const isPlaying = () => video.evaluate((element: HTMLVideoElement) => element.currentTime > 0);
  await play.click();
  await expect.poll(isPlaying).toBe(true);
  await goTo(page, `/content/page/${find('Travel').id}`);
  await video.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'Back' }).last().click();
  await play.click();
  await expect.poll(isPlaying).toBe(true);
});

test('videos of the branch’s own platform play with a token', async () => {
  app.world.branch.config?.flags?.push('moving_image');
  // Takes the word right before the extension: an address ending in `/a1b2.webm` gives `a1b2`.
  const videoID = documentOf('plant-tour.webm').url.match(/\w+(?=\.webm)/)?.[0];
  const page = await openPage(videoBlock(`${app.address}/demo/video-player?video-id=${videoID}`, 'crane'));
  await page.getByRole('button', { name: 'Play video' }).click();
  const video = page.locator('.video-block video[src*="token="]');
  // The width of a video is 0 until its metadata has arrived, so 640 proves that the address with
  // the token delivers the file.
  await expect.poll(() => video.evaluate((element: HTMLVideoElement) => element.videoWidth)).toBe(640);
});

test('the pages of the demonstration complain about nothing', () => {
  // These two addresses fail on purpose in the tests above; an error that names neither of them
  // makes this test fail.
  const refused = [`/api/menu/${find('Working time').id}`, '/assets/widgetBundle'];
  expect(app.errors.filter((error) => !refused.some((address) => error.includes(address)))).toEqual([]);
});
