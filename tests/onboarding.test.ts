/*
 * Leads a browser through the ways into the client: password, recovery, access code, company
 * account and links that carry the sign-in. One app is started for the whole file and its world
 * stays between tests, so a person who joins in one test is still there in the next, while the
 * switches are cleared after every test. Helpers find fields by their visible names, and
 * waitForUser ends most journeys by checking that the client runs on the feed for the expected
 * person. The test about cookies needs another flag and therefore runs an app of its own.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { type App, startApp } from './harness/startApp';

/**
 * Adds one flag to those that the settings give for empty input. The test about cookies extends
 * this same list, so that its app differs by that one flag.
 */
const flags = [...readSettings({}).flags, 'onboarding'];
let app: App;
beforeAll(async () => {
  app = await startApp({ flags });
});
// Runs after failed tests too, so an answer forced in one test cannot reach the next.
afterEach(() => app.switches.clear());
// If startApp fails, app is still undefined here; the question mark keeps a second error from
// covering the first.
afterAll(() => app?.close());

/**
 * A name given as a string matches any part of the label, whatever its case. An action on a
 * locator that finds two fields fails, so a name must fit one field of the form on show.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const nameField = (page: Page) => field(page, 'Username or email address');

/** Waits until the client has started for a signed-in user, and returns that user's first name. */
async function waitForUser(page: Page): Promise<string | undefined> {
  // The class alone is not enough, because the page manager may come later; the question marks let
  // the condition run before it exists. As the feed is required, a journey that ends on another
  // page needs a wait of its own.
  await page.waitForFunction(
    () => document.documentElement.matches('.loggedin') && window.NavigationMgr?.page?.id === 'feed',
  );
  return page.evaluate(() => window.vel.authMgr.getUser()?.firstName);
}

/** Joins with the company's access code, up to the choice of groups. */
async function join(page: Page, email: string): Promise<void> {
  // The code comes from the shared app's world even when the page belongs to the app with cookies,
  // so both worlds have to accept the same code.
  await field(page, 'Access code').fill(app.world.code);
  await page.keyboard.press('Enter');
  await field(page, 'First name').fill('Nora');
  // The last name is markup on purpose. Put into a page as HTML it would become an element and
  // vanish from the text, and the test that looks for it in a heading would fail.
  await field(page, 'Last name').fill('<img src onerror=alert(1)>');
  // The callers pass different addresses, for instance nora.phone and nora.desktop for the two
  // sizes, since those who joined earlier stay in the shared world.
  await field(page, 'Email address').fill(email);
  await field(page, 'New password').fill('good-morning');
  await page.keyboard.press('Enter');
  await page.getByText('Choose your groups').waitFor();
}

