/*
 * Checks that words in stored texts stay visible and in place even when their classes are ones the
 * client styles itself. The class names are read from the loaded style sheets first, then each
 * gets one word, both bare and inside a card. This text is looked at in a post and in the editor.
 * findMisplaced runs inside the page and returns the names that fail, so an empty list is success
 * and a failure tells which classes are to blame.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { card } from '../backend/data/pages/markup';
import { chatModules } from '../src/shell/modules/chatModules';
import { directoryModules } from '../src/shell/modules/directoryModules';
import { settingsModules } from '../src/shell/modules/settingsModules';
import { signinModules } from '../src/shell/modules/signinModules';
import { goTo } from './harness/goTo';
import { openTextIn } from './harness/openText';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

/** What texts hide with them, nobody shall see. */
const hiding = ['hidden', 'special'];

/** Whose style sheets come with their scripts. */
const onDemand = [
  ...[chatModules, directoryModules, settingsModules, signinModules].flatMap(Object.keys),
  'corvane.ui.editor',
];

/** All class names that the client's own style sheets know. */
async function readClassNames(page: Page): Promise<string[]> {
  await page.waitForFunction(() => window.NavigationMgr?.page);
  const names = await page.evaluate(async (modules) => {
    await Promise.all(modules.map((name) => window.zarn.load(name as 'vel.ui.chat')));
    const readSelectors = (rules: CSSRuleList): string[] =>
      [...rules].flatMap((rule) => [
        (rule as CSSStyleRule).selectorText ?? '',
        ...readSelectors((rule as CSSGroupingRule).cssRules ?? []),
      ]);
    const selectors = [...document.styleSheets].flatMap(({ cssRules }) => readSelectors(cssRules));
    // From ".feed-post .likes:hover" this takes "feed-post" and "likes".
    return selectors.join(' ').match(/(?<=\.)[a-z_][\w-]*/gi) ?? [];
  }, onDemand);
  return [...new Set(names)].filter((name) => !hiding.includes(name));
}

/** The class names whose word is missing, can't be seen, or doesn't stand behind the one before. */
const findMisplaced = (text: Element, names: string[]): string[] =>
  names.filter((name) => {
    // Finds only the first box with this class. In the whole text that is the bare one, so the
    // card is examined separately.
    const box = text.querySelector(`div[class="${name}"]`);
    if (!box?.checkVisibility({ opacityProperty: true, visibilityProperty: true })) return true;
    const range = document.createRange();
    range.selectNodeContents(box);
    const word = range.getBoundingClientRect();
    const { left, right } = text.getBoundingClientRect();
    const former = box.previousElementSibling?.getBoundingClientRect();
    // With the former box ending at 120, a word from 119 downwards counts as below it.
    const isBehind = !former || word.top >= former.bottom - 1 || word.left >= former.right - 1;
    const isInside = word.left >= left - 1 && word.right <= right + 1;
    return !isBehind || !isInside || word.width < 10 || word.height < 10;
  });

test.each(['phone', 'desktop'] as const)(
  'words of stored texts stand in their place, whatever classes they have: %s',
  async (size) => {
    const page = await app.open('/', { as: 'maria', size });
    const names = await readClassNames(page);
    // Guards against style sheets that didn't load: with few names the checks would pass without
    // testing much.
    expect(names.length).toBeGreaterThan(600);
    const words = names.map((name) => `<div class="${name}">Word</div>`).join('');
    const stored = words + card('', words);

    const [post] = app.world.posts.values();
    Object.assign(post.contents.en_US ?? {}, { teaser: words, content: stored });
    await goTo(page, `/content/news/article/${post.id}`);
    await page.locator('.rich-text .content-widget').getByText('Word').last().waitFor();
    for (const place of ['.news-detail-post-teaser', '.rich-text', '.rich-text .content-widget > div']) {
      expect(await page.locator(`section${place}`).evaluate(findMisplaced, names)).toEqual([]);
    }

    const edited = await openTextIn(app, stored, undefined, { size });
    expect(await edited.text.locator('body').evaluate(findMisplaced, names)).toEqual([]);
    await edited.page.evaluate(() => window.editedField.editor?.insertContent('New '));
    // Replaces only the first "Word", so the rest must come back from the editor unchanged.
    expect(await edited.read()).toBe(stored.replace('Word', 'New Word'));
  },
);
