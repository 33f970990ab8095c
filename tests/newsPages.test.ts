/*
 * Tries the pages around the news: folders of the menu, bookmarks, statistics, posts of journeys,
 * and the slider and feed that editors' content can hold. Several tests loop over both sizes
 * inside one test, so the second turn meets what the first one left, and data that a turn uses up
 * is set anew at its start. Each test ends by expecting that `app.errors` is empty. A failure
 * caused on purpose therefore has to be taken off that list first, as the journey test does.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { idOf } from '../backend/data/ids';
import { journeyPosts } from '../backend/data/journeys';
import { drag } from './harness/drag';
import { findPerson } from './harness/findPerson';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

/**
 * Posts of channels for articles, without those that gather others. A missing list and an empty
 * one both count as gathering nothing, and a post whose channel is unknown is left out.
 */
const articles = () =>
  [...app.world.posts.values()].filter(({ channelID, gathers }) => {
    return app.world.channels.get(channelID)?.contentType === 'articles' && !gathers?.length;
  });
/**
 * Pages can lie on top of each other, and the one opened last comes last in the document.
 */
const title = (page: Page) => page.locator('.page-header').last();

test('a folder of the menu leads to the folders and pages that it holds, and back', async () => {
  for (const size of ['phone', 'desktop'] as const) {
    const page = await app.open('/', { as: 'ada', size });
    if (size === 'phone') await page.getByRole('button', { name: 'Navigation' }).click();
    await page.locator('#sidebar').getByRole('link', { name: 'Departments' }).click();
    const folder = page.locator('.folder-card').last();
    await folder.locator('figure').waitFor();
    await folder.getByRole('link', { name: 'Production' }).click();
    await expect.poll(() => title(page).textContent()).toContain('Production');
    await folder.getByRole('link').first().click();
    await page.locator('.staticPage').waitFor();
    // Goes back in the reverse order of opening, and the title must match at each step.
    for (const name of ['Production', 'Departments']) {
      if (size === 'phone') await page.getByRole('button', { name: 'Back' }).last().click();
      else await page.goBack();
      await expect.poll(() => title(page).textContent()).toContain(name);
    }
  }
  expect(app.errors).toEqual([]);
});

test('a post that is taken out of the bookmarks on its own page is gone from the list on return', async () => {
  const kept = articles().slice(0, 20);
  for (const size of ['phone', 'desktop'] as const) {
    // Set again for each size, because the turn before has taken one bookmark away.
    app.world.bookmarks.set(findPerson(app.world, 'ada').id, new Set(kept.map(({ id }) => id)));
    const page = await app.open('/bookmarks', { as: 'ada', size });
    const rows = page.locator('.content-list .item');
    // Ten rows are enough to begin with; scrolling to the last of them has to bring the rest, up
    // to 20.
    await rows.nth(9).waitFor();
    await rows.last().scrollIntoViewIfNeeded();
    await expect.poll(() => rows.count()).toBe(20);
    // The list shows the latest bookmark first, so the order is turned round: `newest` is the
    // title of `kept[19]` and `next` that of `kept[18]`.
    const [newest, next] = [...kept].reverse().map(({ contents }) => contents.en_US.title as string);
    await page.getByRole('link', { name: newest }).click();
    await page.locator('.action-bookmark').last().click();
    // Waits until the server has dropped the bookmark, so that the list cannot be right or wrong
    // by chance of timing on return.
    await expect.poll(() => app.world.bookmarks.get(findPerson(app.world, 'ada').id)?.size).toBe(19);
    if (size === 'phone') await page.getByRole('button', { name: 'Back' }).last().click();
    else await page.goBack();
    // The row below has moved up, which shows that the list was not simply left as it was.
    await expect.poll(() => rows.first().textContent()).toContain(next);
    expect(await rows.count()).toBe(19);
  }
  expect(app.errors).toEqual([]);
});

