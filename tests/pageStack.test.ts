/*
 * Checks how pages lie over each other on phones and how desktops keep the reader's place between
 * pages. For phones, getStack reads the client's history from the browser and shows polls it until
 * the whole order fits, so a step is complete when the stack is at rest. For desktops, the tests
 * scroll with the wheel, remember the place, go elsewhere and compare after coming back. All tests
 * share one app, and one of them rewrites two of its pages.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { card, p, section } from '../backend/data/pages/markup';
import { readSettings } from '../backend/settings';
import { findMenuItem } from './harness/findMenuItem';
import { findPerson } from './harness/findPerson';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';
import { whenStill } from './harness/whenStill';

let app: App;
beforeAll(async () => {
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: '-ostrelan_news_feed' }).flags });
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const find = (title: string) => findMenuItem(app.world.menu, title);

/** The pages that lie over each other, the top last; each must be on the screen. */
const getStack = (page: Page) =>
  page.evaluate(() => {
    // During a slide the answer is an empty list, which matches none of the expected stacks, so
    // polling goes on until the move is over. A page that is in the history but no longer in the
    // document shows up as "gone" and fails the comparison.
    const { history, isTransitioning } = window.NavigationMgr;
    return isTransitioning ? [] : history.map(({ id, widget }) => (widget?.isConnected ? id : 'gone'));
  });
const shows = (page: Page, ...ids: string[]) => expect.poll(() => getStack(page)).toEqual(ids);
/**
 * The back button of the last overlay in the document belongs to the page on top; those below have
 * buttons of their own.
 */
const goBack = (page: Page) => page.locator('.overlay .page-header .back').last().click();
const cards = '.page.feed .feed-post[data-post-id]';

test('on phones, the main page stays as it was left below the same page that opens above it', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await page.locator(cards).first().waitFor();
  // Later a second feed lies above this one. The first in the document remains the one at the
  // bottom, whose position is compared at the end.
  const feed = page.locator('.page.feed .scrolling').first();
  await feed.evaluate((element) => element.scrollTo(0, 700));
  await page.locator(`${cards} .headline-text`).nth(2).click();
  await shows(page, 'feed', 'post');
  // Without the option, the client could go down to the feed that is already there; forced, it
  // opens a second one over the post.
  await goTo(page, `/content/news/${app.world.newsPages[0].id}`, { forceOverlay: true });
  await shows(page, 'feed', 'post', 'feed');
  await goBack(page);
  await goBack(page);
  await shows(page, 'feed');
  expect(await feed.evaluate(({ scrollTop }) => scrollTop)).toBe(700);

  // The two addresses lead to the same kind of page in different ways: this one replaces the whole
  // stack, while the shorter one below opens over what is there.
  await goTo(page, '/bookmarks/page');
  await shows(page, 'bookmarks');
  await goTo(page, '/bookmarks');
  await shows(page, 'bookmarks', 'bookmarks');
  await goBack(page);
  await shows(page, 'bookmarks');
});

test('on phones, what is asked for while a page slides opens afterwards, once', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await page.locator(cards).first().waitFor();
  // The titles are used to tell the two posts apart on the screen, so posts without an English one
  // are left out.
  const [first, second] = [...app.world.posts.values()].filter(({ contents }) => contents.en_US?.title);
  /** Opens a page, or closes the one on top without an address, and asks for others while it moves. */
  const move = (opened: string, ...others: string[]) =>
    page.evaluate(
      async ([path, ...next]) => {
        const { NavigationMgr } = window;
        if (path) NavigationMgr.goTo(path);
        else NavigationMgr.hideTopMostOverlay();
        // Waits frame by frame until the slide has begun. Asked for earlier, the next page would
        // not test what happens in the middle of a move.
        while (!NavigationMgr.isTransitioning) await new Promise(requestAnimationFrame);
        for (const asked of next) NavigationMgr.goTo(asked);
      },
      [opened, ...others],
    );
  const post = page.locator('.page.post');
  await move('/settings/language', `/content/news/post/${first.id}`);
  await shows(page, 'feed', 'settings-language', 'post');
  await post
    .getByText(first.contents.en_US?.title ?? '')
    .first()
    .waitFor();
  // Closes the first post and asks for the second meanwhile. The stack looks the same before and
  // after, so only the title proves that the page was exchanged.
  await move('', `/content/news/post/${second.id}`);
  await shows(page, 'feed', 'settings-language', 'post');
  await post
    .getByText(second.contents.en_US?.title ?? '')
    .first()
    .waitFor();
  await goBack(page);
  await goBack(page);
  await shows(page, 'feed');
  await move('/settings/language', '/settings/language');
  // The stack is already right before a second copy could open, so the check waits long enough for
  // one to appear.
  await page.waitForTimeout(1000);
  await shows(page, 'feed', 'settings-language');
});

test('on phones, "Write to …" leaves no page over the chat, also when it is reached through a channel', async () => {
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  const [channelID] = app.world.channels.keys();
  const colleague = findPerson(app.world, 'erik');
  // The channel comes first, so that two pages, the archive and the profile, lie under the button
  // and both have to go.
  await goTo(page, `/content/news/channel/${channelID}/posts/0`);
  await shows(page, 'feed', 'archive');
  await goTo(page, `/profile/${colleague.id}`);
  await page.getByText(`Write to ${colleague.firstName}`).click();
  await page.locator('.overlay').getByRole('textbox').waitFor();
  expect((await getStack(page)).filter((id) => ['archive', 'profile'].includes(id))).toEqual([]);
});

