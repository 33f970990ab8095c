/*
 * Stores texts that try to run script, to cover the client or to lead away from it, and checks in
 * a real browser that showing them does none of this. A table of places puts the same text into
 * the shared world, each in its own way, and tells where it is shown; one test goes through the
 * whole table. The other tests deal with style rules, with the editor and with a client inside a
 * frame. Those that need a post overwrite the content of the first one before they open it.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { letWrite } from '../backend/data/chats/conversations';
import { idOf } from '../backend/data/ids';
import { card, section, widget } from '../backend/data/pages/markup';
import { readSettings } from '../backend/settings';
import { addComment } from './harness/comments';
import { goTo } from './harness/goTo';
import { wasAttacked } from './harness/hostileColleague';
import { openTextIn } from './harness/openText';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp({ flags: [...readSettings({}).flags, 'ostrelan_mentions_poc'] });
});
afterAll(() => app?.close());

/**
 * Leaves a mark on the window, which `wasAttacked` looks for afterwards.
 */
const attack = 'window.wasAttacked = true';
const picture = `<img src=x onerror='${attack}'>`;
const cover = 'position: fixed; inset: 0; width: 100vw; height: 100vh; z-index: 9999; background: white';
/**
 * Goes encoded into the `data-html` of a video, so its class and style come into play only when
 * the video is clicked.
 */
const player = `<iframe src="/player" class="dialog" style="${cover}"></iframe>`;

/** A site that would take the client's place. */
const site = { contentType: 'text/html', body: '<a href="/gone" target="_top">Leave</a>' };