describe.each(['phone', 'desktop'] as const)('at %s size', (size) => {
  // Two sizes and two ways make four runs.
  test.each(['the Enter key', 'a double click'])(
    '%s signs in once and opens the wanted page',
    async (way) => {
      // The page is opened without a user, so the form comes first and the address of the post has
      // to be kept until the sign-in is done.
      const [post] = [...app.world.posts.keys()];
      const page = await app.open(`/content/news/post/${post}`, { size });
      const requests: string[] = [];
      // The listener is in place before the form is sent. It compares the end of the address, so a
      // request with a query after it would not count.
      page.on(
        'request',
        (request) => request.url().endsWith('/api/sessions') && requests.push(request.url()),
      );
      await nameField(page).fill('ada');
      await field(page, 'Password').fill('good-morning');
      // A double click could submit twice where Enter submits once. The exact name is needed
      // because "Sign in" is also the beginning of the company account's button.
      if (way === 'the Enter key') await page.keyboard.press('Enter');
      else await page.getByRole('button', { name: 'Sign in', exact: true }).dblclick();
      // By the time the post is shown, a second request made by the double click has had its
      // chance to be counted.
      await page.waitForFunction((id) => window.NavigationMgr?.getPage?.()?.post?.id === id, post);
      expect(requests).toHaveLength(1);
    },
  );

  test('name, code and a new password lead back in, also after a reload halfway', async () => {
    const page = await app.open('/', { size });
    await page.getByRole('button', { name: 'Forgot your password?' }).click();
    await nameField(page).fill('erik');
    await page.keyboard.press('Enter');
    await field(page, 'Recovery code').fill('wrong');
    // isDisabled looks once and does not wait. It can do so here because filling in the code has
    // already waited for that step of the form.
    expect(await nameField(page).isDisabled()).toBe(true);
    await page.keyboard.press('Enter');
    await page.locator('.field-error', { hasText: 'not valid' }).waitFor();
    await field(page, 'Recovery code').fill(app.world.code);
    await page.keyboard.press('Enter');
    await field(page, 'New password').waitFor();
    // The reload comes after the code was accepted but before a password is chosen; the field must
    // return without the code being entered again.
    await page.reload();
    await field(page, 'New password').fill('good-morning');
    await page.keyboard.press('Enter');
    expect(await waitForUser(page)).toBe('Erik');
  });

  test('who must change the password while working does so once', async () => {
    const page = await app.open('/', { as: 'maria', size });
    await waitForUser(page);
    // Set only once the client runs, so that the demand meets somebody at work and not the start.
    app.switches.set({ answer: 403042 });
    // With void the function returns nothing, so evaluate does not wait for a call whose answer is
    // about to be replaced by the demand.
    await page.evaluate(() => void window.vel.api.getUsers());
    await field(page, 'New password').waitFor();
    await page.reload();
    await field(page, 'New password').fill('good-morning');
    await page.keyboard.press('Enter');
    expect(await waitForUser(page)).toBe('Maria');
    // Another start has to reach the feed too; if the demand came back, waitForUser would run out
    // of time.
    await page.reload();
    expect(await waitForUser(page)).toBe('Maria');
  });

  test('whose profile lacks something while working completes it over the page', async () => {
    const page = await app.open('/', { as: 'ada', size });
    await waitForUser(page);
    app.switches.set({ answer: 403010 });
    await page.evaluate(() => void window.vel.api.getUsers());
    await field(page, 'Email address').fill('ada.okafor@kesmo.example');
    await page.keyboard.press('Enter');
    // The feed may still count as the current page beneath the form, and waitForUser could then
    // pass too early. So the form has to be gone first.
    await field(page, 'Email address').waitFor({ state: 'detached' });
    expect(await waitForUser(page)).toBe('Ada');
  });

  test('a legal document leaves what was typed', async () => {
    const page = await app.open('/', { size });
    await nameField(page).fill('ada');
    // Desktops open the document in a new window, and waiting must begin before the click or the
    // event could be missed. On phones it is the same page; awaiting a plain value below just
    // gives it back.
    const opened = size === 'desktop' ? page.context().waitForEvent('page') : page;
    await page.getByRole('link', { name: 'Privacy' }).click();
    const legal = await opened;
    await legal.getByText('We store your profile').waitFor();
    if (size === 'phone') await legal.getByRole('button', { name: 'Back' }).click();
    // A click needs the field to be reachable, so it also shows that the document no longer covers
    // the form.
    await nameField(page).click();
    expect(await nameField(page).inputValue()).toBe('ada');
  });

  test('a new colleague joins and chooses groups', async () => {
    const page = await app.open('/', { size });
    await page.getByRole('button', { name: 'I have an access code' }).click();
    await join(page, `nora.${size}@kesmo.example`);
    await page.getByText('Running group').click();
    await page.getByRole('button', { name: 'Continue' }).click();
    expect(await waitForUser(page)).toBe('Nora');
  });
});

test('buttons look like buttons, and the main way in stands out', async () => {
  const page = await app.open('/');
  const getColor = (name: string) =>
    page
      .getByRole('button', { name, exact: true })
      .evaluate((button) => getComputedStyle(button).backgroundColor);
  const [main, other] = [await getColor('Sign in'), await getColor('Sign in with Kesmo ID account')];
  // This is the computed value of a button without any background, which would look like plain
  // text.
  expect([main, other]).not.toContain('rgba(0, 0, 0, 0)');
  expect(main).not.toBe(other);
});

