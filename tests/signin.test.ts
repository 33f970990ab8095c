/*
 * Follows visitors through signing in, recovering a password, meeting demands in the middle of
 * work and signing out. One app serves all tests at both sizes, so sessions and changed passwords
 * stay in its world. The tests read the client's own state through `window.vel` and
 * `window.NavigationMgr`, and look into the browser's storage for passwords and names that must
 * not stay there.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { endSession } from './harness/endSession';
import { findPerson } from './harness/findPerson';
import { holdBack } from './harness/holdBack';
import { signIn } from './harness/signIn';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

/**
 * A name given as a string matches any part of the label and ignores case, so "Password" finds
 * "New password" as well. That works as long as one such field is on the page.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const nameField = (page: Page) => field(page, 'Username or email address');

/** Waits until the client has started for a signed-in user, and returns that user's first name. */
async function waitForUser(page: Page): Promise<string | undefined> {
  // Both signs are needed: the class tells that somebody is signed in, and a current page tells
  // that the client has got as far as showing something.
  await page.waitForFunction(
    () => document.documentElement.matches('.loggedin') && window.NavigationMgr?.page,
  );
  return page.evaluate(() => window.vel.authMgr.getUser()?.firstName);
}

/**
 * Gives the entries of both storages as one text, so that a single search covers them.
 */
const readStorage = (page: Page) => page.evaluate(() => JSON.stringify([localStorage, sessionStorage]));

describe.each(['phone', 'desktop'] as const)('at %s size', (size) => {
  test('a visitor signs in and comes to the comments that were asked for', async () => {
    const text = 'The old corner gave me grey hair.';
    const comment = [...app.world.comments.values()].find((candidate) => candidate.text.includes(text));
    const page = await app.open(`/content/news/post/${comment?.postID}/comments`, { size });
    // Keeps each address the page goes through from here on, so that a password in one of them is
    // found even if a later address no longer has it.
    const visited: string[] = [];
    page.on('framenavigated', (frame) => visited.push(frame.url()));

    await signIn(page, 'ada', 'good-evening');
    const reason = page.locator('.field-error', { hasText: 'Username and password do not match.' });
    await reason.waitFor();
    expect(await nameField(page).inputValue()).toBe('ada');
    await field(page, 'Password').fill('good');
    // Counted without waiting, so the message has to go as soon as something is typed.
    expect(await reason.count()).toBe(0);

    await signIn(page, 'ada');
    await waitForUser(page);
    // Runs in the page and asks for the whole element: in a window 800 high, 100 to 130 counts as
    // in view, while -5 to 25 does not.
    const isInView = (element: Element) => {
      const { top, bottom } = element.getBoundingClientRect();
      return top >= 0 && bottom <= window.innerHeight;
    };
    await expect.poll(() => page.getByText(text).evaluate(isInView)).toBe(true);
    await page.reload();
    expect(await waitForUser(page)).toBe('Ada');
    // Storage, addresses and logged errors are searched together, for the password refused above
    // as well as for "good-morning".
    const traces = [await readStorage(page), ...visited, ...app.errors].join();
    expect(traces).not.toMatch(/good-(evening|morning)/);
  });

  test('who signs on after a session has ended finds the news', async () => {
    const page = await app.open('/', { as: 'ada', size });
    const post = page.locator('.news-feed-post[data-post-id]').first();
    await post.waitFor();
    await endSession(app, page);
    // The new session is started on the server directly, and the client learns of it only through
    // the address.
    const { id } = app.sessions.start(findPerson(app.world, 'ada'));
    // Has to be in place before the page is opened. The client then counts as signed in while its
    // menu is still missing, and that is the moment this test is about.
    const letMenuCome = await holdBack(page, /api\/menu$/);
    await page.goto(`${app.address}/?sessionID=${id}`);
    await page.waitForFunction(() => document.documentElement.matches('.loggedin'));
    letMenuCome();
    await post.waitFor();
    expect(await page.locator('body').innerText()).not.toContain('You are signed out');
  });

  test('a recovery code leads to a new password', async () => {
    const page = await app.open('/', { size });
    await nameField(page).fill('erik');
    await page.getByText('Forgot your password?').click();
    expect(await nameField(page).inputValue()).toBe('erik');
    await field(page, 'Recovery code').fill(app.world.code);
    await page.keyboard.press('Enter');
    await field(page, 'New password').fill('good-afternoon');
    await page.keyboard.press('Enter');
    expect(await waitForUser(page)).toBe('Erik');
    expect(await readStorage(page)).not.toMatch(/good-afternoon|coffee-time/);
  });

  test('who must replace the password while working does so before anything else', async () => {
    const page = await app.open('/', { as: 'maria', size });
    await waitForUser(page);
    // Set only now, so that the demand meets a client that is already running.
    app.switches.set({ answer: 403042 });
    // Any call would do to receive the refusal. With `void`, evaluate does not wait for its
    // outcome.
    await page.evaluate(() => void window.vel.api.getUsers());
    await page.getByText('please replace your old password').waitFor();
    await field(page, 'New password').fill('good-morning');
    await page.keyboard.press('Enter');
    // waitForUser accepts any page, also the one for signing in, so leaving that one has to be
    // awaited first.
    await page.waitForFunction(() => window.NavigationMgr?.page && window.NavigationMgr?.page.id !== 'login');
    expect(await waitForUser(page)).toBe('Maria');
  });

  test('whose profile has come to lack something completes it before the app opens again', async () => {
    // Set before the page opens, so here the demand comes while the client starts.
    app.switches.set({ answer: 403010 });
    const page = await app.open('/', { as: 'ada', size });
    await page.getByText('Complete your profile').waitFor();
    await field(page, 'Email address').fill('ada@kesmo.example');
    await page.keyboard.press('Enter');
    await page.waitForFunction(() => window.NavigationMgr?.page && window.NavigationMgr?.page.id !== 'login');
    expect(await waitForUser(page)).toBe('Ada');
  });

  test('after signing out nothing is left for the next user', async () => {
    const page = await app.open('/', { size });
    await signIn(page, 'ada');
    await waitForUser(page);
    await page.evaluate(() => void window.vel.api.logout('test'));
    await nameField(page).waitFor();
    expect(await nameField(page).inputValue()).toBe('');
    expect(await readStorage(page)).not.toContain('Okafor');
    await signIn(page, 'maria');
    expect(await waitForUser(page)).toBe('Maria');
    // Checked a second time, because the start for the next user could bring something back.
    expect(await readStorage(page)).not.toContain('Okafor');
  });
});

