/*
 * Drives the app in a browser and checks what a reader finds on stepping back, on visiting again,
 * or when an answer comes in late. The first group runs once for each kind of page, the second on
 * an app started without flags. The tests of a group share one `app`, started before them and
 * closed after them, so a discussion that one test adds to its world is still there for the next;
 * only the switches are cleared in between. Short fixed pauses give late changes time to show
 * before a last check.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, onTestFinished, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { letDiscuss } from './harness/comments';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';
import { whenStill } from './harness/whenStill';

/** Companies have the classic pages or, by this flag, the routed ones. */
const pages = { classic: '', routed: 'ostrelan_client_pages_rework' };

/**
 * Undefined until the first start has succeeded, hence the `app?.close()` below. Tests have to
 * read it while they run, not while their group is being collected.
 */
let app: App;
afterEach(() => app.switches.clear());

/**
 * Takes the first match in the order of the map and throws if there is none, so callers need no
 * check of their own. The parameter has the type that `get` returns, which includes undefined;
 * that is why a caller writes `post?.translation`.
 */
const findPost = (isWanted: (post: ReturnType<App['world']['posts']['get']>) => unknown) => {
  const post = [...app.world.posts.values()].find(isWanted);
  if (!post) throw new Error('There is no such post');
  return post;
};

/**
 * The filter accepts any part of the text, so the full stop matters: 'Comment 4' would also match
 * 'Comment 40.'.
 */
const comment = (page: Page, text: string) => page.locator('.comment').filter({ hasText: text }).first();

describe.each(['classic', 'routed'] as const)('on %s pages', (kind) => {
  beforeAll(async () => {
    app = await startApp({ flags: readSettings({ DEMO_FLAGS: pages[kind] }).flags });
  });
  afterAll(() => app?.close());

  test('who steps back to a discussion finds it as far as it was read, and a new visit begins with the newest', async () => {
    const url = letDiscuss(app.world, ...Array.from({ length: 40 }, (_, index) => `Comment ${index + 1}.`));
    const page = await app.open(url, { as: 'ada' });
    const count = () => page.locator('.comment').count();
    let loaded = 5;
    // Each round waits until there are more comments than before, at first more than 5, and then
    // takes the new number. Without that wait the second click could come too early, and `loaded`
    // would be too low for the comparison after the return.
    for (const _ of ['once', 'twice']) {
      await page.getByRole('button', { name: 'Show older comments' }).click();
      await expect.poll(count).toBeGreaterThan(loaded);
      loaded = await count();
    }
    const read = comment(page, 'Comment 29.');
    await read.scrollIntoViewIfNeeded();
    // Rounded, so that a fraction of a pixel does not count as a move; -1 stands for a comment
    // without a box, as when it is not visible.
    const getPlace = async () => Math.round((await read.boundingBox())?.y ?? -1);
    const place = await whenStill(getPlace);
    await read.getByRole('link').last().click();
    // The author's page lists the same comment.
    await page.waitForURL('**/profile/**');
    await page.getByRole('heading', { name: 'Erik Sandberg' }).first().waitFor();
    await page.goBack();
    await expect.poll(count).toBe(loaded);
    await expect.poll(getPlace).toBe(place);

    await goTo(page, '/settings/language');
    // Unless the old list is gone first, its comments could be taken for those of the new visit.
    await read.waitFor({ state: 'detached' });
    await goTo(page, url);
    await comment(page, 'Comment 40.').waitFor();
    // A list that is restored late could show 5 comments at first and grow afterwards, so the
    // count is taken after a pause.
    await page.waitForTimeout(500);
    expect(await count()).toBe(5);
  });

  test('who steps back to a linked comment finds it with all around it, as far as that was read', async () => {
    const url = letDiscuss(app.world, ...Array.from({ length: 250 }, (_, index) => `Comment ${index + 1}.`));
    // The test before writes only 40 comments, so it adds no second 'Comment 170.' to this world.
    // Of the 250 here, 169 are older and 80 newer than the linked one.
    const [linked] = [...app.world.comments.values()].filter(({ text }) => text === 'Comment 170.');
    const page = await app.open(`${url}/comments/${linked.id}`, { as: 'ada' });
    const read = () => page.locator('.comment-content').allTextContents();
    await comment(page, 'Comment 170.').waitFor();
    const { length } = await read();
    await page.getByRole('button', { name: 'Show older comments' }).click();
    await expect.poll(read).not.toHaveLength(length);
    const before = await read();
    await goTo(page, '/settings/language');
    await comment(page, 'Comment 170.').waitFor({ state: 'detached' });
    await page.goBack();
    await expect.poll(read).toEqual(before);
  });

  test('an answer that was begun is in sight on the next visit, and leaves the focus alone', async () => {
    const url = letDiscuss(app.world, 'First', 'Second');
    const page = await app.open(url, { as: 'ada' });
    await comment(page, 'First').getByRole('button', { name: 'Reply' }).click();
    await page.keyboard.type('Half an answer');
    await goTo(page, '/settings/language');
    await comment(page, 'First').waitFor({ state: 'detached' });
    await goTo(page, url);
    // Reply is not pressed on this visit, so the page itself must have opened the field. The focus
    // is looked at only once the text is back.
    const field = page.getByRole('textbox', { name: 'Write a reply ...' });
    await expect.poll(() => field.inputValue()).toBe('Half an answer');
    expect(await field.evaluate((element) => element === document.activeElement)).toBe(false);
  });

  test('a translated post stays translated when it is bookmarked, and its button says so', async () => {
    const { id } = findPost((post) => post?.translation);
    const page = await app.open(`/content/news/post/${id}`, { as: 'ada' });
    const title = page.locator('.feed-post-detail .news-feed-post-headline');
    const original = await title.textContent();
    await page.getByRole('button', { name: 'Translate', exact: true }).click();
    await expect.poll(() => title.textContent()).not.toBe(original);
    const translated = await title.textContent();
    // The waiting starts before the click, or a quick answer could be missed. The `$` leaves out
    // longer addresses that go on after the id.
    const answer = page.waitForResponse(new RegExp(`/api/posts/${id}$`));
    await page.locator('.feed-post-detail').getByRole('switch', { name: 'Bookmark' }).click();
    await answer;
    await page.waitForTimeout(300);
    expect(await title.textContent()).toBe(translated);
    await page.getByRole('button', { name: 'Show original' }).click();
    await expect.poll(() => title.textContent()).toBe(original);
    await page.getByRole('button', { name: 'Translate', exact: true }).waitFor();
  });
});

