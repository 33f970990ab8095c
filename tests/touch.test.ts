import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

/** Moves a finger by the given pixels and lifts it after a rest. */
async function drag(page: Page, x: number, y: number): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', part?: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: part === undefined ? [] : [{ x: 40 + x * part, y: 300 + y * part }],
    });
  await send('touchStart', 0);
  for (let part = 0.1; part < 1.05; part += 0.1) await send('touchMove', part);
  await page.waitForTimeout(150);
  await send('touchEnd');
}

test('a finger pulls the news down to load them again, and slides a post away', async () => {
  const page = await app.open('/', { as: 'ada', phone: 'ios' });
  await page.waitForFunction(() => window.NavigationMgr?.page?.pullToRefresh);
  // Until then the first post stands there alone, and a finger on it would lose its hold.
  await page.locator('.news-feed-list [data-index="0"]').waitFor();
  const loaded = page.waitForResponse(/\/newsfeed/);
  await drag(page, 0, 200);
  await loaded;

  const [post] = [...app.world.posts.values()];
  await page.evaluate((id) => window.NavigationMgr.goTo(`/content/news/article/${id}`), post.id);
  await page.waitForSelector('.after-show-overlay');
  const overlays = () => page.evaluate(() => window.NavigationMgr.getAllOverlays().length);
  await drag(page, 100, 0);
  await page.waitForTimeout(500);
  expect(await overlays()).toBe(1);
  await drag(page, 300, 0);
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
  app.switches.clear();
  await drag(page, 0, 200);
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  // The page below may have its own by now.
  await page.locator('.overlay .ptr').waitFor({ state: 'hidden' });
});
