/*
 * Tries the news feed and its posts at phone and desktop size: scrolling, refreshing, opening a
 * post and returning, likes, and what people see when something fails. The tests work on both
 * ends, with a browser page on one side and the server's data in `app.world` on the other, and
 * `app.switches` makes chosen requests fail. Since all of them share that world, a test that adds,
 * breaks or removes posts registers its repair with `onTestFinished`. Most begin with
 * `openLatest`, and `scrollTo` gathers which post was seen at which place.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, onTestFinished, test } from 'vitest';
import { countUnread } from '../backend/data/feed';
import { findPerson } from './harness/findPerson';
import { goTo } from './harness/goTo';
import { addHostileColleague, wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';
import { whenStill } from './harness/whenStill';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
// Runs after failed tests as well, so no test starts with the broken answers of the one before.
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

/**
 * The id is part of the selector, so a card that could not draw its post does not count as one.
 */
const card = '.page.feed .news-feed-post[data-post-id]';

/** The posts on the page by their place in the feed. */
const readPosts = (page: Page) =>
  page
    .locator(card)
    .evaluateAll((cards) =>
      cards.map(({ dataset }) => [Number(dataset.postIdx), dataset.postId ?? ''] as const),
    );

/** Scrolls down until the post at that place has been on the page; returns all that were. */
async function scrollTo(page: Page, place: number): Promise<Map<number, string>> {
  // Lives outside the poll, so posts that leave the page while it scrolls on still count as seen.
  const seen = new Map<number, string>();
  // A poll gives up after one second by default, which is too short for a long way down.
  await expect
    .poll(
      async () => {
        for (const [index, id] of await readPosts(page)) {
          // A place seen before has to show the same post again. For a new place the id is
          // compared with itself and passes.
          expect(seen.get(index) ?? id).toBe(id);
          seen.set(index, id);
        }
        // Bringing the last card into view is what makes the feed load and draw the next ones.
        await page.locator(card).last().scrollIntoViewIfNeeded();
        return seen.has(place);
      },
      { timeout: 30_000, interval: 50 },
    )
    .toBe(true);
  return seen;
}

