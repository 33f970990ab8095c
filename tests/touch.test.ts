/*
 * Drags a finger over the app and checks that news are loaded by a pull and that a post leaves by
 * a slide. Both tests share one app, and what they switch off is switched on again after each.
 * Each drag waits until the page is ready to take it.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { drag } from './harness/drag';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

test('a finger pulls the news down to load them again, and slides a post away', async () => {
  const page = await app.open('/', { as: 'ada', phone: 'ios' });
  await page.waitForFunction(() => window.NavigationMgr?.page?.pullToRefresh);
  // Until then the first post stands there alone, and a finger on it would lose its hold.
  await page.locator('.news-feed-list [data-index="0"]').waitFor();
  // Listens before the drag, as an answer that came earlier would be missed.
  const loaded = page.waitForResponse(/\/newsfeed/);
  await drag(page, [40, 300], [0, 200]);
  await loaded;

  const [post] = [...app.world.posts.values()];
  await goTo(page, `/content/news/article/${post.id}`);
  await page.waitForSelector('.after-show-overlay');
  const overlays = () => page.evaluate(() => window.NavigationMgr.getAllOverlays().length);
  // 100 pixels are too short a way: the overlay has to spring back, while 300 close it.
  await drag(page, [40, 300], [100, 0]);
  await page.waitForTimeout(500);
  expect(await overlays()).toBe(1);
  await drag(page, [40, 300], [300, 0]);
  await page.waitForSelector('.overlay', { state: 'detached' });
  expect(await overlays()).toBe(0);
  expect(app.errors).toEqual([]);
});

test('news that did not come are loaded by a pull', async () => {
  const [{ id = '' } = {}] = app.world.newsPages;
  app.switches.set({ call: `GET /api/menu/${id}/newsfeed`, answer: 'none' });
  const page = await app.open(`/content/news/${id}`, { as: 'ada', size: 'phone' });
  await page.getByText('This content couldn’t be loaded.').waitFor();
  await page.waitForSelector('.ptr', { state: 'attached' });
  // The pull sends the same request again, so it has to be answered by then.
  app.switches.clear();
  await drag(page, [40, 300], [0, 200]);
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  // The page below may have its own by now.
  await page.locator('.overlay .ptr').waitFor({ state: 'hidden' });
});
