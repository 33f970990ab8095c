/*
 * Tests the editor for posts and pages from the first click to the stored result. A test acts in
 * the browser and then reads `app.world`, the data of the backend that runs alongside it. Most
 * tests begin with `addArticle`, which copies one article chosen at the start, so they don't get
 * in each other's way although they share one app. A closed editor is the sign that a save has
 * gone through, so `isClosed` comes before a look at the stored data. Slow, failing and lost
 * answers are arranged just before the step they are meant for, because opening the editor makes
 * calls too.
 */
import { randomBytes } from 'node:crypto';
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { notificationsOf } from '../backend/data/notifications';
import type { StoredPost } from '../backend/data/World';
import { readSettings } from '../backend/settings';
import { endSession } from './harness/endSession';
import { findPerson } from './harness/findPerson';
import { holdBack } from './harness/holdBack';
import { loseAnswer } from './harness/loseAnswer';
import { signIn } from './harness/signIn';
import { type App, type OpenOptions, startApp } from './harness/startApp';
import { waitAMinute } from './harness/waitAMinute';

let app: App;
beforeAll(async () => {
  const optional = ['intranet_content_widgets', 'dynamic_page_widgets', 'anchor_link_plugin'];
  app = await startApp({ flags: [...readSettings({}).flags, 'outdated_content_warning', ...optional] });
  // The article has to suit all the tests: its English title is extended in each copy, and its
  // channel is one where new articles are published. A channel that can't be found gives an
  // undefined `contentType`, which rules the post out.
  const found = [...app.world.posts.values()].find(({ channelID, contents, gathers }) => {
    const { contentType, isQuiet } = app.world.channels.get(channelID) ?? {};
    const isArticle = contentType === 'articles' && !isQuiet && !gathers?.length;
    return isArticle && contents.en_US?.title && contents.de_DE?.image;
  });
  // Cloning undefined would succeed, and the failure would only show up later, in `addArticle`,
  // with a less helpful message.
  if (!found) throw new Error('There is no such article');
  original = structuredClone(found);
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const sizes = ['phone', 'desktop'] as const;

/** An article in both languages, as the company has written it. */
let original: StoredPost;

/** Adds a copy of it with texts of its own, for one test alone. */
function addArticle(): StoredPost {
  // Twelve random bytes give 24 hex digits. They also go into the title and the text, so a search
  // by title can't meet another copy.
  const id = randomBytes(12).toString('hex');
  // The clone has to be deep. A spread alone would share `contents` with `original`, and a change
  // in one test would reach the copies made after it.
  const post = { ...structuredClone(original), id };
  const { en_US } = post.contents;
  post.contents.en_US = {
    ...en_US,
    title: `${en_US?.title} ${id}`,
    content: `<p>This is ${id}.</p>${en_US?.content}`,
  };
  // The map holds the very object that is returned. That is why tests can read `post.contents`
  // after a save, and why they clone it first when they need the earlier state.
  app.world.posts.set(id, post);
  return post;
}

/**
 * These look for their element anew at each use, so they also work after the editor has been drawn
 * again. Without `exact`, "Publish" would also match "Publish and notify", and "Save" would match
 * "Save my version".
 */
const title = (page: Page) => page.getByRole('textbox', { name: 'Title', exact: true });
const save = (page: Page) => page.getByRole('button', { name: 'Save', exact: true });
const publish = (page: Page) => page.getByRole('button', { name: 'Publish', exact: true });

/** Puts the caret into the first paragraph, which may lie below the dialog's buttons. */
async function clickText(page: Page): Promise<void> {
  const paragraph = page.frameLocator('.rich-text-field iframe').locator('body > p').first();
  await paragraph.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  await paragraph.click();
}

/**
 * The title field stands for the whole editor. If a question or an error keeps the editor open,
 * this fails once the poll runs out of time.
 */
const isClosed = (page: Page) => expect.poll(() => title(page).count()).toBe(0);

/** Opens the post and then the editor, as its authors do. */
async function openEditor(post: StoredPost, options: OpenOptions = {}): Promise<Page> {
  // The options come last, so a test can replace the default person as well as the size.
  const page = await app.open(`/content/news/article/${post.id}`, { as: 'maria', ...options });
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await title(page).waitFor();
  return page;
}

/** Begins a new article in the channel. */
async function openNewArticle(channelID: string, options: OpenOptions = {}): Promise<Page> {
  const page = await app.open('/', { as: 'maria', ...options });
  await beginArticle(page, channelID);
  return page;
}

async function beginArticle(page: Page, channelID: string): Promise<void> {
  // The navigation exists only once the app has started, and the next step may call it.
  await page.waitForFunction(() => window.NavigationMgr?.page);
  await page.evaluate(async (id) => {
    const record = { contentType: 'post', channelID: id, postType: 'articles' };
    // On mobile the editor is a page that is navigated to, elsewhere a dialog that is loaded and
    // shown. Both get the same record.
    if (window.vel.mobile) window.NavigationMgr.goTo('/editor', record);
    else await (await window.zarn.load('corvane.ui.editor')).show(record);
  }, channelID);
  await title(page).waitFor();
}

describe.each(sizes)('on a %s', (size) => {
  test('what is typed right before a save is saved, and nothing else changes', async () => {
    const post = addArticle();
    // The save changes `post` itself, so the texts to compare with must be copied before the
    // editor opens.
    const { en_US, de_DE } = structuredClone(post.contents);
    const page = await openEditor(post, { size });
    // `fill` would replace the title. With the caret at the end, the keys are added to it one by
    // one, as a person would type them.
    await title(page).press('End');
    await title(page).pressSequentially(' today');
    await clickText(page);
    await page.keyboard.type('Look');
    await save(page).click();
    await isClosed(page);
    const { content = '', ...others } = post.contents.en_US ?? {};
    expect(content).toContain('Look');
    expect(post.contents.de_DE).toEqual(de_DE);
    // The click may put the caret anywhere in the paragraph, so the place of "Look" isn't known.
    // Taking the word out again has to give exactly the old text.
    expect({ ...others, content: content.replace('Look', '') }).toEqual({
      ...en_US,
      title: `${en_US?.title} today`,
    });
    // The reader's view behind the editor has to show the new title without being reloaded.
    await page
      .getByRole('heading', { name: `${en_US?.title} today` })
      .last()
      .waitFor();
  });

  test('a save that fails leaves every word, and the next try works', async () => {
    const post = addArticle();
    const page = await openEditor(post, { size });
    await title(page).fill('Written with care');
    await app.stop();
    await save(page).click();
    // The failure must have been reported before the field is read. Otherwise the check could pass
    // while the save is still running.
    await page.locator('.growl.error').first().waitFor();
    expect(await title(page).inputValue()).toBe('Written with care');
    await title(page).fill('Written with more care');
    await app.resume();
    await waitAMinute(page);
    await save(page).click();
    await isClosed(page);
    expect(post.contents.en_US?.title).toBe('Written with more care');
  });

  test('three presses publish one post and tell its readers once', async () => {
    const { channelID } = addArticle();
    const page = await openNewArticle(channelID, { size });
    // The ids from before the test tell the new post apart from those that other tests have left
    // in the shared world.
    const before = new Set(app.world.posts.keys());
    await title(page).fill(`Once on a ${size}`);
    // The delay keeps the first call unanswered while the button is pressed again.
    app.switches.set({ call: `POST /api/installations/${channelID}/articles`, answer: 'slow', delay: 700 });
    await publish(page).click();
    await page.getByRole('button', { name: 'Publish and notify' }).click();
    // The further presses are forced, as the button may be disabled or covered, and their failures
    // are ignored, as it may be gone. Together they take about 600 ms at most, less than the 700
    // ms of the answer.
    for (const _ of [1, 2])
      await publish(page)
        .click({ force: true, timeout: 300 })
        .catch(() => {});
    await isClosed(page);
    const added = [...app.world.posts.keys()].filter((id) => !before.has(id));
    expect(added).toHaveLength(1);
    const ada = findPerson(app.world, 'ada');
    expect(notificationsOf(app.world, ada).filter(({ post }) => post.id === added[0])).toHaveLength(1);
  });

  test('a picture is published with the words that were written while it uploaded', async () => {
    const { channelID } = addArticle();
    const page = await openNewArticle(channelID, { size });
    await title(page).fill(`A picture from a ${size}`);
    await page.frameLocator('.rich-text-field iframe').locator('body').click();
    // With a second to go until the upload is answered, the words below are typed while the
    // picture is still on its way.
    app.switches.set({ call: 'POST /api/media', answer: 'slow', delay: 1000 });
    // The wait begins before the click, since a chooser that opened earlier would be missed. It is
    // awaited only after the click that causes it.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Add pictures' }).last().click();
    await (await chooser).setFiles('backend/pictures/logo.webp');
    await page.keyboard.press('Enter');
    await page.keyboard.type('And on');
    await expect.poll(() => publish(page).isEnabled()).toBe(true);
    await publish(page).click();
    await page.getByRole('button', { name: 'Publish and notify' }).click();
    await isClosed(page);
    const post = [...app.world.posts.values()].find(
      ({ contents }) => contents.en_US?.title === `A picture from a ${size}`,
    );
    // The pattern is anchored at both ends, so the picture and the words must be the whole text,
    // in this order, with no empty paragraph or placeholder left over.
    expect(post?.contents.en_US?.content).toMatch(/^<p><img [^>]*><\/p><p>And on<\/p>$/);
  });

  test('whoever leaves with unsaved words is asked, and keeps them all', async () => {
    const page = await openEditor(addArticle(), { size });
    await title(page).fill('Not finished');
    const close = () => page.getByRole('button', { name: 'Close' }).click();
    const dismiss = () => page.keyboard.press('Escape');
    // Each way out is tried in the same editor, so the words also have to survive the round
    // before.
    for (const leave of size === 'phone' ? [close] : [dismiss, () => page.goBack()]) {
      await leave();
      const keep = page.getByRole('button', { name: 'Keep editing' });
      await keep.click();
      // The question must be gone before the next round, or its old button could be taken for the
      // new one.
      await keep.waitFor({ state: 'detached' });
      expect(await title(page).inputValue()).toBe('Not finished');
    }
    let isAsked = false;
    // Once there is a listener, Playwright no longer answers the browser's question by itself, so
    // it has to be dismissed here. Dismissing it means staying on the page.
    page.once('dialog', (dialog) => {
      isAsked = true;
      void dialog.dismiss();
    });
    // `page.reload()` would wait for a navigation that doesn't happen once the question is
    // dismissed.
    await page.evaluate(() => window.location.reload());
    await expect.poll(() => isAsked).toBe(true);
    expect(await title(page).inputValue()).toBe('Not finished');
  });
});

/**
 * Changes the stored post directly, as if someone else had just saved it: a new English title and
 * a later `updated`. An editor that is already open still holds the older state.
 */
const otherSave = (post: StoredPost) => {
  post.contents.en_US = { ...post.contents.en_US, title: 'From a colleague' };
  post.updated = new Date().toISOString();
};

test('where a channel isn’t published, nobody is asked about notifications', async () => {
  const { channelID } = addArticle();
  const page = await app.open('/', { as: 'maria' });
  // Only this page sees the channel as unpublished. The real answer is passed on with one field
  // replaced, and the stored channel stays as it is for the other tests.
  await page.route(`**/api/installations/${channelID}`, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), published: null } });
  });
  await beginArticle(page, channelID);
  await title(page).fill('For later');
  await publish(page).click();
  // Nothing has answered a question about notifications, so the editor can only close if none was
  // asked.
  await isClosed(page);
  const titles = [...app.world.posts.values()].map(({ contents }) => contents.en_US?.title);
  expect(titles).toContain('For later');
});

