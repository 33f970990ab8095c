/*
 * Uses the header in a real browser as people do: the bell and its list, the user menu, the links
 * that jump to parts of the page, and the menu above the pages. Two apps are started once and
 * shared, so what a test writes into their worlds stays there for the tests after it. Tests that
 * need other flags or a changed menu start an app of their own and close it at the end. Panels,
 * numbers and focus change a moment after a click or key, which is why many expectations are
 * polled.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { answerAda } from './harness/comments';
import { holdBack } from './harness/holdBack';
import { wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';

/** The branch with today's header, and one with the newer header and the menu above the pages. */
let app: App;
let newer: App;
beforeAll(async () => {
  app = await startApp();
  // The given flags replace those of the settings, so the usual ones have to be listed again.
  newer = await startApp({ flags: [...readSettings({}).flags, 'desktop_header', 'mega_menu'] });
});
afterEach(() => app.switches.clear());
// If a start has failed, its variable is still undefined, and closing it must not add a second
// error.
afterAll(async () => {
  await app?.close();
  await newer?.close();
});

const bell = (page: Page) => page.locator('.notification-bell');
const inbox = (page: Page) => page.locator('.notification-dropdown');
const userMenu = (page: Page) => page.getByRole('menu');
const avatar = (page: Page) => page.getByRole('button', { name: 'Your account' });

test.each([
  ['today', () => app],
  ['newer', () => newer],
])('in the header of %s the bell tells of an answer within 30 seconds and opens the list', async (_, get) => {
  const branch = get();
  // The clock is installed on another page of the app first, so that it is already in place when
  // the client at `/` loads and sets its timers.
  const page = await branch.open('/oldBrowser.html', { as: 'ada' });
  await page.clock.install();
  await page.goto(`${branch.address}/`);
  await bell(page).click();
  // Once the list was open, the bell shows no number, so a number seen later can only come from
  // the new answer.
  await expect.poll(() => bell(page).textContent()).not.toMatch(/\d/);
  await page.keyboard.press('Escape');
  await expect.poll(() => inbox(page).isVisible()).toBe(false);

  answerAda(branch.world, 'Here I am');
  // Jumps over the 30 seconds that the title allows instead of waiting for them.
  await page.clock.fastForward(30_000);
  await page.getByRole('link', { name: 'Notifications, 1' }).waitFor();
  // A double click has to leave the list open, as a single one does: its second half must not
  // close it again.
  await bell(page).dblclick();
  const entry = inbox(page).getByRole('article', { name: 'Erik Sandberg replied to your comment' }).first();
  await entry.waitFor();
  await expect.poll(() => bell(page).textContent()).not.toMatch(/\d/);

  // Its own controls leave the list open, and what it tells of closes it.
  const { x = 0, y = 0 } = (await entry.getByRole('switch').boundingBox()) ?? {};
  // Misses the switch narrowly: if it begins at 500, 200, the click goes to 497, 208. The entry
  // must still become read, and not be followed as a link.
  await page.mouse.click(x - 3, y + 8);
  // The space before the word keeps a class like `unread` from matching.
  await expect.poll(() => entry.getAttribute('class')).toContain(' read');
  await entry.click();
  await expect.poll(() => inbox(page).isVisible()).toBe(false);
  await page.waitForURL('**/content/news/article/**');
  // These errors belong to the app, not to one page: those of pages that earlier tests opened in
  // it count too.
  expect(branch.errors).toEqual([]);
});

