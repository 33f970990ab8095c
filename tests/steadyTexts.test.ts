/*
 * Opens the demo app in a browser and checks that a text neither jumps nor changes its look while
 * parts of its page arrive late or are fetched again. Whatever is to be late is held back or
 * slowed down before the page is visited, and the text is measured before and after it arrives.
 * Contents are written straight into the app's world, which has to happen before the page asks for
 * them. The first two tests share one app, while the last starts its own for each set of flags.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { idOf } from '../backend/data/ids';
import { p, video, widget } from '../backend/data/pages/markup';
import { accordion } from '../backend/data/pages/widgetMarkup';
import { readSettings } from '../backend/settings';
import { goTo } from './harness/goTo';
import { holdBack } from './harness/holdBack';
import { type App, startApp } from './harness/startApp';
import { whenStill } from './harness/whenStill';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

/** How far below the top of its text an element stands, once it stays there. */
const findPlace = (page: Page, around: string, element: string) =>
  whenStill(() =>
    page.locator(around).evaluate((outer, selector) => {
      const inner = outer.querySelector(selector) as Element;
      // Measured against the outer element, so the scroll position cancels out, and rounded so
      // that parts of a pixel don't count: 480.4 − 120 gives 360.
      return Math.round(inner.getBoundingClientRect().top - outer.getBoundingClientRect().top);
    }, element),
  );

test.each(['phone', 'desktop'] as const)(
  'texts stay where they are while what stands above them loads, on a %s',
  async (size) => {
    const post = [...app.world.posts.values()].find(({ contents }) =>
      JSON.stringify(contents).includes('New crossing'),
    );
    const rides = { 'installation-id': idOf('page carpool'), height: '300', 'height-mobile': '420' };
    // The paragraph after the widget is the text that is measured, so the widget has to take up
    // its final height from the start.
    const content = widget('Plugin', { title: 'Rides', options: rides }) + p('See you at the gate.');
    const record = app.world.pages.get(idOf('page canteen'));
    if (record) record.contents = { en_US: { title: 'Canteen', content } };

    // Starts on a page other than the two that are measured, so that the holds stand before those
    // are visited.
    const page = await app.open('/settings', { as: 'ada', size });
    // The client loads much of it ahead.
    const showGallery = await holdBack(page, /GridGallery/);
    const showWidgets = await holdBack(page, /widgetBundle/);
    // Held apart from the widget's code, this gives three states to measure: no widget, a widget
    // without its frame, and one with it.
    const showPlugin = await holdBack(page, new RegExp(`/installations/${idOf('page carpool')}`));
    const below = { gallery: [] as number[], plugin: [] as number[] };

    const underGallery = () => findPlace(page, '.feed-post-detail', 'footer');
    await goTo(page, `/content/news/update/${post?.id}`);
    below.gallery.push(await underGallery());
    // Proves that the first place was taken without pictures; otherwise two equal places would say
    // nothing.
    expect(await page.locator('.feed-post-detail .grid-gallery img').count()).toBe(0);
    showGallery();
    await page.locator('.feed-post-detail .grid-gallery img').waitFor();
    below.gallery.push(await underGallery());

    const underPlugin = () => findPlace(page, '.staticPage .rich-text', 'p');
    await goTo(page, `/content/page/${idOf('menu canteen')}`);
    below.plugin.push(await underPlugin());
    expect(await page.locator('.plugin-widget').count()).toBe(0);
    showWidgets();
    await page.locator('.plugin-widget').waitFor();
    below.plugin.push(await underPlugin());
    expect(await page.locator('.plugin-widget iframe').count()).toBe(0);
    showPlugin();
    await page.locator('.plugin-widget iframe').waitFor();
    below.plugin.push(await underPlugin());

    // Equal places leave one entry in a set: [412, 412] gives size 1, [412, 430] gives 2.
    expect(new Set(below.gallery).size).toBe(1);
    expect(new Set(below.plugin).size).toBe(1);
    expect(app.errors).toEqual([]);
  },
);

