/*
 * Drives the client in a browser and checks that the address, the history and the page on screen
 * keep together. One app serves all tests; each opens a page, moves with goTo, the keyboard or the
 * browser's history, and waits for the client's own window.NavigationMgr to catch up. Functions
 * given to waitForFunction and evaluate run inside the page, so values from the test reach them
 * only as arguments.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { goTo } from './harness/goTo';
import { signIn } from './harness/signIn';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

const pathOf = (page: Page) => new URL(page.url()).pathname;

test('a deep address, back, forward and reload show the page that the address names', async () => {
  const title = (name: string) => page.getByRole('heading', { name, level: 1, exact: true });
  const page = await app.open(`/content/news/${app.world.newsPages[1].id}`, { as: 'ada' });
  await title('Life at Kesmo').waitFor();
  await goTo(page, '/profile');
  // The client adds an id to the address. Reading the path before that would keep '/profile',
  // which showsProfile would then wait for in vain.
  await page.waitForURL(/\/profile\/\w+$/);
  const profile = pathOf(page);
  const showsProfile = () =>
    page.waitForFunction(
      (path) => window.NavigationMgr?.page && window.NavigationMgr.pageURL === path,
      profile,
    );
  await showsProfile();

  await page.goBack();
  await title('Life at Kesmo').waitFor();
  await page.goForward();
  await showsProfile();
  await title('Life at Kesmo').waitFor({ state: 'detached' });
  await page.reload();
  await showsProfile();
  expect(pathOf(page)).toBe(profile);
  expect(app.errors).toEqual([]);
});

test('a page with unsaved changes stays, with its address, until they are given up', async () => {
  const page = await app.open('/settings/account', { as: 'ada' });
  await page.waitForFunction(() => window.NavigationMgr?.page);
  await goTo(page, '/settings/language');
  await page.waitForFunction(() => window.NavigationMgr?.pageURL === '/settings/language');
  await page.evaluate(() => {
    Object.assign(window.NavigationMgr?.page ?? {}, { hasChanged: () => true });
    // A busy browser steps back late.
    const go = history.go.bind(history);
    // A native method needs its receiver, hence the bind above. Only calls that the page's scripts
    // make are delayed; page.goBack() steps through the browser itself.
    history.go = (steps) => void setTimeout(go, 100, steps);
  });
  const shown = () => page.evaluate(() => [location.pathname, window.NavigationMgr.getCurrentURL()]);

  // After goBack the browser has already changed the address, so the client has to restore it; the
  // poll below allows for the late step.
  for (const leave of [() => goTo(page, '/profile'), () => page.goBack()]) {
    await leave();
    // The :not(.closing) skips the dialog of the round before while it is still on its way out.
    await page.click('.dialog:not(.closing) .cancel-button');
    await expect.poll(shown).toEqual(['/settings/language', 'settings/language']);
  }
  await page.goBack();
  await page.click('.dialog:not(.closing) .ok-button');
  await page.waitForFunction(() => window.NavigationMgr?.pageURL === '/settings/account');
  expect(await shown()).toEqual(['/settings/account', 'settings/account']);
  expect(app.errors).toEqual([]);
});

test.each(['/nobody/knows', '/'])(
  '%s leads a signed-in user to the first menu entry, and one step back out again',
  async (path) => {
    const page = await app.open(path, { as: 'ada' });
    await page.waitForURL(`**/content/news/${app.world.newsPages[0].id}`);
    // Without exact, 'Kesmo' would also match the heading 'Life at Kesmo'.
    await page.getByRole('heading', { name: 'Kesmo', level: 1, exact: true }).waitFor();
    await page.goBack();
    // A new tab starts at about:blank. Had the redirect added an entry instead of replacing one,
    // this step would end at the first address.
    expect(page.url()).toBe('about:blank');
  },
);

test('a page that opens over the photo viewer is one step away from the page below', async () => {
  const page = await app.open('/', { as: 'ada' });
  await goTo(page, '/settings/account');
  const isAt = (path: string) =>
    page.waitForFunction((address) => window.NavigationMgr.pageURL?.startsWith(address), path);
  await isAt('/settings/account');
  await page.evaluate(async () => {
    const PhotoViewer = await window.zarn.load('vel.ui.widget.PhotoSwipe');
    new PhotoViewer([{ src: '/media/image/upload/coffee.webp' }]);
  });
  await page.waitForURL('**/photo-view');
  // The history holds the news, account and photo-view here. The profile has to take the viewer's
  // place, so that two steps back pass account and reach the news.
  await goTo(page, '/profile');
  await isAt('/profile/');
  await page.goBack();
  await isAt('/settings/account');
  await page.goBack();
  await isAt('/content/news/');
});

test('a visitor comes back to the wanted page after signing in', async () => {
  const page = await app.open('/profile/42');
  await page.waitForFunction(() => window.NavigationMgr?.page);
  expect(pathOf(page)).toBe('/');
  expect(await page.evaluate(() => window.vel.storageMgr.getItem('after-signin-url'))).toBe('/profile/42');
  await signIn(page, 'ada');
  await page.waitForURL('**/profile/42');
});

test('the keyboard gets past the menu at once, and back to the link that it followed', async () => {
  const page = await app.open('/', { as: 'ada' });
  const inFocus = page.locator(':focus');
  await page.locator('.news-feed-post[data-post-id]').nth(3).waitFor();
  // The link may be out of sight until it has the focus, so being in the document is enough.
  await page.getByRole('link', { name: 'Skip to the content' }).waitFor({ state: 'attached' });
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  expect(await inFocus.getAttribute('role')).toBe('main');

  const links = [
    page.locator('.news-feed-post[data-post-id]').nth(3).locator('h2 a'),
    page.locator('#sidebar').getByRole('link', { name: 'Life at Kesmo' }),
  ];
  for (const link of links) {
    const name = (await link.textContent()) ?? '';
    const home = pathOf(page);
    await link.focus();
    await page.keyboard.press('Enter');
    await page.waitForFunction((path) => window.NavigationMgr.pageURL !== path, home);
    await page.goBack();
    // Compared by text, as the page may have been rendered anew and hold another element.
    await expect.poll(() => inFocus.textContent()).toBe(name);
  }
});
