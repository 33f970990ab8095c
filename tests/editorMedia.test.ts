/*
 * Drives the article editor in a browser, against one app that all tests here share. Some tests
 * open a stored article, use its form and dialogs, and then look at the post in `app.world`, where
 * a save shows up. The others put a text into the editor with `openTextIn`, act on it by mouse and
 * keyboard, and compare the markup that `read` returns. Uploads are held by `holdBack` or slowed
 * by `app.switches`, so that the time before an answer can be tested.
 */
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import type { StoredPost } from '../backend/data/World';
import { holdBack } from './harness/holdBack';
import { openTextIn } from './harness/openText';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
// A delay set for uploads in one test would otherwise hold up the uploads of the next.
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

/** The articles in two languages that have a picture. */
const findArticles = (): StoredPost[] =>
  [...app.world.posts.values()].filter(
    ({ channelID, contents, gathers }) =>
      app.world.channels.get(channelID)?.contentType === 'articles' &&
      !gathers?.length &&
      contents.en_US?.image &&
      contents.de_DE,
  );

/**
 * Where several buttons bear the name, the one furthest down in the document is taken.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

async function openEditor({ id }: StoredPost): Promise<Page> {
  const page = await app.open(`/content/news/article/${id}`, { as: 'maria' });
  await press(page, 'Edit');
  await page.getByRole('textbox', { name: 'Title', exact: true }).waitFor();
  return page;
}

async function choose(page: Page, box: string, file: string, mimeType: string): Promise<void> {
  // The wait has to begin before the click, or the event could pass unnoticed. It is awaited only
  // afterwards, since nothing comes until the button is pressed.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: box }).last().click();
  await (await chooser).setFiles({
    name: file.split('/').at(-1) ?? '',
    mimeType,
    buffer: readFileSync(file),
  });
}

test('a video takes the place of the picture, and waits for its own picture', async () => {
  const [post] = findArticles();
  const page = await openEditor(post);
  await press(page, 'Choose something else');
  // The text has such a button, too.
  await page.getByRole('button', { name: 'Add a video' }).first().click();
  await press(page, 'Upload new video');
  await choose(page, 'Choose a video', 'backend/videos/plant-tour.webm', 'video/mp4');
  const save = page.locator('.video-dialog .ok-button');
  await expect.poll(() => save.isEnabled()).toBe(true);
  // Held only now, when the video has been uploaded, so that just the picture's request is caught.
  const letGo = await holdBack(page, '**/api/media*', 'POST');
  await choose(page, 'Choose a picture', 'public/img/icon_transparent_small.png', 'image/png');
  // Without this wait the next check could look at the button before the upload has begun.
  await page.locator('.video-dialog [aria-busy]').waitFor();
  expect(await save.isEnabled()).toBe(false);
  letGo();
  // The click itself waits until the button is enabled again, which happens once the picture's
  // answer is in.
  await save.click();
  await page.locator('.video-dialog').waitFor({ state: 'detached' });
  // The focus has to return to the button for the video, which has a new label by now.
  expect(await page.evaluate(() => document.activeElement?.textContent)).toBe('Change video');
  await press(page, 'Save');
  await expect.poll(() => post.contents.en_US?.image).toBeNull();
  expect(post.contents.en_US?.video).toMatchObject({
    url: expect.stringMatching(/\.webm$/),
    thumbnail: { url: expect.stringMatching(/\.png$/) },
  });
});

test('a picture that is stored beside a video stays when something else is changed', async () => {
  // The first article loses its English picture in the test above and then no longer passes the
  // filter, so this is the second of those that remain.
  const [, post] = findArticles();
  const video = { url: 'https://films.example/watch/tour' };
  // A language without contents is passed over: the video then goes into an object that nobody
  // keeps.
  for (const contents of Object.values(post.contents)) Object.assign(contents ?? {}, { video });
  // A copy, because saving changes the post in the world, and the comparison needs its state from
  // before.
  const { en_US, de_DE } = structuredClone(post.contents);
  const page = await openEditor(post);
  await page.getByRole('tab', { name: 'German' }).click();
  await page.getByRole('textbox', { name: 'Title', exact: true }).fill('Neu');
  await press(page, 'Save');
  await expect.poll(() => post.contents.de_DE?.title).toBe('Neu');
  expect(post.contents).toEqual({ en_US, de_DE: { ...de_DE, title: 'Neu' } });
});