test('a post that the reader has had for a while is edited as it is by now', async () => {
  const post = addArticle();
  const page = await app.open(`/content/news/article/${post.id}`, { as: 'maria' });
  const edit = page.getByRole('button', { name: 'Edit', exact: true });
  await edit.waitFor();
  // The page has already loaded the post by now, so the new title can only come from a fresh look
  // at the server.
  otherSave(post);
  await edit.click();
  await expect.poll(() => title(page).inputValue()).toBe('From a colleague');
});

// Each row names the answer, the title stored afterwards and the title then shown in the editor,
// where undefined means that the editor closes. After "Go back", for example, the server keeps
// "From a colleague" while the field still says "Mine".
test.each([
  ['Go back', 'From a colleague', 'Mine'],
  ['Save my version', 'Mine', undefined],
  ['Load newer version', 'From a colleague', 'From a colleague'],
])('who would overwrite a colleague is warned, and can choose "%s"', async (answer, stored, shown) => {
  const post = addArticle();
  const page = await openEditor(post);
  await title(page).fill('Mine');
  otherSave(post);
  await save(page).click();
  await page.getByRole('button', { name: answer }).click();
  if (shown) await expect.poll(() => title(page).inputValue()).toBe(shown);
  else await isClosed(page);
  expect(post.contents.en_US?.title).toBe(stored);
});