async function leaveTab(page: Page, milliseconds: number): Promise<void> {
  const show = (state: DocumentVisibilityState) =>
    page.evaluate((value) => {
      // The browser's own value cannot be set, so a property on the document covers it. It has to
      // be configurable, or the second call, which turns "hidden" into "visible", would throw.
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await show('hidden');
  await page.waitForTimeout(milliseconds);
  await show('visible');
}

/**
 * Phones have a button on the page for this, while desktops use the browser's history.
 */
const goBack = (page: Page, size: string) =>
  size === 'phone' ? page.getByRole('button', { name: 'Back' }).click() : page.goBack();

async function openLatest(size: 'phone' | 'desktop'): Promise<Page> {
  const page = await app.open('/', { as: 'ada', size });
  await page.getByRole('button', { name: 'Latest' }).click();
  // Places count from 0, so this waits for the fourth post.
  await page.locator(`${card}[data-post-idx="3"]`).waitFor();
  return page;
}

describe.each(['phone', 'desktop'] as const)('at %s size', (size) => {
  test('the feed shows every post once, also to a reader who was away for a moment', async () => {
    const page = await openLatest(size);
    const seen = await scrollTo(page, 30);
    // Listens before the tab is left, as the answer may come while `leaveTab` is still running. An
    // offset of 0 means that the feed was asked for from its top again.
    const refreshed = page.waitForResponse(/newsfeed.*offset=0/);
    await leaveTab(page, 3000);
    await refreshed;
    const { size: total } = app.world.posts;
    // The page is already far down, so this round may not pass the first places again; both rounds
    // are put together.
    for (const [index, id] of await scrollTo(page, total - 1)) seen.set(index, id);
    // With 12 posts the places have to be 0 to 11 without a gap. The sort compares numbers, for
    // the default one would put 10 before 2.
    expect([...seen.keys()].sort((a, b) => a - b)).toEqual([...Array(total).keys()]);
    // As many different posts as places means that none came twice.
    expect(new Set(seen.values())).toEqual(new Set(app.world.posts.keys()));
  });

  test('a post that came after the menu is read once the feed shows it', async () => {
    const { world } = app;
    const ada = findPerson(world, 'ada');
    // Asks the server's data and not the page, so it tells whether the reading has arrived there.
    const countNews = () => countUnread(world, ada, world.newsPages[0].channelIDs);
    const page = await openLatest(size);
    await expect.poll(countNews).toBe(0);
    const [post] = world.posts.values();
    const newest = { ...post, id: 'new', published: new Date().toISOString() };
    // A map keeps the order of insertion, and `set` would add the post at the end; only a new map
    // can have it first.
    world.posts = new Map([['new', newest], ...world.posts]);
    // Looks up `world.posts` when it runs, and so deletes from the map that was put in place
    // above.
    onTestFinished(() => void world.posts.delete('new'));
    expect(countNews()).toBe(1);
    await leaveTab(page, 3000);
    await page.locator('[data-post-id="new"]').waitFor();
    await expect.poll(countNews).toBe(0);
  });

  test('a headline opens its post once, and a step back returns to the same place', async () => {
    const page = await openLatest(size);
    await scrollTo(page, 30);
    await page.waitForTimeout(500);
    const article = page.locator(`${card}.news-feed-post-type-articles`).nth(3);
    // Found by its id from here on, since "the fourth article" may be another card once the feed
    // has drawn other posts.
    const headline = page.locator(`[data-post-id="${await article.getAttribute('data-post-id')}"] h2 a`);
    await headline.scrollIntoViewIfNeeded();
    // Rounded, so that fractions of a pixel do not matter; -1 stands for a headline that is not on
    // the page.
    const place = () => headline.boundingBox().then((box) => Math.round(box?.y ?? -1));
    const before = await whenStill(place);
    const title = (await headline.textContent()) ?? '';
    await headline.click();
    await page.locator('.feed-post-detail').getByText(title).first().waitFor();
    // The post has to be gone before the place is compared, and the headline must be back at the
    // same height in the window.
    const returns = async () => {
      await goBack(page, size);
      await page.locator('.feed-post-detail').waitFor({ state: 'detached' });
      await expect.poll(place).toBe(before);
    };
    await returns();
    // The step forward through the browser's history is tried on desktops only.
    if (size === 'phone') return;
    await page.goForward();
    await page.locator('.feed-post-detail').waitFor();
    await returns();
  });

  test('text on a card can be marked; a click on it opens the post', async () => {
    const page = await openLatest(size);
    const teaser = page.locator(`${card} .news-feed-post-teaser`).first();
    await teaser.scrollIntoViewIfNeeded();
    const { x, y } = (await teaser.boundingBox()) ?? { x: 0, y: 0 };
    await page.mouse.move(x + 20, y + 10);
    await page.mouse.down();
    // Moving with the button held marks text. The steps send several movements, as a hand would,
    // and not a single jump.
    await page.mouse.move(x + 150, y + 10, { steps: 3 });
    await page.mouse.up();
    // Gives a post that opens by mistake the time to appear, without which the count of 0 below
    // would prove little.
    await page.waitForTimeout(300);
    expect(await page.evaluate(() => String(window.getSelection()))).not.toBe('');
    expect(await page.locator('.feed-post-page').count()).toBe(0);
    // Lies beyond the marked stretch, which ends at x + 150, and is a plain click without
    // movement.
    await page.mouse.click(x + 250, y + 10);
    await page.locator('.feed-post-detail').waitFor();
  });

  test('a like in the post shows in the feed; one that fails changes nothing', async () => {
    const page = await openLatest(size);
    const first = page.locator(card).first();
    const count = async () => Number.parseInt((await first.locator('.likes').textContent()) ?? '', 10);
    const before = await count();
    await first.locator('h2 a').click();
    const like = page.locator('.feed-post-detail').getByRole('switch', { name: 'Like' });
    await like.click();
    // The like has to be in place before the way back, so that the feed is compared with a
    // finished change.
    await page.locator('.feed-post-detail .action-like[aria-checked="true"]').waitFor();
    await goBack(page, size);
    await expect.poll(count).toBe(before + 1);

    // Names no call, unlike the other switches here, so it is not tied to the request for likes.
    app.switches.set({ answer: 'none' });
    const likeInFeed = first.getByRole('switch', { name: 'Like' });
    await likeInFeed.click();
    await page.locator('.growl, .toast').first().waitFor();
    // Once the message is out, number and switch must agree on the earlier state: with 4 likes at
    // the start, that is 5 and "true".
    expect([await count(), await likeInFeed.getAttribute('aria-checked')]).toEqual([before + 1, 'true']);
    app.switches.clear();
    // Shows that the switch still works after the failure, and also takes the like back for the
    // tests that follow.
    await likeInFeed.click();
    await expect.poll(count).toBe(before);
  });

  test('a colleague whose name is markup runs nothing', async () => {
    const id = addHostileColleague(app.world);
    onTestFinished(() => void app.world.posts.delete(id));
    const page = await openLatest(size);
    // The word can only be read on the page if the markup was drawn as text; as an element it
    // would be an attribute nobody sees.
    await page.getByText('onerror').first().waitFor();
    await page.locator(`[data-post-id="${id}"] h2 a`).click();
    await page.locator('.feed-post-detail').getByText('onerror').first().waitFor();
    expect(await wasAttacked(page)).toBe(false);
  });

  test('a card that fails leaves the rest of the page in place, and is drawn once its post is mended', async () => {
    const { posts } = app.world;
    const [id, post] = [...posts][1];
    // Setting a key that exists keeps its place in the map, so breaking and mending the post do
    // not change the order.
    onTestFinished(() => void posts.set(id, post));
    // No component can draw an object.
    posts.set(id, { ...post, contents: { en_US: { title: {} as string } } });
    const page = await openLatest(size);
    const failed = page.locator('.page.feed .blank-slate');
    // The post is still broken, so another try must end in the same single note and not in a
    // second one or an empty page.
    await failed.getByRole('button', { name: 'Try again' }).click();
    expect(await failed.count()).toBe(1);
    // Place 1 belongs to the broken post, and its neighbours keep their numbers.
    expect((await readPosts(page)).map(([place]) => place)).toEqual(expect.arrayContaining([0, 2, 3]));

    posts.set(id, post);
    await page.evaluate(() => window.NavigationMgr.getPage()?.refresh?.());
    await page.locator(`${card}[data-post-id="${id}"]`).waitFor();
    expect(await failed.count()).toBe(0);
  });

  test('a feed and a post that could not be loaded come with another try', async () => {
    const again = (page: Page) => page.getByRole('button', { name: 'Try again' });
    const [newsPage] = app.world.newsPages;
    // Set before the page opens, so that the very first load of the feed fails.
    app.switches.set({ call: `GET /api/menu/${newsPage.id}/newsfeed`, answer: 'overloaded' });
    const page = await app.open('/', { as: 'ada', size });
    await again(page).waitFor();
    app.switches.clear();
    // The button has to be near the top, where people see it without scrolling.
    expect((await again(page).boundingBox())?.y).toBeLessThan(600);
    await again(page).click();
    await page.locator(card).first().waitFor();
    expect(await again(page).count()).toBe(0);

    const [id] = [...app.world.posts.keys()].slice(-1);
    app.switches.set({ call: `GET /api/posts/${id}`, answer: 'overloaded' });
    await goTo(page, `/content/news/post/${id}`);
    await again(page).waitFor();
    // Cleared before the click, so that the second try can succeed.
    app.switches.clear();
    await again(page).click();
    await page.locator('.feed-post-detail').waitFor();
    expect(await again(page).count()).toBe(0);
  });

  test('news without posts say so until the first one comes', async () => {
    const posts = new Map(app.world.posts);
    // Fills the same map again in its old order. It runs in the middle of the test and once more
    // at the end, where setting the same posts again changes nothing.
    const restore = () => posts.forEach((post, id) => void app.world.posts.set(id, post));
    onTestFinished(restore);
    app.world.posts.clear();
    const page = await app.open('/', { as: 'ada', size });
    const note = page.getByText('There are no posts here yet.');
    await note.waitFor();
    restore();
    await page.evaluate(() => window.NavigationMgr.getPage()?.refresh?.());
    await page.locator(card).first().waitFor();
    expect(await note.count()).toBe(0);
  });

  test('a type of feed that did not come can be chosen again', async () => {
    const page = await app.open('/', { as: 'ada', size });
    await page.locator(card).first().waitFor();
    // Without `exact`, a name would also match buttons that merely contain it.
    const choice = (name: string) => page.getByRole('button', { name, exact: true });
    const isChosen = (name: string) => choice(name).getAttribute('aria-pressed');
    // Set only after the first cards are there, so what fails is the change to another type and
    // not the start.
    app.switches.set({ call: `GET /api/menu/${app.world.newsPages[0].id}/newsfeed`, answer: 'overloaded' });
    await choice('Latest').click();
    await page.getByRole('alert').first().waitFor();
    // The choice goes back to the type whose posts are still shown, and these must not stay marked
    // as outdated.
    await expect.poll(() => isChosen('Channels')).toBe('true');
    await expect.poll(() => page.locator('.is-outdated').count()).toBe(0);
    app.switches.clear();
    await choice('Latest').click();
    await page.locator(`${card}[data-post-idx="3"]`).waitFor();
    expect(await isChosen('Latest')).toBe('true');
  });
});
