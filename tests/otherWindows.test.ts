/*
 * Checks what two windows of one browser do to each other when somebody signs in or out, or when
 * the session ends. openTwo gives both windows the same browser context, with a message begun in
 * the first; the tests then act in one window and poll the other, since the change arrives there
 * on its own. What one person has read or typed must not show for the next, yet the draft must
 * come back to its writer. The app is shared by the tests, and the last one changes its branch.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { createBranch } from '../backend/data/branch';
import { letWrite } from '../backend/data/chats/conversations';
import { readSettings } from '../backend/settings';
import { endSession } from './harness/endSession';
import { goTo } from './harness/goTo';
import { signIn } from './harness/signIn';
import { type App, startApp } from './harness/startApp';

let app: App;
let chat: string;
beforeAll(async () => {
  app = await startApp();
  chat = `/content/chat/${app.world.menu.find(({ pluginID }) => pluginID === 'chat')?.id}`;
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const nameField = (page: Page) => page.getByRole('textbox', { name: 'Username or email address' });
const messageField = (page: Page) => page.getByRole('textbox', { name: 'Your message' });
/**
 * evaluate fails when the page is replaced while it runs, which happens as a window changes users.
 * Undefined instead of an error lets the poll try again.
 */
const getUser = (page: Page) =>
  page.evaluate(() => window.vel?.authMgr?.getUser()?.firstName).catch(() => undefined);

/** Ada's window with a message that she has begun, and another one of the same browser. */
async function openTwo(size: 'desktop' | 'phone') {
  // Every call writes the same text into the shared world, so later runs may find it several times
  // in the conversation; that is why the last one is awaited below.
  letWrite(app.world, { from: 'wilk', to: 'ada', text: 'Only for your eyes' });
  const page = await app.open('/', { as: 'ada', size });
  await goTo(page, chat);
  await page.locator('.inbox .item').filter({ hasText: 'Tomasz Wilk' }).click();
  await page.getByText('Only for your eyes').last().waitFor();
  await messageField(page).fill('Between you and me');
  // A page of the same context shares cookies and local storage with the first, as a second window
  // of a browser does.
  const other = await page.context().newPage();
  await other.goto(app.address);
  await expect.poll(() => getUser(other)).toBe('Ada');
  return { page, other };
}

const sizes = ['desktop', 'phone'] as const;

test.each(sizes)(
  'who signs out leaves nothing to read in another window, and finds there what was begun (%s)',
  async (size) => {
    const { page, other } = await openTwo(size);
    await other.evaluate(() => void window.vel.api.logout('test'));
    await nameField(page).waitFor();
    // The first window was in the chat. Its address must not keep the conversation's place for
    // whoever signs in next.
    expect(new URL(page.url()).pathname).toBe('/');
    await nameField(other).waitFor();
    await signIn(other, 'maria');
    await expect.poll(() => getUser(other)).toBe('Maria');
    // Looked at while Maria is signed in: neither Ada's message nor her draft may remain, nor the
    // notice for an ended session, since Ada signed out herself.
    expect(await page.locator('body').innerText()).not.toMatch(/eyes|Between|You are signed out/);

    // Nobody has signed out this time.
    await signIn(page, 'ada');
    await expect.poll(() => getUser(page)).toBe('Ada');
    await expect.poll(() => getUser(other)).toBe('Ada');
    // The chat opens with the conversation of before.
    await goTo(page, chat);
    await expect.poll(() => messageField(page).inputValue()).toBe('Between you and me');
  },
);

test.each(sizes)(
  'a session that has ended leaves other windows as they are until somebody else signs in (%s)',
  async (size) => {
    const { page, other } = await openTwo(size);
    // Nobody signs out here, the session just ends. After its reload the other window finds this
    // out and asks for a name, while the first still shows the chat.
    await endSession(app, page);
    await other.reload();
    await nameField(other).waitFor();
    // Browsers without a screen never hide a window.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await page.getByText('You are signed out').waitFor();
    // Putting the sign-in off must leave the draft in its field.
    await page.getByRole('button', { name: 'Later' }).click();
    expect(await messageField(page).inputValue()).toBe('Between you and me');

    await signIn(other, 'maria');
    await expect.poll(() => getUser(page)).toBe('Maria');
    expect(await page.locator('body').innerText()).not.toMatch(/eyes|Between/);
    // Maria opens the chat in the very window where Ada's draft was begun, so the draft has to
    // survive another person's visit without being shown.
    await goTo(page, chat);
    await page.locator('.inbox .item').first().waitFor();
    await page.evaluate(() => void window.vel.api.logout('test'));
    await nameField(page).waitFor();
    await signIn(page, 'ada');
    await expect.poll(() => getUser(page)).toBe('Ada');
    await goTo(page, chat);
    await expect.poll(() => messageField(page).inputValue()).toBe('Between you and me');
  },
);

test('phones show the terms that they ask to accept, and forget the question when another one has the answer', async () => {
  app.switches.set({ answer: 40325 });
  const page = await app.open('/', { as: 'ada', size: 'phone' });
  await page.getByRole('link', { name: 'Terms of use' }).click();
  await page.getByText('Kesmo One is for everybody').waitFor();
  const next = await page.context().newPage();
  await page.close();
  // From here the server no longer asks for consent, as if it had been given elsewhere. Going back
  // from the document must lead to the feed and not to the old question.
  app.switches.clear();
  await next.goto(`${app.address}/legal/privacy`);
  await next.getByRole('button', { name: 'Back' }).click();
  await next.locator('.page.feed').waitFor();
});

test('who signs on with the company account finds nobody else signed in, whatever happens in another window', async () => {
  // Changes the branch of the running app in place, and nothing puts it back. A test added below
  // this one would get these flags too.
  Object.assign(app.world.branch, createBranch([...readSettings({}).flags, 'onboarding']));
  const page = await app.open('/');
  const other = await page.context().newPage();
  await other.goto(app.address);
  // The company sign-in is left halfway while Ada signs in next door. It is completed afterwards,
  // and as the later sign-in it must win in both windows.
  await other.getByRole('button', { name: 'Sign in with Kesmo ID account' }).click();
  await signIn(page, 'ada');
  await expect.poll(() => getUser(page)).toBe('Ada');
  await other.getByRole('button', { name: 'Accept' }).click();
  await other.getByRole('button', { name: 'Maria' }).click();
  await expect.poll(() => getUser(other)).toBe('Maria');
  await expect.poll(() => getUser(page)).toBe('Maria');
});