test.each([
  ['today', () => app],
  ['newer', () => newer],
])('in the header of %s one list is open at a time, by mouse and by keyboard', async (_, get) => {
  const page = await get().open('/', { as: 'ada' });
  await avatar(page).click();
  await userMenu(page).waitFor();
  await bell(page).click();
  await inbox(page).waitFor();
  await expect.poll(() => userMenu(page).isVisible()).toBe(false);
  await avatar(page).click();
  await userMenu(page).waitFor();
  await expect.poll(() => inbox(page).isVisible()).toBe(false);
  await page.keyboard.press('Escape');
  await expect.poll(() => userMenu(page).isVisible()).toBe(false);

  await page.keyboard.press('Tab');
  await avatar(page).press('Enter');
  // Opened by keyboard, the menu takes the focus to an entry, whereas the mouse steps above only
  // needed it to be visible.
  await expect.poll(() => page.locator(':focus').getAttribute('aria-label')).toContain('Your profile');
  await bell(page).press('Enter');
  await inbox(page).waitFor();
  await expect.poll(() => userMenu(page).isVisible()).toBe(false);
  await page.getByRole('button', { name: 'Apps' }).press('Enter');
  await page.getByRole('navigation', { name: 'Apps' }).waitFor();
  await expect.poll(() => inbox(page).isVisible()).toBe(false);
  await bell(page).press('Enter');
  // The focus has moved from the bell into the list, so the Escape below is pressed in there and
  // has to bring it back to the bell.
  await expect.poll(() => page.locator(':focus').getAttribute('role')).toBe('article');
  await expect.poll(() => page.getByRole('navigation', { name: 'Apps' }).isVisible()).toBe(false);
  await page.keyboard.press('Escape');
  await expect.poll(() => inbox(page).isVisible()).toBe(false);
  expect(await bell(page).evaluate((element) => element === document.activeElement)).toBe(true);
});

test.each([
  ['today', () => app],
  ['newer', () => newer],
])('in the header of %s Escape closes what is open where clicked buttons get no focus', async (_, get) => {
  const page = await get().open('/', { as: 'ada' });
  await bell(page).waitFor();
  // Cancelling `mousedown` keeps the browser from focusing the clicked button, while the click
  // itself still arrives. Listening in the capture phase does so before the event reaches the
  // button.
  await page.evaluate(() => window.addEventListener('mousedown', (event) => event.preventDefault(), true));
  for (const [button, panel] of [
    [bell(page), inbox(page)],
    [avatar(page), userMenu(page)],
  ]) {
    await button.click();
    await panel.waitFor();
    // Without a focused element the key goes to the body, so a panel that listened for Escape only
    // within itself would stay open.
    expect(await page.locator(':focus').count()).toBe(0);
    await page.keyboard.press('Escape');
    await panel.waitFor({ state: 'hidden' });
    // Closing may have given the focus to the button; the second round has to begin without any,
    // like the first.
    await page.evaluate(() => (document.activeElement as HTMLElement).blur());
  }
});

const bar = (page: Page) => page.getByRole('navigation', { name: 'Navigation' });
/**
 * `hasText` also finds parts of a text and ignores case, so a name has to fit one entry only;
 * clicking or measuring fails where it fits several.
 */
const inBar = (page: Page, name: string) => bar(page).locator('.mega-menu-entry > a', { hasText: name });
/**
 * The selector has to fit exactly one element. Its left, right and lower edges must lie within the
 * window; the upper one is not looked at.
 */
const isInWindow = (page: Page, selector: string) =>
  page.locator(selector).evaluate((element) => {
    const { left, right, bottom } = element.getBoundingClientRect();
    return left >= 0 && right <= window.innerWidth && bottom <= window.innerHeight;
  });