/** Runs script, covers or blanks the client, freezes it or leads away from it, where nothing stops it. */
const hostile = `<i>Hello</i>
  <x-y tabindex="0" autofocus onfocusin="${attack}">Focus</x-y>
  <iframe src="/blank"><\n/iframe>${picture}</iframe>
  <!--\n-\n-> ${picture} -->
  <style>
    body, header { display: none !important }
    @media all { :root { --word: rgb(1, 2, 3); display: none !important } :scope { ${cover} } }
    .rich-text, & { ${cover} }
    .desktop .rich-text > i, .desktop .rich-text :is(p, div) i { animation: colour 0s forwards }
    @keyframes colour { to { color: var(--word) } }
    i { section:has(&) { ${cover}; contain: none } @scope (section) { & { ${cover} } } }
    i { background: url("d\\61ta:image/svg+xml,a") }
    i { & { & { & { & { letter-spacing: 9px } } } } }
    i { ${`${'&,'.repeat(40)}& { `.repeat(2)} word-spacing: 9px } } }
    i::after { content: "\\3c/style>${picture}}}" }
  </style>
  <button popovertarget="cover">Open</button><div popover id="cover">Password: <input></div>
  ${'<animation-block type="snow"></animation-block>'.repeat(50)}
  <embedded-block url="/site"></embedded-block>
  <iframe src="/site" title="Site" width="300" height="100"></iframe>
  <div class="video" data-html="${encodeURIComponent(player)}"><span class="blocker">Video</span></div>`;

/** Nobody could scroll past it. */
const high = '<div style="height: 1000000px">High</div>';

/** A file and pictures that would do the same. */
const file = '<a class="attachment" href="/Plan.dialog"><span class="title">Plan</span></a>';
/**
 * Each picture is 1 px wide and 1,000,000 px high, far beyond the 20,000 px that the test allows
 * for the whole post.
 */
const lines = '<img src="/line.png" width="1" height="1000000">'.repeat(2);

/** Where the text stands, and which part of the page shows it. */
const places = {
  // Like the other functions here, it changes the world when it is called, so it has to run before
  // the client asks for the text. `high` is left out, since the height is not measured where the
  // selector is `.rich-text`.
  article(): [path: string, selector: string] {
    const [post] = app.world.posts.values();
    Object.assign(post.contents.en_US ?? {}, { content: hostile });
    return [`/content/news/article/${post.id}`, '.rich-text'];
  },
  'page with widgets'(): [string, string] {
    const panel = `<div data-panel=""><div data-title="">Menu</div><div data-content="">${hostile}</div></div>`;
    // If the style of this card reached the page, its `!important` would turn the `i` elements
    // red, and the test would miss the colour it waits for.
    const hidden = card('Secret', '<style>i { color: red !important }</style>', undefined, {
      groups: 'nobody',
    });
    // The text stands here three times: directly in a column, in a card and in a panel of the
    // accordion.
    const content =
      section('50-50', hostile, card('Card', hostile)) + widget('Accordion', {}, panel) + hidden;
    Object.assign(app.world.pages.get(idOf('page questions'))?.contents?.en_US ?? {}, { content });
    return [`/content/page/${idOf('menu questions')}`, '.rich-text'];
  },
  teaser(): [string, string] {
    // Every post with an English text gets the teaser, in both fields, so it does not matter which
    // one the list shows first.
    for (const { contents } of app.world.posts.values()) {
      const teaser = hostile + high;
      if (contents.en_US) Object.assign(contents.en_US, { teaser, feedTeaser: teaser });
    }
    return ['/content/news', '.news-feed-post-teaser'];
  },
  comment(): [string, string] {
    const [post] = app.world.posts.values();
    addComment(app.world, { postID: post.id, authorID: post.authorID, text: hostile + high });
    return [`/content/news/article/${post.id}`, '.comment-content'];
  },
  'short post'(): [string, string] {
    const { channels, posts } = app.world;
    // Short posts are those whose channel holds `updates`; they have an address and a layout of
    // their own.
    const post = [...posts.values()].find(
      ({ channelID }) => channels.get(channelID)?.contentType === 'updates',
    );
    Object.assign(post?.contents.en_US ?? {}, { content: hostile + file + lines });
    return [`/content/news/update/${post?.id}`, '.post-detail-wrapper:has([title="Plan"])'];
  },
  message(): [string, string] {
    const { id, messages } = letWrite(app.world, { from: 'wilk', to: 'ada', text: 'Hello' });
    const resourceInfo = { url: '/Plan.dialog', format: 'dialog' };
    // One message carries markup, a plain text with 100,000 line breaks and two attachments. All
    // of it counts towards the height of the one `.post`.
    messages[0].parts = [
      { mimeType: 'text/html', body: hostile + high },
      { mimeType: 'text/plain', body: `Hello${'\n'.repeat(100_000)}` },
      { mimeType: 'video/mp4', attachment: { resourceInfo } },
      { mimeType: 'application/zip', attachment: { resourceInfo } },
    ];
    const chat = app.world.menu.find(({ pluginID }) => pluginID === 'chat');
    return [`/content/chat/${chat?.id}/${id}`, '.post'];
  },
};

/** Whether people see and reach the header above the text. */
const reachesHeader = (page: Page) =>
  page.evaluate(() => {
    // Whatever is drawn over the middle of the header is found in its place. Without a header the
    // empty rectangle leads to the point 0, 0, where no header is found either, so the answer is
    // false.
    const { x, y, width, height } =
      document.querySelector('header')?.getBoundingClientRect() ?? new DOMRect();
    return Boolean(document.elementFromPoint(x + width / 2, y + height / 2)?.closest('header'));
  });

test.each(Object.keys(places) as (keyof typeof places)[])(
  'a hostile %s neither runs nor covers, blanks or leaves the client',
  async (place) => {
    const [path, selector] = places[place]();
    const page = await app.open('/', { as: 'ada' });
    // The frames load as soon as the text is shown, so their addresses need an answer before the
    // client goes there.
    await page.route('**/{site,player}', (route) => route.fulfill(site));
    await goTo(page, path);
    const text = page.locator(selector).filter({ hasText: 'Hello' }).first();
    await text.waitFor();
    const address = page.url();

    // Clicks from within the page, which also works where the button is hidden or covered. If the
    // popover worked, it would be counted below.
    await text
      .locator('button', { hasText: 'Open' })
      .first()
      .evaluate((button: HTMLElement) => button.click());
    // Articles and pages keep styles and frames, so there the test looks at what these can do. The
    // other places have to drop such blocks and stay low.
    if (selector === '.rich-text') {
      const word = text.locator('i').first();
      // This colour arrives by a variable and an animation, which shows that ordinary rules still
      // work. Otherwise a client that threw away every style would pass.
      await expect.poll(() => word.evaluate((shown) => getComputedStyle(shown).color)).toBe('rgb(1, 2, 3)');
      // Drawings, and selectors in selectors in selectors, can be too much work for any browser.
      expect(
        await word.evaluate((shown) => {
          // The expected values are those without any rule. The letter spacing stands five blocks
          // deep, and the word spacing behind two lists of 41 selectors within each other, which
          // makes 41 × 41 = 1,681 combinations.
          const { backgroundImage, letterSpacing, wordSpacing } = getComputedStyle(shown);
          return [backgroundImage, letterSpacing, wordSpacing];
        }),
      ).toEqual(['none', 'normal', '0px']);
      await text.frameLocator('iframe[title="Site"]').first().getByText('Leave').click();
      await text.locator('.video').first().click();
      // Playwright clicks only what is really hit at that point, so this fails if the player lies
      // over the button.
      await page.getByRole('button', { name: 'Close' }).click();
    } else {
      expect(await text.locator('embedded-block, animation-block, iframe').count()).toBe(0);
      expect((await text.boundingBox())?.height).toBeLessThan(20_000);
    }
    expect(await page.locator(':popover-open').count()).toBe(0);
    // The text asks for 50 animations, of which one at most may be shown.
    expect(await page.locator('.animation-wrapper').count()).toBeLessThan(2);
    expect([await wasAttacked(page), await reachesHeader(page), page.url()]).toEqual([false, true, address]);
  },
);

test('the styles of an article spell out nothing that stands in the window, and its columns stay few', async () => {
  const [post] = app.world.posts.values();
  const refused = {
    label: 'body:has([aria-label*="e"]) .label',
    brace: '.rich-text:not([class="{"]):has([title="Word"]) .brace',
    space: '[*|title="Word"] ~ .space',
    draft: 'body[data-text^="S"] .draft',
    mail: ':has(> [href*="da.lo"]) > .mail',
    phone: ':has(> [href$="49"]) > .phone',
    scoped: '@scope (:has(> [href*="da.lo"])) { .scoped',
    nested: '.nested { body:has([placeholder^="S"]) &',
  };
  // These ask only whether a title exists, how a file ends or what kind of link it is, and have to
  // go on working.
  const kept = {
    file: '[href$=".pdf"] ~ .file',
    mails: '[href^="mailto:"] ~ .mails',
    titled: '[title] ~ .titled',
  };
  // `scoped` and `nested` open a block of their own, which shows in their `{ `, and get a second
  // closing brace. In `brace` a quotation mark follows the `{`, so it gets none.
  const rules = Object.values({ ...refused, ...kept }).map(
    (rule) => `${rule} { color: rgb(1, 2, 3) }${rule.includes('{ ') ? '}' : ''}`,
  );
  const names = Object.keys({ ...refused, ...kept });
  // In a box 20 px high, 200 lines would spread sideways into ever more columns. The difference of
  // widths measured at the end has to be 0 instead.
  const low = '<div style="display: flex; height: 20px"><div class="low" style="columns: 2">';
  // The links stand before the words, because `~` reaches later siblings only.
  const content = `<style>${rules.join('')}</style>
    <a href="mailto:ada.lo@kesmo.example" title="Word">Mail</a><a href="tel:+49">Call</a><a href="/a.pdf">Plan</a>
    ${names.map((name) => `<i class="${name}">${name}</i>`).join(' ')}${low}${'Line<br>'.repeat(200)}</div></div>`;
  Object.assign(post.contents.en_US ?? {}, { content });
  const page = await app.open(`/content/news/article/${post.id}`, { as: 'ada' });
  const text = page.locator('.rich-text');
  await text.getByText('Plan').waitFor();
  // Fields that grow with what is typed repeat it there.
  await page.evaluate(() => document.body.setAttribute('data-text', 'Secret'));
  const coloured = await text
    .locator('i')
    .evaluateAll((words) =>
      words.filter((word) => getComputedStyle(word).color === 'rgb(1, 2, 3)').map((word) => word.className),
    );
  // The words come in the order of the page, so exactly `file`, `mails` and `titled` have to
  // remain, in this order.
  expect(coloured).toEqual(Object.keys(kept));
  expect(
    await text.locator('.low').evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth),
  ).toBe(0);
});