describe('on all pages', () => {
  beforeAll(async () => {
    app = await startApp();
  });
  afterAll(() => app?.close());

  test('who steps back to the results of a search finds as many as there were', async () => {
    const page = await app.open('/search/a', { as: 'ada' });
    const people = page.getByRole('region', { name: 'People' });
    const results = people.locator('.search-result-item');
    for (const loaded of [21, 31]) {
      await people.getByRole('button', { name: 'Show more' }).click();
      await expect.poll(() => results.count()).toBe(loaded);
    }
    // Counting starts at 0, so this is the 26th result, which the first click with its 21 had not
    // yet brought.
    await results.nth(25).click();
    await results.first().waitFor({ state: 'detached' });
    await page.goBack();
    await expect.poll(() => results.count()).toBe(31);
  });

  test('a tab of results keeps what was loaded, and is there for who steps back; another search begins anew', async () => {
    const flags = readSettings({ DEMO_FLAGS: 'search_results_content_tabs_view' }).flags;
    const tabbed = await startApp({ flags });
    onTestFinished(() => tabbed.close());
    const page = await tabbed.open('/search/a', { as: 'ada' });
    const results = page.locator('.search-result-item');
    const openTab = (name: string) => page.getByRole('button', { name: new RegExp(`^${name} `) }).click();
    // Polling stops at the first moment the number is right. The second look half a second later
    // catches a list that goes on growing or is reset.
    const expectStill = async (count: number) => {
      await expect.poll(() => results.count()).toBe(count);
      await page.waitForTimeout(500);
      expect(await results.count()).toBe(count);
    };
    await openTab('People');
    await page.getByRole('button', { name: 'Show more' }).click();
    await expectStill(62);
    await openTab('All');
    await openTab('People');
    await expectStill(62);
    await results.nth(50).click();
    await results.first().waitFor({ state: 'detached' });
    await page.goBack();
    await expectStill(62);
    await page.locator('.search-row input').fill('e');
    await page.keyboard.press('Enter');
    await expectStill(31);
  });

  test('a like that is given while the news are on their way stays', async () => {
    const page = await app.open('/', { as: 'ada' });
    const post = page.locator('.news-feed-post[data-post-id]').first();
    const like = post.getByRole('switch', { name: 'Like' });
    await like.waitFor();
    // The server has answered already when the like comes.
    let release = () => {};
    // The executor runs at once, so `release` is already the real resolve when the first request
    // is held.
    const released = new Promise<void>((resolve) => {
      release = resolve;
    });
    // Registered once the first news are shown, so only the refresh is held. Its answer is fetched
    // at once but handed over after `release`, when the like has been given.
    await page.route(/newsfeed|\/posts\?/, async (route) => {
      const response = await route.fetch();
      await released;
      await route.fulfill({ response });
    });
    const asked = page.waitForRequest(/newsfeed|\/posts\?/);
    await page.evaluate(() => window.NavigationMgr.refreshTopMostPage('feed'));
    await asked;
    await like.click();
    await expect.poll(() => like.getAttribute('aria-checked')).toBe('true');
    const answered = page.waitForResponse(/newsfeed|\/posts\?/);
    release();
    await answered;
    // The held news have reached the page by now; the pause lets it draw them, which is when the
    // like could be lost.
    await page.waitForTimeout(300);
    expect(await like.getAttribute('aria-checked')).toBe('true');
  });
});