/**
 * `options` is put right behind the last attribute, so it must begin with a space. The texts are
 * compared as strings, so the order of the attributes counts as well.
 */
const widget = (type: string, content: string, options = '') =>
  `<div data-widget-src="internal://corvane.content.widgets.${type}" data-widget-type="${type}" data-widget-title="" data-widget-on-card="false"${options}>${content}</div>`;

/** As older texts hold them, without a word for the engine. */
const gallery =
  '<div class="picture-gallery" data-type="slideshow"><figure data-src="/a.jpg"></figure></div>';
const film = '<div class="video" data-url="/tour.mp4" data-html="%3C" title="Tour"></div>';
const file =
  '<a class="attachment pdf" href="/plan.pdf"><span class="inner"><span class="title">Plan.pdf</span></span></a>';

test('a file that hangs on its way into a text can be given up, and what is written around it stays', async () => {
  const { page, text, read } = await openTextIn(app, '<p>Before</p>', 'article_post');
  // Ten minutes, so the upload does not end by itself while the test runs.
  app.switches.set({ call: 'POST /api/media', answer: 'slow', delay: 600_000 });
  const isBlocked = () => page.evaluate(() => window.editedForm.isBlocked());
  const endButton = text.getByRole('button', { name: 'Cancel the upload' });
  await text.getByText('Before').click();
  const ways = [
    () => endButton.click(),
    // An undo concerns the words, so the file is still on its way.
    async () => {
      await page.keyboard.press('Control+z');
      await endButton.waitFor();
      // The redo brings back the words, which the text expected at the end contains for both
      // rounds.
      await page.keyboard.press('Control+y');
      await text.locator('.placeholder').click({ position: { x: 9, y: 9 } });
      await page.keyboard.press('Delete');
    },
  ];
  // Both rounds work on the same text. The first leaves "and after" in a paragraph behind
  // "Before"; the second starts at the end of that one and adds a third.
  for (const giveUp of ways) {
    await page.keyboard.press('End');
    await choose(page, 'Add pictures', 'backend/pictures/logo.webp', 'image/webp');
    await endButton.waitFor();
    await page.keyboard.type('and after');
    expect(await isBlocked()).toBe(true);
    await giveUp();
    await expect.poll(isBlocked).toBe(false);
    expect(await endButton.count()).toBe(0);
  }
  expect(await read()).toBe('<p>Before</p><p>and after</p><p>and after</p>');
});

test('whoever gives a file up in the middle of a line goes on there', async () => {
  const { page, text, read } = await openTextIn(app, '<p>OneTwo</p><p>Three</p>', 'article_post');
  app.switches.set({ call: 'POST /api/media', answer: 'slow', delay: 600_000 });
  await text.getByText('OneTwo').click();
  // Wherever the click landed, Home and three steps to the right put the caret between "One" and
  // "Two".
  for (const key of ['Home', 'ArrowRight', 'ArrowRight', 'ArrowRight']) await page.keyboard.press(key);
  const ways = [
    () => text.getByRole('button', { name: 'Cancel the upload' }).click(),
    async () => {
      await text.locator('.placeholder').click({ position: { x: 9, y: 9 } });
      await page.keyboard.press('Delete');
    },
  ];
  // The first round leaves "OnexTwo" with the caret behind the x. The second gives up its file at
  // that place, so its x follows directly: "OnexxTwo", still in one paragraph.
  for (const giveUp of ways) {
    await choose(page, 'Add pictures', 'backend/pictures/logo.webp', 'image/webp');
    await giveUp();
    await text.locator('.placeholder').waitFor({ state: 'detached' });
    await page.keyboard.type('x');
  }
  expect(await read()).toBe('<p>OnexxTwo</p><p>Three</p>');
});