test.each(['phone', 'desktop'] as const)(
  'a text with a style sheet, a video and columns looks the same when it is opened again, on a %s',
  async (size) => {
    const [post] = app.world.posts.values();
    if (!post?.contents.en_US) throw new Error('There is no post');
    post.contents.en_US.content = `<style>.mine { color: rgb(255, 0, 0); padding: 20px }</style>
      <div style="display: flex; flex-direction: column; height: 100px"><p class="mine">See you at the gate.</p></div>
      ${video('plant-tour.webm', 'lake', 'Tour')}`;
    const page = await app.open('/settings', { as: 'ada', size });
    const text = page.locator('.news-detail-post-content');
    const look = () =>
      text.evaluate((section) =>
        ['.mine', 'div', '.video'].map((selector) => {
          const part = section.querySelector(selector) as Element;
          return `${getComputedStyle(part).color} ${Math.round(part.getBoundingClientRect().height)}`;
        }),
      );
    const looks: string[][] = [];
    for (const _visit of ['first', 'second']) {
      await goTo(page, `/content/news/article/${post.id}`);
      await text.getByRole('button', { name: 'Play video' }).waitFor();
      // A colour has commas of its own, so "rgb(255, 0, 0) 60" alone becomes three entries; both
      // visits are cut the same way, which keeps them comparable.
      looks.push((await whenStill(async () => (await look()).join())).split(','));
      await goTo(page, '/');
      // The second visit has to build the text anew, so the first one must be gone.
      await text.waitFor({ state: 'detached' });
    }
    expect(looks[1]).toEqual(looks[0]);
  },
);

test.each([
  ['usual', ''],
  ['classic', '-ostrelan_news_feed'],
  ['routed', 'ostrelan_client_pages_rework'],
])(
  'a post that was read before follows its editors and keeps its reader in place: %s pages',
  async (_, flags) => {
    const { flags: all } = readSettings({ DEMO_FLAGS: flags });
    const { world, switches, ...other } = await startApp({ flags: all });
    const [post] = world.posts.values();
    const write = (day: string) => {
      const lines = Array.from({ length: 50 }, (_line, index) => p(`Line ${index}`)).join('');
      const content = p(`The fair is on ${day}`) + accordion('', ['Programme', lines]);
      if (post?.contents.en_US) post.contents.en_US.content = content;
    };
    const call = `GET /api/posts/${post?.id}`;
    const page = await other.open('/settings', { as: 'ada' });
    let views = 0;
    page.on('request', (request) => {
      if (request.postData()?.includes('"show article"')) views += 1;
    });
    const open = async (text: string) => {
      await goTo(page, `/content/news/article/${post?.id}`);
      await page.getByText(text).waitFor();
    };
    const leave = async () => {
      await goTo(page, '/settings');
      await page.locator('.feed-post-detail').waitFor({ state: 'detached' });
    };
    write('Monday');
    await open('on Monday');
    await leave();

    // Thirty times 17 characters make a paragraph of more than 510, whose growth would push the
    // accordion below it down.
    write('Tuesday, at noon,'.repeat(30));
    switches.set({ call, answer: 'slow', delay: 3000, times: 1 });
    // The world already says Tuesday, but its answer takes three seconds, so Monday must come from
    // the earlier visit.
    await open('on Monday');
    await page.getByRole('button', { name: 'Programme' }).click();
    const line = page.getByText('Line 30', { exact: true });
    await line.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    const findLine = () => whenStill(async () => (await line.boundingBox())?.y);
    const before = await findLine();
    await page.getByText('on Tuesday').waitFor();
    // The line stands where it stood in the window, though the text above it has grown.
    expect(await findLine()).toBe(before);
    await leave();

    switches.set({ call, answer: 'slow', delay: 1000, times: 1 });
    const answer = page.waitForResponse(`**/api/posts/${post?.id}`);
    await open('on Tuesday');
    // Uses half of the delay to let the page finish drawing before changes are counted.
    await page.waitForTimeout(500);
    // The array stays in the page behind this handle, and the observer goes on filling it until it
    // is read below.
    const changes = await page.evaluateHandle(() => {
      const found: string[] = [];
      const observer = new MutationObserver((all) => found.push(...all.map(({ type }) => type)));
      observer.observe(document.body, { subtree: true, childList: true, characterData: true });
      return found;
    });
    await answer;
    await page.waitForTimeout(300);
    expect(await changes.jsonValue()).toEqual([]);
    await leave();

    world.posts.delete(post?.id ?? '');
    await open('This content doesn’t exist any more');
    // Four visits count as four views, the one to the deleted post included.
    expect([await page.getByText('on Tuesday').count(), views]).toEqual([0, 4]);
    await other.close();
  },
);
