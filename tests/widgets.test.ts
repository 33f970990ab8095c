/*
 * Runs a started app in a browser and checks how pages built from widgets are laid out and
 * scrolled. Both tests write their own content into the same page record before they open that
 * page, so neither relies on what the other left behind. The first measures the boxes of the
 * widgets and looks for overflow, the second watches where the page stands after navigation within
 * the app.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { idOf } from '../backend/data/ids';
import { p, section, widget } from '../backend/data/pages/markup';
import { accordion, button, fileList, heroImage, infobox } from '../backend/data/pages/widgetMarkup';
import { wasAttacked } from './harness/hostileColleague';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

const long = 'Betriebsvereinbarungsaushandlungskommissionsvorsitzende';
/**
 * Parsed as markup, the image fails to load and its handler sets the flag on the window; shown as
 * plain text, it does nothing.
 */
const attack = '<img src=x onerror="window.wasAttacked = true">';
const file = { file: 'travel-rules.pdf', name: `${long}.pdf`, description: long };
const content =
  heroImage('coffee', [long, attack], { 'fixed-height-desktop': '100' }) +
  section(
    '33-33-33',
    infobox('warning', long, attack, long),
    button(long + attack, 'javascript:window.wasAttacked=true'),
    fileList(long, [file]),
  ) +
  accordion(attack, [long + attack, long]);

/** Elements that stand out of the window, or whose text stands out of them. */
const findOverflow = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('.rich-text :is(.content-widget, .content-widget *)')]
      .filter(
        (el) => el.getBoundingClientRect().right > window.innerWidth || el.scrollWidth > el.clientWidth + 1,
      )
      .filter((el) => getComputedStyle(el).display !== 'inline')
      .map((el) => el.className || el.tagName),
  );

test.each([
  ['phone', 360, 'below one another'],
  ['desktop', 1440, 'side by side'],
] as const)('on a %s of %i pixels, widgets with long words stand %s', async (size, width, place) => {
  const record = app.world.pages.get(idOf('page canteen'));
  if (record) record.contents = { en_US: { title: 'Canteen', content } };
  const page = await app.open('/', { as: 'ada', size });
  // The exact width is set before the page loads, so its first layout already has the 360 or 1440
  // pixels that the row names.
  await page.setViewportSize({ width, height: 844 });
  await page.goto(`${app.address}/content/page/${idOf('menu canteen')}`);
  const parts = ['.infobox-widget', '.button-widget', '.file-list-widget'];
  await page.locator('.accordion-panel button').click();
  const boxes = await Promise.all(parts.map((part) => page.locator(part).boundingBox()));
  // A missing box counts as 0, 0. With all three missing, both comparisons below are false, which
  // fits neither row.
  const [first, second, third] = boxes.map((box) => ({ x: box?.x ?? 0, y: box?.y ?? 0 }));
  // Columns must start more than 100 pixels apart: 100, 500 and 900 pass, while stacked widgets
  // that share x = 16 fail at 116 < 16.
  const isBeside = first.x + 100 < second.x && second.x + 100 < third.x;
  const isBelow = first.y < second.y && second.y < third.y;
  // The phone expects [false, true], the desktop [true, false]. Columns whose tops merely differ a
  // little don't count as stacked.
  expect([isBeside, isBelow && !isBeside]).toEqual([place === 'side by side', place !== 'side by side']);
  // The arrow of the accordion turns.
  await expect.poll(() => findOverflow(page)).toEqual([]);
  expect(await wasAttacked(page)).toBe(false);
});

test('a page with news in its middle opens at its top on phones', async () => {
  const options = { limit: '5', 'channel-id': idOf('channel plants'), 'hide-if-empty': 'true' };
  const record = app.world.pages.get(idOf('page canteen'));
  const news = widget('NewsFeed', { options });
  if (record) record.contents = { en_US: { title: 'Canteen', content: p('Above') + news + p('Below') } };
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  // What draws the posts has come with the start page.
  await page.locator('.news-feed-list article').nth(3).waitFor();
  // Goes there without a full reload, so what the start page has loaded stays in memory.
  await page.evaluate((path) => window.NavigationMgr.goTo(path), `/content/page/${idOf('menu canteen')}`);
  // Counting starts at 0, so this is the fifth and last post that the limit of 5 allows. Only then
  // has the news its full height.
  await page.locator('.rich-text article').nth(4).waitFor();
  const top = () => page.getByText('Above').evaluate((element) => element.getBoundingClientRect().top);
  // The distance is measured from the window's upper edge, so it turns negative once the page has
  // scrolled past the first paragraph.
  await expect.poll(top).toBeGreaterThan(0);
});