test('on phones a bookmark opens its post also where another post lies below the bookmarks', async () => {
  const [first, second] = articles();
  app.world.bookmarks.set(findPerson(app.world, 'ada').id, new Set([second.id]));
  const page = await app.open(`/content/news/article/${first.id}`, { as: 'ada', size: 'phone' });
  // The first post must have come to rest before the bookmarks are laid over it.
  await page.locator('.feed-post-page.after-show-overlay').waitFor();
  await goTo(page, '/bookmarks');
  await page.locator('.bookmarks.after-show-overlay .content-list a').first().click();
  // Playwright clicks only what nothing else covers, so this click shows that the right post lies
  // on top and not merely somewhere in the document.
  await page
    .locator(`.post-${second.id}`)
    .getByText(second.contents.en_US.title as string)
    .first()
    .click();
  expect(app.errors).toEqual([]);
});

test('statistics that are closed while they load and opened again show once', async () => {
  const [{ id }] = articles();
  const page = await app.open(`/content/news/article/${id}`, { as: 'erik' });
  const open = page.locator('.statistics-link');
  const dialog = page.getByRole('dialog');
  await open.waitFor();
  // Holds the numbers back for 600 milliseconds, long enough to close the dialog while they are
  // still on their way.
  app.switches.set({ call: `GET /api/posts/${id}/stats`, answer: 'slow', delay: 600 });
  // Two quick clicks must not open two dialogs; with two, the click on "Close" would already fail
  // for finding two buttons.
  await open.dblclick();
  await dialog.getByRole('button', { name: 'Close' }).click();
  await open.click();
  await dialog.locator('.bar').first().waitFor();
  // The late answer to the first opening must not add a second dialog or chart to the new one.
  expect(await dialog.count()).toBe(1);
  expect(await dialog.locator('.chart').count()).toBe(1);
  await dialog.getByRole('button', { name: 'Show who likes this' }).click();
  await page.locator('.user-list-item').first().waitFor();
  expect(app.errors).toEqual([]);
});

test('a post of a journey says that it was read, once a visit, and previews say nothing', async () => {
  const [first, later] = journeyPosts;
  const path = `/content/journeys/posts/${first.id}`;
  for (const size of ['phone', 'desktop'] as const) {
    // Emptied in place, as the server's side holds the same array.
    app.world.journeyVisits.length = 0;
    // Fails one request only, so "Try again" gets through without the switch being cleared.
    app.switches.set({ call: `GET /api/journey/posts/${first.id}`, answer: 'overloaded', times: 1 });
    const page = await app.open(path, { as: 'ada', size });
    await page.getByRole('button', { name: 'Try again' }).click();
    await page.getByRole('heading', { name: first.title[0] }).waitFor();
    expect(app.world.journeyVisits).toEqual([]);
    // The overload was caused on purpose and must not count at the end of the test.
    app.errors.length = 0;

    // A fresh visit, this time without a failure, which has to be told exactly once.
    await page.goto(`${app.address}${path}`);
    await page.getByRole('heading', { name: first.title[0] }).waitFor();
    // Polled, since the message to the server may come after the heading is drawn.
    await expect.poll(() => app.world.journeyVisits.length).toBe(1);
    // A page left open could still report something during the next turn.
    await page.close();
  }
  // `title[1]` is expected for the language in this address, while the pages above show
  // `title[0]`.
  const page = await app.open(`/content/journeys/posts/${later.id}/preview?language=de_DE`, { as: 'erik' });
  await page.getByRole('heading', { name: later.title[1] }).waitFor();
  // This is still the one visit from the last turn of the loop, so the preview has added none.
  expect(app.world.journeyVisits).toHaveLength(1);
  expect(app.errors).toEqual([]);
});

