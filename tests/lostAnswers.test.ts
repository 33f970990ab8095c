import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { newId } from '../backend/data/ids';
import type { Person, StoredPost } from '../backend/data/World';
import { readSettings } from '../backend/settings';
import { loseAnswer } from './harness/loseAnswer';
import { openKit } from './harness/openKit';
import { type App, startApp } from './harness/startApp';

/*
 * The server does its work, the answer never arrives, and people try again or give up: nothing may happen twice, and the
 * screen must not say anything else than what is stored. Comments, messages, groups and articles have such tests beside
 * their others.
 */

let app: App;
let ada: Person;
let post: StoredPost;
let departmentBefore: string;
beforeAll(async () => {
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: 'chat_opt_out' }).flags });
  ada = [...app.world.people.values()].find(({ login }) => login === 'ada') as Person;
  departmentBefore = ada.department;
  [post] = [...app.world.posts.values()].slice(-1);
});
afterAll(() => app?.close());
afterEach(() => app.switches.clear());

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const isTold = (page: Page, text = '') => page.getByRole('alert').filter({ hasText: text }).first().waitFor();

interface Case {
  path: () => string;
  lost: [method: string, url: RegExp];
  act: (page: Page) => Promise<unknown>;
  /** What people do then. */
  goOn?: (page: Page) => Promise<unknown>;
  /** What the screen says, and what is stored. */
  shown: (page: Page) => Promise<unknown>;
  stored: () => unknown;
}

const flip = (name: string) => (page: Page) => page.getByRole('switch', { name }).first().click();
const state = (name: string) => (page: Page) =>
  page
    .getByRole('switch', { name })
    .first()
    .getAttribute('aria-checked')
    .then((value) => value === 'true');
const department = (page: Page) => page.locator('[name=department]');

const cases: Record<string, Case> = {
  'a like': {
    path: () => `/content/news/post/${post.id}`,
    lost: ['POST', /\/likes$/],
    act: flip('Like'),
    shown: state('Like'),
    stored: () => post.likedBy.has(ada.id),
  },
  'the switch of a setting': {
    path() {
      ada.config.chatOptOut = true;
      return '/settings/account';
    },
    lost: ['PUT', /\/users\/me\/config$/],
    act: flip('Use the chat'),
    shown: state('Use the chat'),
    stored: () => !ada.config.chatOptOut,
  },
  'a choice of notifications': {
    path: () => '/settings/notifications',
    lost: ['PUT', /\/users\/me\/config$/],
    act: flip('Emails for news'),
    shown: state('Emails for news'),
    stored: () => ada.config.notificationSettings?.posts?.email,
  },
  'a group that is joined': {
    path: () => '/',
    lost: ['PUT', /\/groups\/\w+\/users/],
    async act(page) {
      await page.evaluate(() => window.zarn.load('vel.ui.groupManager').then((manager) => manager.show()));
      await page.locator('.group-chooser input:enabled:not(:checked)').first().click();
    },
    shown: (page) => page.locator('.group-chooser input:checked').count(),
    stored: () => ada.groupIDs.length,
  },
  'a language': {
    path: () => '/settings/language',
    lost: ['PUT', /\/users\/me\/config$/],
    act: (page) => page.locator('#languageChooser').selectOption('fr'),
    shown: (page) => page.locator('#languageChooser').inputValue(),
    stored: () => ada.config.locale?.slice(0, 2),
  },
  'a profile whose old value is typed again': {
    path: () => `/profile/${ada.id}`,
    lost: ['PUT', /\/users\/me$/],
    async act(page) {
      await department(page).fill('Another one');
      await press(page, 'Save');
    },
    async goOn(page) {
      await department(page).fill(departmentBefore);
      await press(page, 'Save');
      await page.getByText('Your profile has been saved.').waitFor();
    },
    shown: (page) => department(page).inputValue(),
    stored: () => ada.department,
  },
};

test.each(Object.entries(cases))('%s whose answer is lost is shown as it is stored', async (_, lostCase) => {
  const { path, lost, act, goOn, shown, stored } = lostCase;
  const page = await app.open(path(), { as: 'ada' });
  const before = stored();
  await page.waitForLoadState('networkidle');
  await loseAnswer(page, ...lost);
  await act(page);
  await isTold(page);
  if (goOn) await goOn(page);
  else expect(stored()).not.toEqual(before);
  await expect.poll(() => shown(page)).toEqual(stored());
});

test.each(['classic', 'routed'])(
  'who gives up the change of a comment after a lost answer sees what others read, in a %s list',
  async (list) => {
    const flags = list === 'routed' ? { DEMO_FLAGS: 'ostrelan_client_pages_rework' } : {};
    const other = await startApp({ flags: readSettings(flags).flags });
    const { world } = other;
    const [{ id: postID }] = [...world.posts.values()].slice(-1);
    const [author] = [...world.people.values()].filter(({ login }) => login === 'ada');
    const comment = { id: newId(), postID, authorID: author.id, text: 'Old words', image: null };
    const created = new Date().toISOString();
    world.comments.set(comment.id, { ...comment, created, hidden: false, likedBy: new Set<string>() });
    const page = await other.open(`/content/news/post/${postID}`, { as: 'ada' });
    const shown = page.locator('.comment').filter({ hasText: 'Old words' });
    await shown.getByRole('button', { name: 'Actions for this comment' }).click();
    await page.getByRole('dialog').last().getByRole('button', { name: 'Edit comment' }).click();
    await page.locator('.edit-mode textarea').fill('New words');
    await loseAnswer(page, 'PUT', /\/comments\/\w+$/);
    await press(page, 'Save');
    await isTold(page, 'may be stored already');
    await press(page, 'Cancel');
    await page.locator('.comment-content', { hasText: 'New words' }).waitFor();
    await other.close();
  },
);

test('posts that are published or deleted again after a lost answer notify nobody twice', async () => {
  const page = await openKit(app, { as: 'maria' });
  const desk = page.locator('.kit-administration');
  const [draft] = app.world.drafts.values();
  const title = draft.contents.en_US?.title ?? '';
  const sent: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith(draft.id) && request.method() !== 'GET') sent.push(request.method());
  });
  await desk.getByLabel('Channel').selectOption(draft.channelID);
  for (const [name, method] of [
    ['Publish', 'PUT'],
    ['Delete', 'DELETE'],
  ]) {
    await desk.getByLabel(`Choose “${title}”`).check();
    await desk.getByRole('button', { name, exact: true }).click();
    await loseAnswer(page, method, new RegExp(`${draft.id}$`));
    const confirm = page.locator('.dialog:not(.closing) .ok-button');
    await confirm.click();
    await isTold(page);
    await confirm.click();
    await page.waitForFunction(() => !document.querySelector('.dialog'));
  }
  expect(sent).toEqual(['PUT', 'DELETE', 'DELETE']);
  expect(app.world.posts.has(draft.id)).toBe(false);
});