test('on phones, the search on a page stays there while others open above it, and its cross ends it', async () => {
  const write = (title: string, content: string) => {
    const { id, installationID = '' } = find(title);
    const record = app.world.pages.get(installationID);
    // Replaces the content in the shared world for the rest of the file. A menu entry without a
    // stored page is left as it is.
    if (record) record.contents = { en_US: { title, content: section('100', card('', p(content))) } };
    return `/content/page/${id}`;
  };
  const [canteen, travel] = [write('Canteen', 'Soup and bread'), write('Travel', 'Soup on trains')];
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await goTo(page, travel);
  await shows(page, 'feed', 'staticPage');
  await goTo(page, `${canteen}?search=soup`);
  const bar = page.locator('.on-page-search');
  await bar.getByRole('button', { name: 'Show' }).click();
  await goTo(page, '/profile');
  await shows(page, 'feed', 'staticPage', 'staticPage', 'profile');
  // "Soup" stands once in each of the two pages, but just one mark is expected: the search belongs
  // to the upper page and must not mark the one below. Both are counted while the profile covers
  // them.
  expect([await bar.count(), await page.locator('mark').count()]).toEqual([1, 1]);
  await goBack(page);
  await bar.getByRole('button').last().click();
  await expect.poll(() => page.locator('.on-page-search, mark').count()).toBe(0);
});

test('on desktops, a step back leads to the reader’s place of every page', async () => {
  const [channelID] = app.world.channels.keys();
  const [postID, nextID] = app.world.posts.keys();
  const page = await app.open('/settings/language', { as: 'ada' });
  const getPlace = () => page.evaluate(() => Math.round(window.scrollY));
  const open = async (path: string) => {
    await goTo(page, path);
    // Waits for the client's own idea of its address, which must equal the path to the letter.
    await page.waitForFunction((address) => window.NavigationMgr.pageURL === address, path);
  };
  for (const path of [
    `/content/network/${find('Who’s who').id}`,
    '/search/a',
    `/content/news/post/${postID}`,
    `/content/news/channel/${channelID}/posts/0`,
  ]) {
    await open(path);
    // The wheel acts on what is under the pointer, so the pointer has to be over the page first.
    await page.mouse.move(700, 500);
    // Every poll turns the wheel once more. With full steps of 300 the third gives 900 and ends
    // the poll; a page too short for that fails here.
    const scroll = () => page.mouse.wheel(0, 300).then(getPlace);
    await expect.poll(scroll).toBeGreaterThan(700);
    // The page may still be moving when the poll ends, so the place is taken once it has come to
    // rest.
    const place = await whenStill(getPlace);
    await open('/settings/language');
    expect(await getPlace()).toBe(0);
    await page.goBack();
    // The content has to load before the page is long enough for the old place, hence the poll.
    await expect.poll(getPlace).toBe(place);
  }
  // One page shows all posts, each under its own address.
  await open(`/content/news/post/${postID}`);
  // The wait inside open is the check: the address must follow although the same page stays in
  // use.
  await open(`/content/news/post/${nextID}`);
});

test('on desktops, the dialog for groups leaves the address and the reader’s place to the page below', async () => {
  const [postID] = app.world.posts.keys();
  const path = `/content/news/post/${postID}`;
  const page = await app.open(path, { as: 'ada' });
  await page.getByPlaceholder('Write a comment').waitFor();
  await goTo(page, '/settings/groups?from=mail');
  await page.getByRole('dialog').waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // The dialog had its own address with a query. Once it is closed, the path must be that of the
  // post again.
  await expect.poll(() => new URL(page.url()).pathname).toBe(path);
  const getPlace = () => page.evaluate(() => Math.round(window.scrollY));
  await page.mouse.move(700, 500);
  await expect.poll(() => page.mouse.wheel(0, 300).then(getPlace)).toBeGreaterThan(500);
  const place = await whenStill(getPlace);
  await goTo(page, '/settings/language');
  await expect.poll(getPlace).toBe(0);
  // The step back has to find the post and not the closed dialog, and at the place reached after
  // closing it.
  await page.goBack();
  await expect.poll(getPlace).toBe(place);
});

test('on desktops, a page opened by its address begins at its top, and a reload stays at the reader’s place', async () => {
  const [first, second] = [...app.world.posts.keys()].map((id) => `/content/news/post/${id}`);
  const page = await app.open(first, { as: 'ada' });
  const getPlace = () => page.evaluate(() => Math.round(window.scrollY));
  const isShown = () => page.getByPlaceholder('Write a comment').waitFor();
  await isShown();
  await page.mouse.move(700, 500);
  await expect.poll(() => page.mouse.wheel(0, 300).then(getPlace)).toBeGreaterThan(500);
  const place = await whenStill(getPlace);
  await page.reload();
  await expect.poll(getPlace).toBe(place);
  await page.goto(app.address + second);
  await isShown();
  // At the start the place is 0 anyway. The pause gives a late jump to the previous post's place
  // time to show itself.
  await page.waitForTimeout(500);
  expect(await getPlace()).toBe(0);
});