test.each([1024, 1440])('the menu above the pages leads everywhere in a window of %i px', async (width) => {
  const page = await newer.open('/', { as: 'ada' });
  await page.setViewportSize({ width, height: 900 });
  const more = page.getByRole('button', { name: 'Further entries' });
  // An entry is shown if it begins within the bar, give or take 1 px, and ends at least 40 px
  // before the bar does: in a bar from 0 to 1024 it may reach to 984. Existing in the document is
  // not enough, since entries beyond the edge exist as well.
  const isShown = (name: string) =>
    inBar(page, name).evaluate((entry) => {
      const { left, right } = entry.getBoundingClientRect();
      const { left: start = 0, right: end = 0 } = entry.closest('nav')?.getBoundingClientRect() ?? {};
      return left >= start - 1 && right <= end - 40;
    });
  await expect.poll(() => isShown('News')).toBe(true);
  expect(await isShown('Emergencies')).toBe(false);
  // Five turns at most: an entry that never comes into view fails the expectation below instead of
  // keeping the loop going.
  for (let turn = 0; turn < 5 && !(await isShown('Emergencies')); turn++) {
    await more.click();
    const row = page.locator('.mega-menu-list');
    // Places measured while the row still slides would be wrong. `allSettled` also puts up with an
    // animation that is cancelled, whose promise is rejected.
    await row.evaluate((list) => Promise.allSettled(list.getAnimations().map(({ finished }) => finished)));
  }
  expect(await isShown('Emergencies')).toBe(true);
  // After the last page comes the first.
  await more.click();
  await expect.poll(() => isShown('News')).toBe(true);

  // The way from an entry to the lower end of what it holds crosses its neighbours.
  await inBar(page, 'Departments').focus();
  await inBar(page, 'Departments').hover();
  const production = page.locator('.mega-menu-subentry', { hasText: 'Production' });
  await production.hover();
  const flyout = page.locator('.mega-menu-flyout');
  await flyout.waitFor();
  expect(await isInWindow(page, '.mega-menu-dropdown')).toBe(true);
  expect(await isInWindow(page, '.mega-menu-flyout')).toBe(true);
  const target = flyout.getByRole('link').last();
  const { x = 0, y = 0, height = 0 } = (await target.boundingBox()) ?? {};
  // The pointer never rests on its way, however busy the machine is.
  await page.clock.install();
  // The page's time can only be moved forward, so it is stopped 10 seconds ahead of now. Timers
  // set during the way of the pointer then wait until the clock resumes.
  await page.clock.pauseAt(Date.now() + 10_000);
  // Twelve steps make the pointer pass over the entries in between; a single one would jump across
  // them and prove nothing.
  await page.mouse.move(x + 30, y + height / 2, { steps: 12 });
  await page.clock.resume();
  await target.click();
  await expect
    .poll(() => page.locator('.page-header, .header-container').textContent())
    .toContain('Night shift');
  await expect.poll(() => page.locator('.mega-menu-dropdown').count()).toBe(0);

  // A wider window has room for everything, wherever the row was.
  await page.setViewportSize({ width: 2600, height: 900 });
  expect(newer.errors).toEqual([]);
});

test('the keyboard jumps to content, header and menu, and follows the bar to its end', async () => {
  const page = await newer.open('/', { as: 'ada' });
  const focused = page.locator(':focus');
  const jump = page.getByRole('navigation', { name: 'Jump to' });
  await jump.waitFor({ state: 'attached' });
  await avatar(page).waitFor();
  await inBar(page, 'News').waitFor();
  // Begins at the first of the jump links each time and goes on by Tab: 0 steps choose the
  // content, 1 the header and 2 the menu.
  const go = async (steps: number) => {
    await page.getByRole('link', { name: 'Skip to the content' }).focus();
    for (let step = 0; step < steps; step++) await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
  };
  await go(0);
  expect(await focused.getAttribute('role')).toBe('main');
  await go(1);
  expect(await focused.evaluate((element) => element.closest('#header') !== null)).toBe(true);
  await go(2);
  expect(await focused.textContent()).toContain('News');

  // Thirty presses at most. The bar has to move along with the focus, as the entry reached last
  // must lie within the window.
  for (let step = 0; step < 30 && !(await focused.textContent())?.includes('Emergencies'); step++)
    await page.keyboard.press('Tab');
  await expect.poll(() => isInWindow(page, ':focus')).toBe(true);

  await page.getByRole('link', { name: 'Skip to the content' }).focus();
  // With the focus on one of its links the list of jumps has to take up visible room, and Escape
  // has to take the focus away altogether.
  expect((await jump.boundingBox())?.width).toBeGreaterThan(300);
  await page.keyboard.press('Escape');
  expect(await focused.count()).toBe(0);
});

