/*
 * Checks what people see who aren't signed in, and how they get from there to the sign-in and back
 * to where they were. The app runs with public_area added to the usual flags. signIn expects the
 * form on the screen and returns once the client counts as signed in, after which tests wait for
 * the address or the post that people had before. The last test changes the branch of the shared
 * app for good, so it has to stay last.
 */
import type { Page, Route } from 'playwright-core';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { createBranch } from '../backend/data/branch';
import { readSettings } from '../backend/settings';
import { findPerson } from './harness/findPerson';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp({ flags: [...readSettings({}).flags, 'public_area'] });
});
afterEach(() => app.switches.clear());
afterAll(() => app?.close());

const field = (page: Page, name: string) => page.getByRole('textbox', { name });

async function signIn(page: Page): Promise<void> {
  await field(page, 'Username or email address').fill('ada');
  await field(page, 'Password').fill('good-morning');
  await page.keyboard.press('Enter');
  await page.waitForFunction(() => document.documentElement.matches('.loggedin'));
}

/**
 * The optional calls matter while the page loads again: NavigationMgr may not be there yet, and
 * undefined simply means to go on waiting.
 */
const waitForPost = (page: Page, id: string) =>
  page.waitForFunction((post) => window.NavigationMgr?.getPage?.()?.post?.id === post, id);

test('visitors read posts in a frame on another site, where browsers may block what they store', async () => {
  const [id] = app.world.posts.keys();
  // Init scripts run from the next load on, before the page's own scripts. So another address will
  // do here, and the client comes only with goto below.
  const page = await app.open('/app.json');
  await page.addInitScript(() => {
    // Browsers that block storage throw as soon as the property is read, not at getItem, hence a
    // getter on window that throws.
    const get = () => {
      throw new DOMException('Access is denied', 'SecurityError');
    };
    for (const name of ['localStorage', 'sessionStorage']) Object.defineProperty(window, name, { get });
  });
  await page.goto(app.address);
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  await goTo(page, `/content/news/post/${id}`);
  await waitForPost(page, id);
});

describe.each(['phone', 'desktop'] as const)('at %s size', (size) => {
  test('visitors read the news, and go on where they were once they have signed in', async () => {
    const page = await app.open('/', { size });
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
    // Both would lead visitors nowhere.
    expect(await page.locator('.type-acknowledged, a.news-feed-post-author-link').count()).toBe(0);
    await page.getByRole('button', { name: 'Latest' }).click();
    const posts = page.locator('.news-feed-post[data-post-id]');
    // Only the first fifteen come with the page.
    const sixteenth = page.locator('.news-feed-post[data-post-idx="15"]');
    // Indexes start at 0, so 15 is the sixteenth post. Each round scrolls to the post that is last
    // by then, as more may have come since.
    await expect
      .poll(async () => {
        await posts.last().scrollIntoViewIfNeeded();
        return sixteenth.count();
      })
      .toBe(1);

    await goTo(page, '/search/heat');
    // On phones, the news below have such a post and such a button, too.
    const results = page.locator('.search-results');
    await results.getByText('Seven heat pumps').waitFor();
    await (size === 'phone' ? results : page).getByRole('button', { name: 'Sign in' }).click();
    await signIn(page);
    await page.waitForFunction(() => window.NavigationMgr?.getCurrentURL() === 'search/heat');
  });

  test('a link to a page of colleagues leads visitors to the sign-in, and then there', async () => {
    const page = await app.open('/settings/notifications', { size });
    await signIn(page);
    await page.waitForFunction(() => window.NavigationMgr?.getCurrentURL() === 'settings/notifications');
  });

  test('whose session has ended finds the news, and the sign-in if they want to go on', async () => {
    const [post] = app.world.posts.keys();
    const page = await app.open('/', { as: 'ada', size });
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
    // Ends the sessions on the server alone; the client learns of it from its next request.
    const endSessions = () => {
      for (const person of app.world.people.values()) app.sessions.endAll(person);
    };
    await goTo(page, `/content/news/post/${post}`);
    await waitForPost(page, post);
    endSessions();
    // This request meets the ended session. With void, evaluate doesn't wait for the answer.
    await page.evaluate(() => void window.vel.api.getUsers());
    await page.getByRole('dialog').getByRole('button', { name: 'Sign in' }).click();
    await page.waitForFunction(() => window.vel?.isPublic);
    await signIn(page);
    await waitForPost(page, post);

    endSessions();
    await page.goto(app.address);
    await page.waitForFunction(() => window.vel?.isPublic);
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  });

  test('the web access area asks new colleagues for all that is wanted, whatever visitors may see', async () => {
    const page = await app.open('/access', { size });
    await field(page, 'Access code').waitFor();
    await app.stop();
    // The first Enter meets a stopped server and must lead to a message. The code stays in the
    // field, so after resume Enter alone is enough.
    await field(page, 'Access code').fill(app.world.code);
    await page.keyboard.press('Enter');
    await page.getByRole('alert').waitFor();
    await app.resume();

    await page.keyboard.press('Enter');
    const fillProfile = async () => {
      await field(page, 'First name').fill('Nora');
      await field(page, 'Last name').fill('Lind');
      // Both sizes register with the same server, so each needs an address of its own.
      await field(page, 'Email address').fill(`nora.${size}@kesmo.example`);
    };
    const choosePassword = async () => {
      await field(page, 'New password').fill('good-morning');
      await page.keyboard.press('Enter');
    };
    // Before it takes the profile, the server wants a password, and then the rest of the profile.
    const refuse = (route: Route) => {
      const { sessionID } = route.request().postDataJSON();
      return route.fulfill({ status: 403, json: { type: 'PasswordRequiredException', sessionID } });
    };
    // Only the first attempt is refused, the next reaches the server. Profile and password are
    // sent together by the Enter in choosePassword; after the refusal the form asks for the
    // password alone, then for the profile again, which this time needs an Enter of its own.
    await page.route('**/api/users/me?*', refuse, { times: 1 });
    await fillProfile();
    await choosePassword();
    await field(page, 'First name').waitFor({ state: 'detached' });
    await choosePassword();
    await fillProfile();
    await page.keyboard.press('Enter');
    await page.getByText('Choose your groups').waitFor();
    await page.getByRole('button', { name: 'Continue' }).click();
    await page.getByRole('heading', { name: 'Welcome, Nora Lind' }).waitFor();
  });
});

test('a window of a visitor starts again once a cookie has signed its owner in', async () => {
  Object.assign(app.world.branch, createBranch([...readSettings({}).flags, 'public_area', 'session_cookie']));
  const page = await app.open('/');
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  // By now the window has loaded as a visitor's. Only then does the cookie come, so that it takes
  // the event below to notice it.
  await page.waitForLoadState('networkidle');
  const { id } = app.sessions.start(findPerson(app.world, 'ada'));
  await page.context().addCookies([{ name: 'kesmo-session', value: id, url: app.address }]);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await page.waitForFunction(() => document.documentElement.matches('.loggedin'));
});