const picture = '<p><img></p>';
const table = (...cells: string[]) =>
  `<table><tbody><tr><td>${cells.join('</td><td>')}</td></tr></tbody></table>`;

// Each case has a stored text, the keys that lead from a click on "One" to the place for the
// picture, and the text expected in the end. With Home the picture lands before "One", and the
// words typed next stand directly before it: "and onOne".
test.each([
  ['a new line', '<p>One</p>', ['End', 'Enter'], `<p>One</p>${picture}<p>and on</p>`],
  ['before words', '<p>Zero</p><p>One</p>', ['Home'], `<p>Zero</p>${picture}<p>and onOne</p>`],
  ['an empty cell', table('One', ''), ['Tab'], table('One', `${picture}<p>and on</p>`)],
  [
    'a new entry',
    '<ul><li>One</li></ul>',
    ['End', 'Enter'],
    `<ul><li>One</li><li>${picture}<p>and on</p></li></ul>`,
  ],
])(
  'a picture stays where it was chosen, in %s, and words go on behind it',
  async (_, stored, keys, expected) => {
    const { page, text, read } = await openTextIn(app, stored, 'article_post');
    await text.getByText('One').click();
    for (const key of keys) await page.keyboard.press(key);
    // The picture is still on its way while the keys below are pressed, so they meet the
    // placeholder and not the finished image.
    const letGo = await holdBack(page, '**/api/media*', 'POST');
    await choose(page, 'Add pictures', 'backend/pictures/logo.webp', 'image/webp');
    await text.locator('.placeholder').waitFor();
    await page.keyboard.type('lost');
    // The undo may take back only the typed word. The placeholder has to survive it, or the
    // picture would have no place to go to.
    await page.keyboard.press('Control+z');
    await page.keyboard.type('and on');
    letGo();
    // The attributes of the image are cut off, as the cases state only where it stands. One
    // replacement is enough, for each case has a single picture.
    await expect.poll(async () => (await read()).replace(/<img [^>]*>/, '<img>')).toBe(expected);
  },
);

test('a key asks before it removes a file beside the caret', async () => {
  const { page, text, read } = await openTextIn(app, `<p>The plan: ${file} and more</p>`);
  await text.getByText('The plan').click({ position: { x: 5, y: 15 } });
  await text.locator('.attachment').click();
  // The click before selects the file, and the arrow moves the caret to just behind it, where
  // Backspace concerns the file.
  await page.keyboard.press('ArrowRight');
  // "Keep it" has to come first, because the second round needs the file to be there still.
  for (const answer of ['Keep it', 'Remove']) {
    await page.keyboard.press('Backspace');
    await press(page, answer);
    await page.locator('.dialog').waitFor({ state: 'detached' });
    expect((await read()).includes('Plan.pdf')).toBe(answer === 'Keep it');
    // The next words are to be bold.
    await page.keyboard.press('Control+b');
  }
});

test('clearing all formatting leaves widgets, galleries, videos and files as they are', async () => {
  // The same text for any word, so that the stored and the expected one differ in nothing but the
  // bold type.
  const write = (word: string) =>
    [
      widget('StaticContent', `<p>${word}</p>`, ' data-widget-conf-design="2"'),
      widget('StaticContent', `<p>${word}</p>`),
      widget('Section', `<div><p>${word}</p></div>`, ' data-widget-conf-grid-type="100"'),
      `${gallery}${film}<p>${file}</p><p>${word}</p>`,
    ].join('');
  const { page, text, read } = await openTextIn(app, write('<b>Soup</b>'));
  // The word occurs four times. The last one stands outside the widgets, so selecting everything
  // starts from the text itself.
  await text.getByText('Soup').last().click();
  await page.keyboard.press('Control+a');
  await press(page, 'Clear formatting');
  expect(await read()).toBe(write('Soup'));
});
