/*
 * Searches as ada in the flyout, on the results page and on phones, and compares what these views
 * show. Two apps run side by side: one with its usual flags, and one with further flags for tabs,
 * sorting and the desktop header. The small locator helpers find the same parts in both. Switches
 * make the search fail or answer slowly and are cleared after each test, but changes to the world
 * stay, such as the new title and the added colleague.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { addHostileColleague, wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';

/** The branch as it is, and one whose results have tabs and can be sorted. */
let app: App;
let tabbed: App;
beforeAll(async () => {
  app = await startApp();
  const flags = ['search_results_content_tabs_view', 'search_results_sorting', 'desktop_header'];
  // The list adds to the flags that readSettings returns for empty settings, rather than replacing
  // them.
  tabbed = await startApp({ flags: [...readSettings({}).flags, ...flags] });
});
afterEach(() => app.switches.clear());
// Either app may be undefined if a start failed, and the one that did start must still be closed.
afterAll(async () => {
  await app?.close();
  await tabbed?.close();
});

const field = (page: Page) => page.getByRole('searchbox', { name: 'Search Kesmo One' }).first();
const flyout = (page: Page) => page.locator('.search-results-main-container');
const pageOf = (page: Page) => page.locator('.page.search-results');
const titles = '.search-result-item a:first-child';
/**
 * A section has the role of a region only if it has an accessible name, so this relies on its
 * label as well.
 */
const section = (page: Page, name: string) => page.getByRole('region', { name });

test('a term finds the same in the flyout, on the page and after a reload, whatever characters it has', async () => {
  const [post] = app.world.posts.values();
  const { en_US: text } = post.contents;
  // The title is stored as HTML, so "R&amp;D" reads "R&D" on screen. The terms below are typed the
  // way a reader sees them.
  const title = 'R&amp;D with C&lt;D, 50% a/b, photo-view and an overlay';
  post.contents = { ...post.contents, en_US: { ...text, title } };
  const page = await app.open('/', { as: 'ada' });
  // These terms contain characters with a meaning in HTML or in addresses, and words that also
  // occur in the client's own addresses and class names.
  for (const term of ['R&D', 'C<D', '50%', 'a/b', 'photo-view', 'overlay']) {
    await field(page).fill('');
    await field(page).click();
    await field(page).fill(term);
    const entry = { hasText: 'R&D with C<D, 50% a/b, photo-view and an overlay' };
    await flyout(page).locator(titles, entry).waitFor();
    // The titles have to be read before Enter leads on to the page.
    const found = await flyout(page).locator(titles).allTextContents();
    await field(page).press('Enter');
    await pageOf(page)
      .getByRole('heading', { name: `for ${term}`, exact: false })
      .waitFor();
    await pageOf(page).locator(titles, entry).waitFor();
    // The page may list more than the flyout. With 3 entries in the flyout, the first 3 on the
    // page must be the same, in the same order.
    expect((await pageOf(page).locator(titles).allTextContents()).slice(0, found.length)).toEqual(found);
    // After a reload, the typed text is gone from memory, so the page has to find its term again
    // by other means.
    await page.reload();
    await pageOf(page).locator(titles, entry).waitFor();
  }
  expect(app.errors).toEqual([]);
});

test('what is searched for, and what is found, shows as text and runs nothing', async () => {
  addHostileColleague(app.world);
  // The image can't load, so its onerror would run as soon as the text was inserted as HTML.
  const attack = '<img src=x onerror="window.wasAttacked=true">';
  const page = await app.open(`/search/${encodeURIComponent(attack.replaceAll('<', '&lt;'))}`, { as: 'ada' });
  await pageOf(page).getByText('There is nothing for').waitFor();
  // textContent returns what the reader sees. The term must still read "&lt;", neither decoded to
  // "<" nor turned into an element.
  expect(await pageOf(page).textContent()).toContain('&lt;img src=x');
  for (const term of ['tables', 'headline']) {
    await field(page).fill(term);
    await field(page).press('Enter');
    await pageOf(page)
      .getByRole('heading', { name: `for ${term}` })
      .waitFor();
  }
  expect(await wasAttacked(page)).toBe(false);
});

