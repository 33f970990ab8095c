/*
 * Drives the app in a browser to check how its dialogs open, close and share the browser's
 * history, and that extra clicks and refused calls do no harm. The tests share one running app,
 * while each opens pages of its own, so whatever a switch changes has to be undone after each
 * test. Most checks wait for a visible state first, because a dialog that is closing can stay in
 * the document for a while.
 */
import type { Locator } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
// When `startApp` fails, `app` is still undefined here, and the optional call keeps that first
// error from being joined by a second one.
afterAll(() => app?.close());

test('a step back closes only the dialog, and the page stands where it stood', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.locator('.news-feed-post[data-post-id]').nth(3).waitFor();
  const address = page.url();
  await page.evaluate(async () => {
    window.scrollTo(0, 800);
    const Dialog = await window.zarn.load('vel.ui.widget.Dialog');
    new Dialog({ type: 'confirm', headline: 'Delete this post?' });
  });
  // The dialog has an address of its own. Going back before it is reached would leave the page
  // instead of the dialog.
  await page.waitForURL(`${address}/confirm-dialog`);
  await page.goBack();
  await page.waitForSelector('.dialog', { state: 'detached' });
  expect(page.url()).toBe(address);
  expect(await page.evaluate(() => window.scrollY)).toBe(800);
});

test('every way out closes the innermost dialog, and one with unsaved work only when its owner agrees', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.waitForURL(/\/content\//);
  const home = page.url();
  await page.evaluate(async () => {
    const Dialog = await window.zarn.load('vel.ui.widget.Dialog');
    // The bound function returns true however it is called, so this dialog counts as having
    // unsaved work throughout the test.
    new Dialog({ type: 'confirm', headline: 'Text', hasChanged: Boolean.bind(null, true) });
    new Dialog({ type: 'confirm', headline: 'Picture' });
  });
  const open = page.locator('.dialog:not(.closing)');
  // Compares the headlines in document order, so the innermost dialog comes last. Without
  // arguments it waits until no dialog is open.
  const shows = (...headlines: string[]) =>
    expect.poll(() => open.locator('h3').allTextContents()).toEqual(headlines);
  const question = 'Discard changes?';
  await shows('Text', 'Picture');
  await page.goBack();
  await shows('Text');
  await page.goBack();
  await shows('Text', question);
  await page.keyboard.press('Escape');
  await shows('Text');

  const leave = () => goTo(page, '/settings');
  await leave();
  await shows('Text', question);
  await open.getByRole('button', { name: 'Keep editing' }).click();
  await page.waitForURL(`${home}/confirm-dialog`);
  await shows('Text');
  await leave();
  await open.getByRole('button', { name: 'Discard' }).click();
  await page.getByRole('heading', { name: 'Settings', level: 1 }).waitFor();
  await shows();
  // A single step back from the settings has to reach the start page, so the closed dialogs may
  // leave no entries behind in the history.
  await page.goBack();
  await page.waitForURL(home);
  expect(app.errors).toEqual([]);
});

/** Clicks a second time in the same place, once the first click has changed the screen. */
async function doubleClick(target: Locator, change: () => Promise<unknown>): Promise<void> {
  // The pointer is placed once. Both clicks then go to that point on the screen, and the second
  // hits whatever the first has brought there.
  await target.hover();
  const { mouse } = target.page();
  for (const clickCount of [1, 2]) {
    await mouse.down({ clickCount });
    await mouse.up({ clickCount });
    if (clickCount === 1) await change();
  }
}

test('who double-clicks everything gets what one click gives', async () => {
  const [postID] = app.world.posts.keys();
  const page = await app.open('/', { as: 'ada' });
  await page.waitForURL(/\/content\//);
  const home = page.url();
  // Until then the first post stands there alone, and a click on it could be lost.
  await page.locator('.news-feed-list [data-index="0"]').waitFor();
  const card = page.locator('.news-feed-post[data-post-id]').first();
  const dialog = page.locator('.dialog:not(.closing)');
  await doubleClick(card.getByRole('button', { name: 'Share' }), () => dialog.waitFor());
  // The selector leaves out closing dialogs, so "detached" is reached as soon as closing begins,
  // and the second click can fall into the animation.
  await doubleClick(dialog.locator('.cancel-button'), () => dialog.waitFor({ state: 'detached' }));

  // In the post a picture comes under the pointer.
  await doubleClick(card.locator('h2 a'), () => page.locator('.feed-post-detail img').first().waitFor());
  // `count()` doesn't wait, so without this pause it could find nothing simply because it looked
  // too early.
  await page.waitForTimeout(300);
  expect(await page.locator('.pswp').count()).toBe(0);
  await page.goBack();
  await card.waitFor();
  expect(page.url()).toBe(home);

  // The faces in a post's statistics open a list of people, who come under the finger.
  const phone = await app.open(`/content/news/post/${postID}`, { as: 'erik', size: 'phone' });
  await phone.locator('.overlay .statistics-link').click();
  const people = phone.locator('.user-list-item');
  await doubleClick(phone.locator('.statistics-users').first(), () => people.first().waitFor());
  await phone.waitForTimeout(300);
  expect(await phone.evaluate(() => window.NavigationMgr.getPage()?.id)).toBe('userList');
});

test('calls that are refused until the terms are accepted are answered in their order', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.waitForURL(/\/content\//);
  app.switches.set({ answer: 40325 });
  const call = (name: 'getUsers' | 'getBookmarks') =>
    page.evaluate(async (operation) => {
      const { total } = await window.vel.api[operation]();
      return { total, at: performance.now() };
    }, name);
  // Not awaited yet, since it can't finish before the terms are accepted below.
  const first = call('getUsers');
  await page.waitForSelector('.terms-confirmation');
  const second = call('getBookmarks');
  // The second call must have had its refusal before the click. Otherwise it might be sent after
  // the terms are accepted, and the order would prove nothing.
  await page.waitForResponse(/\/api\/bookmarks/);
  await page.click('.terms-confirmation .ok-button');
  const [users, bookmarks] = await Promise.all([first, second]);
  expect(users.total).toBeGreaterThan(0);
  expect(bookmarks.at).toBeGreaterThan(users.at);
  expect(await page.locator('.terms-confirmation:not(.closing)').count()).toBe(0);
});