test('new colleagues whose groups get lost on the way can ask for them again', async () => {
  const page = await app.open('/');
  await page.getByRole('button', { name: 'I have an access code' }).click();
  await page.route('**/groupManager*', (route) => route.abort());
  // Not awaited yet: join ends by waiting for the groups, and these cannot come while their
  // requests are cut off. Meanwhile the test reads the alert, opens the way again and retries, and
  // then join can finish.
  const joined = join(page, 'nora.lost@kesmo.example');
  await page.getByRole('alert').waitFor();
  await page.unroute('**/groupManager*');
  await page.getByRole('button', { name: 'Save and continue' }).click();
  await joined;
});

test('who starts the client again before choosing groups has everything there', async () => {
  const page = await app.open('/');
  await page.getByRole('button', { name: 'I have an access code' }).click();
  await join(page, 'nora.early@kesmo.example');
  // The account exists by now but no group has been chosen. A new start must lead to the feed, not
  // back into the form.
  await page.reload();
  expect(await waitForUser(page)).toBe('Nora');
  expect(await page.evaluate(() => window.vel.authMgr.hasPlugin('chat'))).toBe(true);
});

test('the company account signs people on after they have accepted the terms', async () => {
  const page = await app.open('/');
  await page.getByRole('button', { name: 'Sign in with Kesmo ID account' }).click();
  await page.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('button', { name: 'Maria Keller' }).click();
  expect(await waitForUser(page)).toBe('Maria');
  // Checked after the start, so it concerns the address that stays in the browser and its history.
  expect(page.url()).not.toContain('sessionID');
});

test('a link in a message fills in the form and submits it', async () => {
  const page = await app.open('/?action=signin&identifier=ada&password=good-morning');
  expect(await waitForUser(page)).toBe('Ada');
  // The password came in the address and must not remain there after it has been used.
  expect(page.url()).not.toContain('good-morning');
});

test('in the web access area a new colleague learns how to get the app', async () => {
  const page = await app.open('/access');
  // Here the form begins with the access code, so no button has to be pressed before join.
  await join(page, 'nora.access@kesmo.example');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('heading', { name: 'Welcome, Nora <img src onerror=alert(1)>' }).waitFor();
  expect(await page.getByRole('link', { name: 'iPhone' }).first().getAttribute('href')).toContain('/ios/');
});

test('with sessions in cookies the browser posts the form itself', async () => {
  // Closed in the finally block, so a failed check leaves no second app running.
  const withCookies = await startApp({ flags: [...flags, 'session_cookie'] });
  try {
    const page = await withCookies.open('/');
    await nameField(page).fill('ada');
    await field(page, 'Password').fill('good-morning');
    await page.keyboard.press('Enter');
    expect(await waitForUser(page)).toBe('Ada');
    expect(await page.context().cookies()).toHaveLength(1);

    // This page shows the form although the first one is signed in, so it must not share the
    // cookie of that one.
    const other = await withCookies.open('/');
    await other.getByRole('button', { name: 'Forgot your password?' }).click();
    await nameField(other).fill('erik');
    await other.keyboard.press('Enter');
    await field(other, 'Recovery code').fill(withCookies.world.code);
    await other.keyboard.press('Enter');
    await field(other, 'New password').fill('good-morning');
    await other.keyboard.press('Enter');
    expect(await waitForUser(other)).toBe('Erik');

    // The code is sent twice, but only one new colleague comes.
    const { people } = withCookies.world;
    // Counted before the form is sent, as the set of people is live and already holds whoever was
    // there at the start.
    const before = people.size;
    const third = await withCookies.open('/');
    await third.getByRole('button', { name: 'I have an access code' }).click();
    await join(third, 'nora.cookie@kesmo.example');
    await third.getByRole('button', { name: 'Continue' }).click();
    expect(await waitForUser(third)).toBe('Nora');
    expect(people.size).toBe(before + 1);
  } finally {
    await withCookies.close();
  }
});