describe('on pages', () => {
  /** The page "Energy and climate" with that text. */
  async function openPage(content: string, size: 'phone' | 'desktop' = 'desktop') {
    const record = app.world.pages.get(idOf('page climate'));
    // Written before the page opens, because the client gets its text then. The record and its
    // entry in the menu have different ids, and the address takes the one of the menu.
    if (record) record.contents = { en_US: { title: 'Energy', content } };
    return app.open(`/content/page/${idOf('menu climate')}`, { as: 'ada', size });
  }

  test('a slider goes on by keyboard, which stops its video, and only the post in sight takes the focus', async () => {
    const channelID = idOf('channel plants');
    const posts = [...app.world.posts.values()].filter((post) => post.channelID === channelID);
    // Starts the slider at the channel's first post with a video. If that is number 3, a limit of
    // 2 shows posts 3 and 4.
    const offset = posts.findIndex(({ contents }) => contents.en_US?.video);
    const page = await openPage(
      `<news-slider-block source-id="${channelID}" offset="${offset}" limit="2" show-teaser="true"></news-slider-block>`,
    );
    const slider = page.locator('.news-slider-container');
    const position = slider.locator('.news-slider-position');
    await slider.getByRole('button', { name: 'Play video' }).click();
    await slider.locator('video').waitFor();
    // With two posts the first key press leads to the second, and the next one goes round to the
    // first. The video must be gone after both, also when its own post is back in sight.
    for (const wanted of ['2 of 2', '1 of 2']) {
      await page.keyboard.press('ArrowRight');
      await expect.poll(() => position.textContent()).toBe(wanted);
      expect(await slider.locator('video').count()).toBe(0);
    }

    // Gives the id of the post that holds the focus, or the class of the focused element outside
    // the slides, by which the loop below knows where to stop.
    const focused = () =>
      page.evaluate(() => {
        const slide = document.activeElement?.closest<HTMLElement>('.slide-post');
        return slide ? slide.dataset.postId : document.activeElement?.className;
      });
    const seen = new Set<string | undefined>();
    // The slide in sight is the one whose parent is not inert.
    await slider.locator(':not([inert]) > .slide-post').focus();
    while (!(await focused())?.includes('navbutton')) {
      seen.add(await focused());
      await page.keyboard.press('Tab');
    }
    // A link in the other slide that took the focus would have added a second id.
    expect([...seen]).toEqual([posts[offset].id]);
    expect(app.errors).toEqual([]);
  });

  test('a slider plays until somebody comes in by keyboard, and follows a finger', async () => {
    const source = `source-type="newspage" source-id="${idOf('page news')}"`;
    const block = `<news-slider-block ${source} autoplay="true" speed="700" limit="4"></news-slider-block>`;
    const page = await openPage(block, 'phone');
    const position = page.locator('.news-slider-position');
    // Nobody has touched the slider yet, so it can only have come to the third post by itself.
    await expect.poll(() => position.textContent()).toBe('3 of 4');
    await page.getByRole('button', { name: 'Next article' }).focus();
    // Lets a movement that was under way finish before the place is read.
    await page.waitForTimeout(400);
    const place = Number.parseInt((await position.textContent()) ?? '', 10);
    await page.waitForTimeout(1500);
    // The slider must stand still while the focus is in it.
    expect(await position.textContent()).toBe(`${place} of 4`);
    await drag(page, [300, 200], [-200, 0]);
    // One further, and round at the end: from 3 to 4, and from 4 to 1.
    await expect.poll(() => position.textContent()).toBe(`${(place % 4) + 1} of 4`);
    expect(await page.locator('.page.staticPage').isVisible()).toBe(true);
    expect(app.errors).toEqual([]);
  });

  test('a feed on a page goes on to its last post', async () => {
    const settings = `data-widget-conf-newspage-id="${idOf('page news')}" data-widget-conf-limit="20"`;
    const feed = `<div data-widget-src="internal://corvane.content.widgets.NewsFeed" ${settings} data-widget-conf-endless-scrolling="true"></div>`;
    // The world's posts are in the order of the feed, so its last one is what the feed has to
    // reach.
    const last = [...app.world.posts.values()].at(-1)?.id;
    for (const size of ['phone', 'desktop'] as const) {
      const page = await openPage(`<p>Before</p>${feed}`, size);
      await page.locator('.news-feed-widget .feed-card').first().waitFor();
      // On phones the content scrolls inside the page, on desktops the whole document does.
      const scroller = size === 'phone' ? page.locator('.page-content') : page.locator('html');
      await expect
        .poll(async () => {
          // Scrolls again at each try, as the end moves down whenever more posts are added.
          await scroller.evaluate((element) => element.scrollTo(0, element.scrollHeight));
          return page.locator(`.feed-card[data-post-id="${last}"]`).count();
        })
        .toBe(1);
    }
    expect(app.errors).toEqual([]);
  });
});
