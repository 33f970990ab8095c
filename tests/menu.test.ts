/*
 * Tries the main menu in a browser, as a sidebar on desktops and as a drawer on phones: opening
 * pages, marking the current one, signing out, and where the keyboard focus goes. The tests share
 * one app, and each opens its own page as ada. Only the last one starts a second app, because it
 * needs another set of flags and changes what has been read. Expectations are mostly polled, since
 * the client draws after the step that caused the change.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { drag } from './harness/drag';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

const sidebar = (page: Page) => page.locator('#sidebar');
/**
 * Finds the entry by what screen readers are told, so a mark that is only visible would not be
 * enough.
 */
const currentEntry = (page: Page) => page.locator('#sidebar [aria-current="page"]');

test('on desktops the menu stands beside the page, opens pages and marks the current one', async () => {
  const page = await app.open('/', { as: 'ada' });
  await expect.poll(() => currentEntry(page).textContent()).toContain('News');
  await sidebar(page).getByRole('link', { name: 'Life at Kesmo' }).click();
  await expect.poll(() => currentEntry(page).textContent()).toContain('Life at Kesmo');
  expect(await page.locator('.page-header').textContent()).toContain('Life at Kesmo');
  // The mark has to follow the browser's history too, not only clicks in the menu.
  await page.goBack();
  await expect.poll(() => currentEntry(page).textContent()).toContain('News');
  expect(app.errors).toEqual([]);
});

test('the user menu works by keyboard and signs out', async () => {
  const page = await app.open('/', { as: 'ada' });
  const avatar = page.getByRole('button', { name: 'Your account' });
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
  // Without this wait the Tab presses would begin on a page that has no avatar yet.
  await avatar.waitFor();
  // Tabs as often as it takes, so the test does not depend on how many elements come before the
  // avatar.
  while ((await focused()) !== 'Your account') await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect.poll(focused).toContain('Your profile, Ada Okafor');
  await page.keyboard.press('Escape');
  await expect.poll(focused).toBe('Your account');

  // The menu has to be gone before the avatar is clicked again, or that click would meet a menu
  // that is still closing.
  await expect.poll(() => page.getByRole('menu').isVisible()).toBe(false);
  await page.evaluate(() => {
    const { authMgr } = window.vel;
    const user = authMgr.getUser();
    // Changes the first name in the running client alone and keeps the rest of the user. The menu
    // must then say "Adaeze Okafor", which shows that it does not hold on to the name it was first
    // drawn with.
    if (user) authMgr.updateUser({ ...user, profile: { ...user.profile, firstName: 'Adaeze' } });
  });
  await avatar.click();
  await page.getByRole('menuitem', { name: 'Your profile' }).getByText('Adaeze Okafor').waitFor();
  await page.keyboard.press('Escape');
  await expect.poll(() => page.getByRole('menu').isVisible()).toBe(false);
  await avatar.click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
  await page.getByRole('textbox', { name: 'Password' }).waitFor();
  // `count` does not wait, so it is read only after the password field has shown that signing out
  // is over.
  expect(await avatar.count()).toBe(0);
});

test('on phones the menu opens by button and by finger, and closes', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  // An open drawer is told to screen readers when it has come to rest, a closed one leaves the page then.
  const opened = () => page.locator('#sidebar:not([aria-hidden="true"])').waitFor();
  // Playwright's hidden state also holds for an element that has left the document.
  const closed = () => sidebar(page).waitFor({ state: 'hidden' });
  await page.getByRole('button', { name: 'Navigation' }).click();
  await sidebar(page).getByRole('link', { name: 'Life at Kesmo' }).click();
  await expect.poll(() => page.locator('.page-header').textContent()).toContain('Life at Kesmo');
  await closed();

  // The second pair is a distance, not a target: the finger goes from x = 350 to x = 80, and later
  // from 20 to 300 to push the drawer out again.
  await drag(page, [350, 400], [-270, 0]);
  await opened();
  expect(await currentEntry(page).textContent()).toContain('Life at Kesmo');
  await drag(page, [20, 400], [280, 0]);
  await closed();

  await page.getByRole('button', { name: 'Navigation' }).click();
  await page.getByRole('button', { name: 'Close navigation' }).click();
  await closed();
  expect(app.errors).toEqual([]);
});

test('on phones the settings sign out, and the keyboard stays in what is on top', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  // The locator is looked up anew at each use, so it follows the focus wherever it goes.
  const focused = page.locator(':focus');
  // The client notices who uses the keyboard once its start is over.
  await page.waitForFunction(
    () => window.NavigationMgr?.page && !document.querySelector('body > :is(.loader-wrapper, .first-look)'),
  );
  // `press` focuses the button first, so the drawer opens by keyboard and has to take the focus
  // in.
  await page.getByRole('button', { name: 'Navigation' }).press('Enter');
  await expect.poll(() => focused.textContent()).toContain('Ada');
  // Read at once, for the server's menu may come right after it.
  const shorterMenu = await page.evaluate(() => {
    const { authMgr } = window.vel;
    // Replaces the menu by its first two entries while the focus is inside it. The redraw must
    // drop the others without losing the focused element.
    authMgr.overwriteMenu({ id: 'menu', children: { data: authMgr.getMenu().slice(0, 2), total: 2 } });
    return document.getElementById('sidebar')?.textContent;
  });
  expect(shorterMenu).not.toContain('Working here');
  expect(await focused.textContent()).toContain('Ada');
  await sidebar(page).getByRole('link', { name: 'Settings' }).press('Enter');
  const signOut = page.getByRole('button', { name: 'Sign out' });
  await page.locator('.page.settings.after-show-overlay').waitFor();
  await signOut.focus();
  // Two steps on from the button, the focus must still be within the settings and not in the page
  // or drawer beneath.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  expect(await page.locator('.page.settings').evaluate((top) => top.contains(document.activeElement))).toBe(
    true,
  );

  // The layers close one by one, and each hands the focus back to what opened it: first the link
  // to the settings, then the button of the drawer.
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  await expect.poll(() => focused.getAttribute('aria-label')).toBe('Settings');
  await page.keyboard.press('Escape');
  await expect.poll(() => focused.getAttribute('aria-label')).toBe('Navigation');

  await goTo(page, '/settings');
  await signOut.click();
  await page.getByRole('textbox', { name: 'Password' }).waitFor();
});

test('an unread entry keeps its badge without asking for the menu again and again', async () => {
  // Keeps the usual flags and adds one against polling, as regular requests would disturb the wait
  // for a quiet network below.
  const quiet = await startApp({ flags: [...readSettings({}).flags, 'no_polling'] });
  quiet.world.readUntil.clear();
  // Starts in the settings, because a feed on the screen would mark its posts as read and take the
  // badge away.
  const page = await quiet.open('/settings/language', { as: 'ada' });
  const badge = sidebar(page).locator('.unread-count').first();
  await badge.waitFor();
  // A badge that asked for the menu each time it is drawn would never let the network rest.
  await page.waitForLoadState('networkidle');
  expect(await badge.isVisible()).toBe(true);
  // `afterAll` closes only the shared app, so this one is closed here.
  await quiet.close();
});