test('the way to the header leads past a post that has an element of that name', async () => {
  // The post gets, in every language, a heading with the id `header` and a link in it that could
  // take the focus. Whoever looks for the first element with that id may end up there. The world
  // is shared, so the heading stays in this post.
  const [post] = app.world.posts.values();
  for (const contents of Object.values(post.contents)) {
    contents.content = `<h2 id="header"><a href="/people">A heading</a></h2>${contents.content}`;
  }
  const page = await app.open(`/content/news/article/${post.id}`, { as: 'ada' });
  await page.getByRole('heading', { name: 'A heading' }).waitFor();
  await avatar(page).waitFor();
  await page.getByRole('link', { name: 'Skip to the header' }).press('Enter');
  // In this branch the header's controls lie within `#menu`, and the heading of the article does
  // not, which tells the two apart.
  expect(await page.locator(':focus').evaluate((element) => element.closest('#menu') !== null)).toBe(true);
});

test.each([
  ['today', () => app],
  ['newer', () => newer],
])('in the header of %s nothing covers anything, however small the window is', async (_, get) => {
  const page = await get().open('/', { as: 'erik' });
  // The controls have to be there before anything is measured: a header that is still half empty
  // would pass.
  await page.getByRole('button', { name: 'Create post' }).waitFor();
  await page.getByRole('button', { name: 'Apps' }).waitFor();
  await bell(page).waitFor();
  await avatar(page).waitFor();
  // Asks what lies 2 px inside the left and the right edge of each visible control, at half its
  // height: one from 100 to 140 is asked at 102 and 138. The control, or something within it, has
  // to be hit at both points. Outside the window nothing is found, so a control pushed over the
  // edge counts as covered too. The result names the controls by text or label, which a failed
  // expectation then prints.
  const getCovered = () =>
    page.locator(':is(.page-header, .header-container, #menu) :is(a, button, input)').evaluateAll((all) =>
      all
        .filter((element) => element.checkVisibility({ visibilityProperty: true }))
        .filter((element) => {
          const { left, right, top, height } = element.getBoundingClientRect();
          const isHit = (x: number) => element.contains(document.elementFromPoint(x, top + height / 2));
          return !isHit(left + 2) || !isHit(right - 2);
        })
        .map((element) => element.textContent || element.getAttribute('aria-label')),
    );
  // Fifteen widths, from 320 to 1440 px. Polling gives the header time to arrange itself anew
  // after each change, and the message tells which width failed.
  for (let width = 320; width <= 1440; width += 80) {
    await page.setViewportSize({ width, height: 600 });
    await expect.poll(getCovered, { message: `${width} px` }).toEqual([]);
  }
});

test('what is written in the menu stays text within its entry, and leads nowhere dangerous', async () => {
  // The menu is rewritten below, so this app is not shared with other tests.
  const branch = await startApp({ flags: [...readSettings({}).flags, 'mega_menu'] });
  // Two trials in one title: markup that would run if it were inserted as such, and 200 letters
  // without a space, which no line break can shorten.
  const title = `<img src="x" onerror="window.wasAttacked = true"> ${'W'.repeat(200)}`;
  const { menu, pages } = branch.world;
  // The first entry that holds others gets the title, along with everything directly in it; the
  // last one that holds none becomes the link with a script as its address.
  const folder = menu.find(({ children }) => children?.total);
  const link = menu.findLast(({ children }) => !children?.total);
  for (const entry of [folder, ...(folder?.children?.data ?? [])]) {
    Object.assign(entry?.config ?? {}, { localization: { en_US: { title, description: title } } });
  }
  const address = { pluginID: 'link', targetURL: 'javascript:window.wasAttacked = true' };
  // The plugin is named both by the menu entry and by what it leads to, so both are changed to a
  // link.
  Object.assign(pages.get(link?.installationID ?? '') ?? {}, address);
  Object.assign(link ?? {}, { pluginID: 'link' });
  const page = await branch.open('/', { as: 'ada' });
  const entry = page.locator('.mega-menu-entry > a', { hasText: 'WWW' });
  expect((await entry.boundingBox())?.width).toBeLessThanOrEqual(200);
  await entry.hover();
  await page.locator('.mega-menu-dropdown').waitFor();
  expect(await isInWindow(page, '.mega-menu-dropdown')).toBe(true);
  // Following this link would run the script if its address were taken over as it stands.
  await page.locator('.mega-menu-entry > .link-external').last().press('Enter');
  expect(await wasAttacked(page)).toBe(false);
  await branch.close();
});