test('a language is added as a copy, and another one removed', async () => {
  const post = addArticle();
  const { en_US } = structuredClone(post.contents);
  const page = await openEditor(post);
  await page.getByRole('tab', { name: 'German' }).click();
  await page.getByRole('button', { name: 'Remove...' }).click();
  await page.getByRole('button', { name: 'Remove it' }).click();
  await page.getByRole('button', { name: 'Add...' }).click();
  await page.getByLabel('Choose the language').focus();
  await page.keyboard.press('ArrowDown');
  await page.getByRole('option', { name: 'French' }).click();
  await page.getByRole('switch', { name: 'Copy Existing Contents' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('tab', { name: 'French', selected: true }).waitFor();
  await title(page).fill('En français');
  await save(page).click();
  await isClosed(page);
  const { kicker, teaser, content, image, imageCaption } = en_US ?? {};
  const fr_FR = { title: 'En français', kicker, teaser, content, image, imageCaption };
  // The whole object is compared, so German must be gone and English untouched. `toEqual` treats
  // an undefined field like a missing one, so it doesn't matter whether the article has a kicker,
  // for example.
  expect(post.contents).toEqual({ en_US, fr_FR });
});

test('a machine translates the words, and pictures come along', async () => {
  const post = addArticle();
  const page = await openEditor(post);
  await page.getByRole('button', { name: 'Add...' }).click();
  await page.getByRole('switch', { name: 'Copy Existing Contents' }).click();
  await page.getByRole('switch', { name: 'Automatically Translate' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  // No language was chosen in the dialog, so French is the one it suggests by itself.
  await page.getByRole('tab', { name: 'French', selected: true }).waitFor();
  await save(page).click();
  await isClosed(page);
  const { en_US, fr_FR } = post.contents;
  // The backend's translation puts the language in front of the words, so "Hello" becomes "[fr_FR]
  // Hello". The picture has to be the same as in English.
  expect([fr_FR?.title, fr_FR?.image]).toEqual([`[fr_FR] ${en_US?.title}`, en_US?.image]);
  expect(fr_FR?.content).toContain('[fr_FR]');
});

test('who writes on while a machine translates stays in their language', async () => {
  const post = addArticle();
  const page = await openEditor(post);
  // The translation takes two seconds, so the first half of the title is written before it arrives
  // and the second half after.
  app.switches.set({ call: 'POST /api/translations', answer: 'slow', delay: 2000 });
  await page.getByRole('button', { name: 'Add...' }).click();
  await page.getByRole('switch', { name: 'Copy Existing Contents' }).click();
  await page.getByRole('switch', { name: 'Automatically Translate' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await title(page).fill('Half ');
  await page.getByRole('tab', { name: 'French' }).waitFor();
  // These keys go to whatever has the focus. If the arriving translation moved it or switched to
  // the French tab, the words would be missing from the English title.
  await page.keyboard.type('a sentence');
  await save(page).click();
  await isClosed(page);
  expect(post.contents.en_US?.title).toBe('Half a sentence');
  expect(post.contents.fr_FR?.title).toContain('[fr_FR]');
});

test('readers see the part of a picture that its editor has chosen', async () => {
  const post = addArticle();
  const page = await openEditor(post);
  await page.getByRole('button', { name: 'Crop picture' }).click();
  await page.getByRole('slider').fill('2');
  await page.getByRole('button', { name: 'OK' }).click();
  await save(page).click();
  await isClosed(page);
  // The address has to carry the chosen part in whole numbers, in the form
  // "c_crop,x_10,y_20,w_300,h_200".
  expect(post.contents.en_US?.image?.crop?.url).toMatch(/c_crop,x_\d+,y_\d+,w_\d+,h_\d+/);
  await page.locator('img[src*="c_crop"]').first().waitFor();
});

test('a post is withdrawn, and another one deleted, with an answer each time', async () => {
  const [withdrawn, deleted] = [addArticle(), addArticle()];
  for (const [post, button, answer] of [
    [withdrawn, 'Withdraw post', 'Withdraw'],
    [deleted, 'Delete', 'Move to trash'],
  ] as const) {
    const page = await openEditor(post);
    await page.getByText('More settings').click();
    await page.getByRole('button', { name: button, exact: true }).click();
    await page.getByRole('button', { name: answer, exact: true }).click();
    await isClosed(page);
  }
  const { posts, drafts } = app.world;
  // A withdrawn post moves from the posts to the drafts, whereas a deleted one is in neither of
  // them.
  expect([withdrawn, deleted].map(({ id }) => [posts.has(id), drafts.has(id)])).toEqual([
    [false, true],
    [false, false],
  ]);
});

test('the settings of a post follow a colleague’s, and are saved with it', async () => {
  const post = addArticle();
  const page = await openEditor(post);
  await page.getByText('More settings').click();
  const comments = page.getByRole('switch', { name: 'comment' });
  otherSave(post);
  // The colleague has turned comments off. Loading the newer version must bring this into the open
  // form, and the click below then turns them on again.
  post.settings = { commentingEnabled: false };
  await save(page).click();
  await page.getByRole('button', { name: 'Load newer version' }).click();
  await expect.poll(() => comments.isChecked()).toBe(false);
  await comments.click();
  await page.getByRole('radio', { name: 'Another link' }).click();
  await page.getByText('More settings').click();
  // The link is still empty here, and its section has been clicked once more. This save must leave
  // the editor open with the field within reach, and only the next one closes it.
  await save(page).click();
  await page.getByRole('textbox', { name: 'Another link' }).fill('https://kesmo.example/tour');
  await save(page).click();
  await isClosed(page);
  expect(post.settings).toEqual({ commentingEnabled: true, sharedLink: 'https://kesmo.example/tour' });
});

test('a post that can’t be loaded can be tried again', async () => {
  const post = addArticle();
  const page = await app.open(`/content/news/article/${post.id}`, { as: 'maria' });
  const edit = page.getByRole('button', { name: 'Edit', exact: true });
  await edit.waitFor();
  // Set only after the reader's page has loaded, so that its own call isn't hit. It counts for one
  // call, so the second try gets the post.
  app.switches.set({ call: `GET /api/posts/${post.id}`, answer: 'overloaded', times: 1 });
  await edit.click();
  await page
    .locator('.editor-dialog')
    .getByRole('button', { name: /again|reload/i })
    .click();
  await expect.poll(() => title(page).inputValue()).toBe(post.contents.en_US?.title);
});

test('a page is saved with the word that was typed last', async () => {
  // The page's text has to begin with a paragraph, because `clickText` looks for one directly in
  // the body.
  const [pageRecord] = [...app.world.pages.values()].filter(({ contents }) =>
    contents?.en_US?.content?.startsWith('<p>'),
  );
  // Reads the stored record anew each time and drops white space between tags, so "</p> <p>" and
  // "</p><p>" count as the same. The editor may lay out its markup differently without having
  // changed the text.
  const read = () => pageRecord.contents?.en_US?.content?.replace(/>\s+</g, '><');
  const before = read();
  const page = await app.open('/', { as: 'maria' });
  await page.evaluate(async (installationID) => {
    const editor = await window.zarn.load('corvane.ui.editor');
    await editor.show({ contentType: 'page', installationID });
  }, pageRecord.id);
  await clickText(page);
  await page.keyboard.type('Word');
  await save(page).click();
  await page.locator('.editor-dialog').waitFor({ state: 'detached' });
  expect(read()).toContain('Word');
  expect(read()?.replace('Word', '')).toBe(before);
});

test('contributors write posts of their own, and change no others', async () => {
  const { channelID } = addArticle();
  const page = await openNewArticle(channelID, { as: 'deniz' });
  // `count()` doesn't wait, but the title field is already there, so the form has been drawn by
  // now.
  expect(await page.getByText('More settings').count()).toBe(0);
  await title(page).fill('From the line');
  await publish(page).click();
  await isClosed(page);
  // Relies on the backend putting new posts at the front of the map. The copy from `addArticle` is
  // appended at its end.
  const [post] = app.world.posts.values();
  expect(post.contents.en_US?.title).toBe('From the line');
});

test('a save shows that it has begun, however slowly the server says whether somebody else has saved', async () => {
  const post = addArticle();
  const page = await openEditor(post);
  await title(page).fill('On a slow train');
  // Held back only now, since opening the editor has to load the same post. The save looks at the
  // stored state first, and that look stays unanswered until `letGo` is called.
  const letGo = await holdBack(page, `**/api/posts/${post.id}*`, 'GET');
  await save(page).click();
  await page.getByRole('button', { name: 'Save ...', disabled: true }).waitFor();
  letGo();
  await isClosed(page);
  expect(post.contents.en_US?.title).toBe('On a slow train');
});

test('whoever comes back to a text that somebody else has saved can keep the own one', async () => {
  const post = addArticle();
  const page = await openEditor(post);
  await title(page).fill('Mine');
  otherSave(post);
  // Stands for the return to the tab, upon which the editor looks for newer versions.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await page.getByRole('button', { name: 'Load newer version' }).waitFor();
  // The focus is where nothing can be lost.
  await expect.poll(() => page.evaluate(() => document.activeElement?.textContent)).toBe('Go back');
  // Enter presses the button that has the focus, which is "Go back".
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Load newer version' }).waitFor({ state: 'detached' });
  expect(await title(page).inputValue()).toBe('Mine');
});

test('the keyboard goes from the fields through the text to the buttons, and back through its toolbar', async () => {
  const page = await openEditor(addArticle());
  await page.locator('.rich-text-field iframe').waitFor();
  // Presses the key until the condition holds, 25 times at most, and not at all if it holds
  // already. `found` runs in the browser, so it can't use variables of the test.
  const press = async (key: string, found: () => boolean) => {
    for (let presses = 0; presses < 25 && !(await page.evaluate(found)); presses++)
      await page.keyboard.press(key);
    expect(await page.evaluate(found)).toBe(true);
  };
  await title(page).focus();
  await press('Tab', () => document.activeElement?.textContent === 'Save');
  // Going on from "Save", the focus has to come round to the text again.
  await press('Tab', () => document.activeElement?.tagName === 'IFRAME');
  await press('Shift+Tab', () => document.activeElement?.tagName === 'TEXTAREA');
});

test('an update without text isn’t published, and what is typed next is its text', async () => {
  const [channel] = [...app.world.channels.values()].filter(({ contentType }) => contentType === 'updates');
  const page = await app.open('/', { as: 'maria' });
  await page.locator('.feed-post, article').first().waitFor();
  await page.evaluate(async (channelID) => {
    await (await window.zarn.load('corvane.ui.editor')).show({ contentType: 'post', channelID });
  }, channel.id);
  const text = page.frameLocator('.rich-text-field iframe').locator('body');
  await text.waitFor();
  await publish(page).click();
  // The refused attempt has to put the focus into the text, because the words below are typed
  // without a click.
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName)).toBe('IFRAME');
  await page.keyboard.type('Gate 2 is open');
  expect((await text.innerText()).trim()).toBe('Gate 2 is open');
});

const saysMaybeStored = (page: Page) => page.getByRole('alert').getByText('may be stored already').waitFor();

// The next try is made once with the same title and once with a longer one, so it can't be
// recognised merely by having the same content.
test.each([
  ['was lost', ''],
  ['was lost', ' – and more'],
  ['was a fault of the server', ' – and more'],
])('an article whose answer %s appears once, also with "%s"', async (answer, added) => {
  const { channelID } = addArticle();
  const page = await openNewArticle(channelID);
  const before = new Set(app.world.posts.keys());
  const name = `Written once ${randomBytes(3).toString('hex')}`;
  await title(page).fill(name);
  const call = `/api/installations/${channelID}/articles`;
  const isLost = answer === 'was lost';
  if (isLost) await loseAnswer(page, 'POST', `**${call}`);
  else app.switches.set({ call: `POST ${call}`, answer: 'fault', times: 1 });
  await publish(page).click();
  await page.getByRole('button', { name: 'Publish and notify' }).click();
  await (isLost ? saysMaybeStored(page) : page.getByText('Something went wrong on the server').waitFor());
  await title(page).fill(name + added);
  // This time no question about notifications is answered, so the repeated attempt has to go
  // through without one.
  await publish(page).click();
  await isClosed(page);
  const posts = [...app.world.posts.values()].filter(({ id }) => !before.has(id));
  // There must be one new post, and it must have the latest title. Neither a second copy nor the
  // first wording may remain.
  expect(posts.map(({ contents }) => contents.en_US?.title)).toEqual([name + added]);
  // A second notification would come after the first save.
  expect(posts[0].notifiedAt).toBeUndefined();
});

test('an article whose answer was lost appears once, also when its author has to sign in before the next try', async () => {
  const { channelID } = addArticle();
  const page = await openNewArticle(channelID);
  const name = `Written once ${randomBytes(3).toString('hex')}`;
  await title(page).fill(name);
  await loseAnswer(page, 'POST', `**/api/installations/${channelID}/articles`);
  await publish(page).click();
  await page.getByRole('button', { name: 'Publish and notify' }).click();
  await saysMaybeStored(page);
  await endSession(app, page);
  await publish(page).click();
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
  await signIn(page, 'maria');
  // Signing in must lead back to the editor with the unsaved title, before anything is sent again.
  await expect.poll(() => title(page).inputValue()).toBe(name);
  await publish(page).click();
  await isClosed(page);
  const posts = [...app.world.posts.values()].filter(({ contents }) => contents.en_US?.title === name);
  expect(posts.length).toBe(1);
});

test('who saves again after a lost answer isn’t warned of the own changes', async () => {
  const post = addArticle();
  const page = await openEditor(post);
  await title(page).fill('Mine');
  await loseAnswer(page, 'PUT', `**/api/posts/${post.id}`);
  await save(page).click();
  await saysMaybeStored(page);
  // The server may have a newer version by now, but it is the author's own. A warning would keep
  // the editor open, and `isClosed` would fail.
  await save(page).click();
  await isClosed(page);
  expect(post.contents.en_US?.title).toBe('Mine');
});

test.each(sizes)('a save on a %s that is never answered lets its author go on or leave', async (size) => {
  const post = addArticle();
  const page = await openEditor(post, { size });
  await title(page).fill('Into the void');
  // The clock is replaced before the save, so that the timer which the save starts can be moved
  // forward below.
  await page.clock.install();
  // Reading goes through as usual. For any other method the handler does nothing with the request,
  // which therefore stays open without an answer.
  await page.route(
    `**/api/posts/${post.id}`,
    (route) => route.request().method() === 'GET' && route.continue(),
  );
  // The time to wait for an answer begins with the save itself, which comes after a look at what is stored.
  const sent = page.waitForRequest(
    (request) => request.url().endsWith(`/api/posts/${post.id}`) && request.method() !== 'GET',
  );
  await save(page).click();
  await page
    .getByText(/^Sav(e|ing) \.\.\.$/)
    .first()
    .waitFor();
  await sent;
  // Skips twenty seconds without waiting for them. The save has to have given up by then.
  await page.clock.fastForward(20_000);
  await saysMaybeStored(page);
  expect(await title(page).inputValue()).toBe('Into the void');
  await page.getByRole('button', { name: size === 'phone' ? 'Close' : 'Cancel' }).click();
  await page.getByRole('button', { name: 'Discard' }).click();
  await isClosed(page);
});

test('an article in the phone app is there again once its author has signed in anew', async () => {
  const post = addArticle();
  const page = await openEditor(post, { phone: 'ios' });
  await title(page).fill('Written for an hour');
  await endSession(app, page);
  // The phone asks whether to sign in.
  page.once('dialog', (question) => void question.accept());
  // Something else may ask for the sign-in first, and a click would wait for what comes then.
  await save(page).dispatchEvent('click');
  // The old editor has to be gone first. Otherwise its title field could pass for the restored
  // one.
  await page.getByRole('textbox', { name: 'Title' }).waitFor({ state: 'detached' });
  await signIn(page, 'maria');
  await expect.poll(() => title(page).inputValue()).toBe('Written for an hour');
  await save(page).click();
  await isClosed(page);
  expect(post.contents.en_US?.title).toBe('Written for an hour');
});

/** The page as it comes back when the browser has discarded it meanwhile, to save memory. */
async function bringBackDiscarded(page: Page): Promise<Page> {
  // Hides the page, which is the app's occasion to keep what is unsaved, and then takes the
  // session's storage as a plain object that can be handed to the test.
  const kept = await page.evaluate(() => {
    // Browsers without a screen never hide a window.
    Object.defineProperty(document, 'hidden', { value: true });
    document.dispatchEvent(new Event('visibilitychange'));
    return { ...sessionStorage };
  });
  // A new page of the same context shares its cookies and local storage, but not its session
  // storage, which therefore has to be carried over.
  const next = await page.context().newPage();
  // The script runs before those of the app, so the items are there when it starts. It runs again
  // at each further navigation of this page and would put them back.
  await next.addInitScript((items) => void Object.assign(sessionStorage, items), kept);
  await next.goto(page.url());
  return next;
}

test('an article comes back with a discarded page until it is saved, and never over a colleague’s words', async () => {
  const post = addArticle();
  let page = await openEditor(post);
  await title(page).fill('Mine');
  page = await bringBackDiscarded(page);
  await expect.poll(() => title(page).inputValue()).toBe('Mine');
  await save(page).click();
  await isClosed(page);
  // Once the article is saved, its kept copy must be gone. If it were still used, the editor would
  // show "Mine" instead of this title.
  if (post.contents.en_US) post.contents.en_US.title = 'Corrected';
  page = await bringBackDiscarded(page);
  await page.getByRole('button', { name: 'Edit', exact: true }).click();
  await expect.poll(() => title(page).inputValue()).toBe('Corrected');
});

test('an article that was on its way when the browser discarded its page appears once', async () => {
  const { channelID } = addArticle();
  let page = await openNewArticle(channelID);
  const name = `Sent once ${randomBytes(3).toString('hex')}`;
  await title(page).fill(name);
  const request = `/api/installations/${channelID}/articles`;
  // Three seconds leave time to discard the page while the server still owes its answer.
  app.switches.set({ call: `POST ${request}`, answer: 'slow', delay: 3000 });
  const isSent = page.waitForRequest((sent) => sent.method() === 'POST' && sent.url().includes(request));
  await publish(page).click();
  await page.getByRole('button', { name: 'Publish and notify' }).click();
  // The page may only be discarded after the request has left, or the article would never have
  // been on its way.
  await isSent;
  page = await bringBackDiscarded(page);
  await expect.poll(() => title(page).inputValue()).toBe(name);
  await publish(page).click();
  await isClosed(page);
  const posts = [...app.world.posts.values()].filter(({ contents }) => contents.en_US?.title === name);
  expect(posts.length).toBe(1);
});

test('a tap on "Save" says on phones that a picture is still on its way', async () => {
  const page = await openEditor(addArticle(), { size: 'phone' });
  // Ten seconds are long enough for the upload to be still running when "Save" is tapped.
  app.switches.set({ call: 'POST /upload/images', answer: 'slow', delay: 10_000 });
  await page.getByRole('button', { name: 'Choose something else' }).click();
  await page.getByRole('button', { name: 'Add a picture' }).first().click();
  const chooser = page.waitForEvent('filechooser');
  await page.locator('.image-upload').getByRole('button').first().click();
  await (await chooser).setFiles('backend/pictures/logo.webp');
  // The tap is forced, so it is made even if the button counts as disabled or covered, and the
  // message has to appear all the same.
  await save(page).click({ force: true });
  await page.getByRole('alert').getByText('Please wait').waitFor();
});