test('each section brings its next entries on its own, and again after a failure', async () => {
  const page = await app.open('/search/a', { as: 'ada' });
  const people = section(page, 'People');
  const content = section(page, 'Content');
  const count = (place: typeof people) => place.locator('.search-result-item').count();
  await people.waitFor();
  // One entry above a round number in both sections; the next step for people adds ten, from 11 to
  // 21.
  expect([await count(people), await count(content)]).toEqual([11, 31]);

  // Only one call fails, so the same button works on the second attempt.
  app.switches.set({ call: 'POST /api/search', answer: 'overloaded', times: 1 });
  await people.getByRole('button', { name: 'Show more' }).click();
  await people.getByRole('alert').waitFor();
  // With slow answers, the second button is clicked while the first request is probably still
  // under way. Both sections must then get their own entries.
  app.switches.set({ call: 'POST /api/search', answer: 'slow', delay: 300 });
  await people.getByRole('button', { name: 'Show more' }).click();
  await content.getByRole('button', { name: 'Show more' }).click();
  await expect.poll(() => count(people)).toBe(21);
  await expect.poll(() => count(content)).toBeGreaterThan(31);
  // The message of the failed attempt has to go once the entries are there.
  expect(await people.getByRole('alert').count()).toBe(0);
});

test('tabs keep the order and the term of their results while people type something else', async () => {
  const page = await tabbed.open('/search/', { as: 'ada' });
  const results = pageOf(page);
  const own = results.getByRole('searchbox');
  // The datetime values are sorted as text, which matches the order in time as long as they share
  // one ISO format.
  const days = () =>
    results.locator('time').evaluateAll((all) => all.map((time) => time.getAttribute('datetime')));
  await own.fill('the');
  await own.press('Enter');
  await results.getByRole('button', { name: 'News' }).click();
  await results.getByRole('combobox').press('ArrowDown');
  await page.getByRole('option', { name: 'Newest first' }).click();
  await expect.poll(async () => (await days()).join()).toBe((await days()).toSorted().toReversed().join());
  const [newest] = await days();

  // This is typed without Enter, so "Show more" must go on with "the". A search for "xyzzy" would
  // find nothing to add.
  await own.fill('xyzzy');
  await results.getByRole('button', { name: 'Show more' }).click();
  await expect.poll(async () => (await days()).length).toBeGreaterThan(31);
  // The order must also hold where the added entries join the earlier ones.
  expect(await days()).toEqual((await days()).toSorted().toReversed());

  await results.getByRole('button', { name: 'Apps' }).click();
  await results.getByRole('button', { name: 'News' }).click();
  await results.locator('.select-label', { hasText: 'Newest first' }).waitFor();
  // Going to another tab and back must keep both the sorting and the results of the old term,
  // although the field says something else.
  expect((await days())[0]).toBe(newest);
  await own.press('Enter');
  await results.getByText('There is nothing for “xyzzy”').waitFor();
  expect(tabbed.errors).toEqual([]);
});

test('phones keep the results while people type slowly answered words, open one and come back', async () => {
  // A key follows every 350 ms and an answer takes 800, so about two more letters are typed before
  // the results for a word arrive.
  app.switches.set({ call: 'POST /api/search', answer: 'slow', delay: 800 });
  const page = await app.open('/search-mobile', { as: 'ada', size: 'phone' });
  const search = page.locator('.search-page-mobile');
  await field(page).pressSequentially('half-year fig', { delay: 350 });
  const entry = search.getByRole('link', { name: 'Half-year figures' });
  await entry.click();
  const post = page.locator('.overlay', { hasText: '18,400 units' }).last();
  // The post has to be loaded before the way back is taken.
  await post.getByRole('button', { name: 'Like' }).first().waitFor();
  await post.getByRole('button', { name: 'Back' }).click();
  // A trial click checks that the link is visible and not covered, without opening it again.
  await entry.click({ trial: true });
  expect(await page.locator('.growl').count()).toBe(0);
  expect(await field(page).inputValue()).toBe('half-year fig');
});

test('phones open the search from the menu by keyboard, and closed it stays closed', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await page.getByRole('button', { name: 'Navigation' }).click();
  const opener = page.locator('#sidebar').getByRole('searchbox');
  await opener.focus();
  await page.keyboard.press('Tab');
  // Passing through the field with Tab must not open the search; it takes Enter.
  expect(await page.locator('.overlay').count()).toBe(0);
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await expect.poll(() => page.locator(':focus').getAttribute('id')).toBe('app-search-input');
  // Cancel is pressed only after the overlay has finished opening, so closing doesn't meet a
  // half-open state.
  await page.locator('.after-show-overlay').waitFor();
  await page.getByRole('button', { name: 'Cancel' }).press('Enter');
  await expect.poll(() => page.locator('.overlay').count()).toBe(0);
  await expect.poll(() => opener.evaluate((element) => element === document.activeElement)).toBe(true);
  // Focus is back on the field that opens the search. The pause gives the overlay time to
  // reappear, in case the returned focus opens it again.
  await page.waitForTimeout(400);
  expect(await page.locator('.overlay').count()).toBe(0);
});