test.each(['goes on', 'has ended'])(
  'who wants no new password can sign in while the session %s',
  async (state) => {
    const page = await app.open('/');
    await nameField(page).fill('erik');
    await page.getByText('Forgot your password?').click();
    await field(page, 'Recovery code').fill(app.world.code);
    await page.keyboard.press('Enter');
    await field(page, 'New password').waitFor();
    // The recovery code alone has already started a session, before any new password was chosen.
    const session = app.sessions.find(await page.evaluate(() => window.vel.authMgr.getSessionID()));
    expect(session).toBeDefined();
    // Ended on the server, the session leaves the client with an ID that is worth nothing. In the
    // other case the client starts anew with a session that still holds.
    if (state === 'has ended' && session) app.sessions.end(session);
    else await page.reload();
    await page.getByText('Back to sign in').click();
    await signIn(page, 'maria');
    expect(await waitForUser(page)).toBe('Maria');
    // Whichever way it went, the session of the recovery code must not outlive the return to the
    // sign-in page.
    expect(app.sessions.find(session?.id)).toBeUndefined();
  },
);

test('each of two windows opens what it was asked for once its visitor has signed in', async () => {
  const [first, second] = [...app.world.posts.keys()].map((id) => `/content/news/post/${id}`);
  const page = await app.open(first);
  await nameField(page).waitFor();
  // Pages of one context share localStorage but have a sessionStorage each, so the wanted address
  // has to be kept for each window by itself.
  const other = await page.context().newPage();
  await other.goto(app.address + second);
  await nameField(other).waitFor();
  // The bare address names no post, yet the second window must still lead to the one it was first
  // asked for.
  await other.goto(app.address);
  await nameField(other).waitFor();
  await signIn(page, 'ada');
  await page.waitForURL(`**${first}`);
  await signIn(other, 'ada');
  await other.waitForURL(`**${second}`);
});
