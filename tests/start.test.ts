import { afterAll, beforeAll, expect, test } from 'vitest';
import { holdBack } from './harness/holdBack';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

test.each(['phone', 'desktop'] as const)('the client starts without complaints at %s size', async (size) => {
  const page = await app.open('/', { size });
  await page.getByRole('textbox', { name: 'Password' }).waitFor();
  // What the client fetches once its first page is there can fail too.
  await page.waitForLoadState('networkidle');
  expect(await page.title()).toContain('Kesmo One');
  expect(app.errors).toEqual([]);
});

test("the branch's own styles win over those of the client", async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  await page.evaluate(() => window.zarn.load('vel.ui.widget.Growl'));
  const last = await page.evaluate(() =>
    [...document.styleSheets].slice(-3).map(({ ownerNode }) => (ownerNode as HTMLElement).id),
  );
  expect(last).toEqual(['theme-styles', 'inline-styles', 'safe-area-styles']);
});

test('an error that a sign-in came back with is shown in words, however late these arrive', async () => {
  const page = await app.open('/oldBrowser.html');
  await page.route('**/js/resources/*', async (route) => {
    await page.waitForTimeout(1000);
    await route.continue();
  });
  await page.goto(`${app.address}/?error=${encodeURIComponent('{"type":"LoginFailedException"}')}`);
  const toast = page.getByRole('alert');
  await toast.waitFor();
  expect(await toast.innerText()).toContain('password do not match');
  expect(page.url()).toBe(`${app.address}/`);
});

test('who leaves the post that a phone began with finds the home page, also before the menu is there', async () => {
  const page = await app.open('/oldBrowser.html', { as: 'ada', size: 'phone' });
  const letMenuCome = await holdBack(page, '**/initAppHeader*');
  const [post] = app.world.posts.values();
  await page.goto(`${app.address}/content/news/post/${post.id}`);
  await page.locator('.after-show-overlay').getByRole('button', { name: 'Back' }).click();
  await page.locator('#wrapper .page').waitFor();
  expect(await page.evaluate(() => window.NavigationMgr.canOpenSidebar())).toBe(false);
  letMenuCome();
  await page.waitForFunction(() => window.NavigationMgr.canOpenSidebar());
  expect(app.errors).toEqual([]);
});