test('the header does without what does not come, and says nothing of it', async () => {
  // The answer comes after 60 seconds, while a single wait on the page gives up after 40, so the
  // steps below cannot succeed by waiting for it.
  newer.switches.set({ call: 'GET /api/notifications', answer: 'slow', delay: 60_000 });
  newer.switches.set({ call: 'GET /api/quicklinks/', answer: 'none' });
  newer.switches.set({ call: 'GET /api/launchpad/apps', answer: 'none' });
  const page = await newer.open('/', { as: 'ada' });
  await avatar(page).click();
  await page.getByRole('menuitem', { name: 'Bookmarks' }).click();
  await page.waitForURL('**/bookmarks');
  await inBar(page, 'Life').click();
  await page.waitForURL('**/content/news/**');
  expect(await page.locator('.growl').count()).toBe(0);
  // The app is shared, and the next tests need its usual answers.
  newer.switches.clear();
});

test('the keyboard comes to the menu above the pages before it comes to the first page', async () => {
  const page = await newer.open('/', { as: 'ada' });
  await inBar(page, 'Working here').waitFor();
  // The avatar is the last stop in the header, so a single Tab from here has to arrive in the bar.
  await avatar(page).focus();
  await page.keyboard.press('Tab');
  expect(await page.locator('#mega-menu :focus').count()).toBe(1);
});

test('folders that only hold others open by click and by keyboard, and signing out twice asks once', async () => {
  const flags = ['desktop_header', 'mega_menu', 'mega_menu_folders_not_clickable'];
  const branch = await startApp({ flags: [...readSettings({}).flags, ...flags] });
  const page = await branch.open('/', { as: 'ada' });
  const focused = page.locator(':focus');
  await inBar(page, 'Working here').waitFor();
  // Kept for the comparison below: neither the click nor Enter on such a folder may lead to
  // another address.
  const address = page.url();
  const dropDown = page.locator('.mega-menu-dropdown');
  // The click comes before the pointer has rested.
  await page.locator('.mega-menu-entry', { hasText: 'Working here' }).click();
  await dropDown.waitFor();
  await page.keyboard.press('Escape');
  await dropDown.waitFor({ state: 'detached' });
  await inBar(page, 'Working here').press('Enter');
  await dropDown.waitFor();
  // Tab leads from the folder into what it holds, and Escape has to close it and bring the focus
  // back to the folder.
  await page.keyboard.press('Tab');
  expect(await focused.textContent()).toContain('Working time');
  await page.keyboard.press('Escape');
  expect(await focused.textContent()).toContain('Working here');
  expect([await page.locator('.mega-menu-dropdown').count(), page.url()]).toEqual([0, address]);

  // While the request is held back the client stays signed in and keeps its header, so the second
  // turn finds the same menu to click in.
  const letGo = await holdBack(page, '**/api/sessions/current*', 'DELETE');
  let requests = 0;
  // Requests are counted when the page sends them, so one that is still held back counts already.
  page.on('request', (request) => {
    if (request.method() === 'DELETE') requests += 1;
  });
  for (let turn = 0; turn < 2; turn++) {
    await avatar(page).click();
    await page.getByRole('menuitem', { name: 'Sign out' }).click();
  }
  // Only now, after both turns, may the answer come; the sign-in form follows it.
  letGo();
  await page.getByRole('textbox', { name: 'Password' }).waitFor();
  expect(requests).toBe(1);
  await branch.close();
});