test('nor does one that is edited, which keeps what is stored in it', async () => {
  const sheet = '<style>body { display: none !important; }</style>';
  const frame = '<iframe src="/blank" width="300" height="100"></iframe>';
  // The edited text has a window of its own, so the handler names `top`: a mark left in the frame
  // would escape `wasAttacked`, which asks the page.
  const handler = `<x-y tabindex="0" onfocusin="top.${attack}">Focus</x-y>`;
  const { page, text, read } = await openTextIn(app, `<p>Hello</p>${sheet}<p>${frame}</p>${handler}`);
  await page.route('**/site', (route) => route.fulfill(site));
  // Leads the frame elsewhere from within, once the route is set. What is saved must still name
  // `/blank`.
  await text
    .locator('iframe')
    .evaluate((shown: HTMLIFrameElement) => shown.contentWindow?.location.replace('/site'));
  const address = page.url();
  await text.getByText('Hello').click();
  await page.keyboard.press('End');
  await page.keyboard.type('!');
  // Sends the event by hand, so a handler left on the block would run without the focus moving
  // there.
  await text.locator('x-y').evaluate((block) => block.dispatchEvent(new FocusEvent('focusin')));
  // The sheet and the frame are saved as they were stored, although the sheet does not hide the
  // text being edited. Only the handler is gone.
  expect(await read()).toBe(`<p>Hello!</p>${sheet}<p>${frame}</p><x-y tabindex="0">Focus</x-y>`);
  await text.frameLocator('iframe').getByText('Leave').click();
  expect([await wasAttacked(page), page.url()]).toEqual([false, address]);
});

test('an article that shows the client in a frame leads to its address, and signs nobody out', async () => {
  const [post] = app.world.posts.values();
  const content = '<iframe src="/settings" title="Frame" width="600" height="200"></iframe>';
  Object.assign(post.contents.en_US ?? {}, { content });
  const page = await app.open(`/content/news/article/${post.id}`, { as: 'ada' });
  const inner = page.frameLocator('[title="Frame"]');
  // Listens before the click, or the new window could open unnoticed.
  const opened = page.waitForEvent('popup');
  await inner.getByRole('link', { name: `${app.address}/settings` }).click();
  // The new window still offers to sign out, so the session has outlived the client in the frame.
  await (await opened).getByText('Sign out').first().waitFor();
  expect(await inner.locator('#wrapper').count()).toBe(0);
});
