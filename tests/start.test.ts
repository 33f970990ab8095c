/*
 * Starts the client under awkward conditions: late texts, a missing menu, odd addresses, another
 * site around it, and a build replaced while the page is open. One app serves all tests, and it
 * gathers the client's complaints in `app.errors`. Some tests demand that this list is empty, so
 * those that provoke errors have to empty it before they end.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { goTo } from './harness/goTo';
import { holdBack } from './harness/holdBack';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

test.each(['phone', 'desktop'] as const)('the client starts without complaints at %s size', async (size) => {
  const page = await app.open('/', { size });
  await page.getByRole('textbox', { name: 'Password' }).waitFor();
  // What the client fetches once its first page is there can fail too.
  await page.waitForLoadState('networkidle');
  expect(await page.title()).toContain('Kesmo One');
  expect(app.errors).toEqual([]);
});

test("the branch's own styles win over those of the client", async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  // Loads one more part after the start, because a style sheet added late would stand behind the
  // others and win over rules of equal weight.
  await page.evaluate(() => window.zarn.load('vel.ui.widget.Growl'));
  const last = await page.evaluate(() =>
    [...document.styleSheets].slice(-3).map(({ ownerNode }) => (ownerNode as HTMLElement).id),
  );
  expect(last).toEqual(['theme-styles', 'inline-styles', 'safe-area-styles']);
});

test('an error that a sign-in came back with is shown in words, however late these arrive', async () => {
  // The route has to be set before the client is loaded, so the page begins somewhere else.
  const page = await app.open('/oldBrowser.html');
  await page.route('**/js/resources/*', async (route) => {
    // Holds the texts back for a second, so the client knows of the error before it has words for
    // it.
    await page.waitForTimeout(1000);
    await route.continue();
  });
  await page.goto(`${app.address}/?error=${encodeURIComponent('{"type":"LoginFailedException"}')}`);
  const toast = page.getByRole('alert');
  await toast.waitFor();
  expect(await toast.innerText()).toContain('password do not match');
  // By now the parameter with the error has to be gone from the address, or a reload would bring
  // the message up again.
  expect(page.url()).toBe(`${app.address}/`);
});

test('who leaves the post that a phone began with finds the home page, also before the menu is there', async () => {
  const page = await app.open('/oldBrowser.html', { as: 'ada', size: 'phone' });
  // Also set before the client loads, so that going back happens while the menu is still missing.
  const letMenuCome = await holdBack(page, '**/initAppHeader*');
  const [post] = app.world.posts.values();
  await page.goto(`${app.address}/content/news/post/${post.id}`);
  await page.locator('.after-show-overlay').getByRole('button', { name: 'Back' }).click();
  await page.locator('#wrapper .page').waitFor();
  // Shows that the home page came without the menu; only after its release may the sidebar open.
  expect(await page.evaluate(() => window.NavigationMgr.canOpenSidebar())).toBe(false);
  letMenuCome();
  await page.waitForFunction(() => window.NavigationMgr.canOpenSidebar());
  expect(app.errors).toEqual([]);
});

test('who leaves the legal document that a phone began with is asked for the new password that is due', async () => {
  app.switches.set({ answer: 403042 });
  const page = await app.open('/legal/privacy', { as: 'ada', size: 'phone' });
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('textbox', { name: 'New password' }).waitFor();
  // No hook clears the switches here, so each test that sets one has to take it back itself.
  app.switches.clear();
  app.errors.length = 0;
});

test('a client that gets no menu offers another try', async () => {
  app.switches.set({ call: 'GET /api/menu', answer: 'overloaded' });
  const page = await app.open('/', { as: 'ada' });
  await page.getByRole('heading', { name: 'Connectivity issues' }).waitFor();
  // Has to come before the click, so that the second try gets a real answer.
  app.switches.clear();
  await page.getByRole('button', { name: 'Reload app' }).click();
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  app.errors.length = 0;
});

// The first value decodes to "a b". The mode becomes part of a class name, as the next test shows,
// and a space cannot stand in one. The second address names another host to sign in at.
test.each(['/?embedMode=a%20b', '/?startSSOFlowInTeamsPopup=true&SSOUrl=https%3A%2F%2Felsewhere.example'])(
  'the address %s leads to the sign-in page',
  async (address) => {
    const page = await app.open(address);
    await page.getByRole('textbox', { name: 'Password' }).waitFor();
  },
);

test('in another site, the client stays without header and menu when it starts again', async () => {
  const [post] = app.world.posts.keys();
  const page = await app.open('/?embedMode=portal', { as: 'ada' });
  await goTo(page, `/content/news/post/${post}`);
  await page.waitForFunction(() => window.NavigationMgr.getPage()?.post);
  // The wait for the load is set up before the reload begins, so the event cannot slip by.
  await Promise.all([page.waitForEvent('load'), page.evaluate(() => window.vel.reload())]);
  await page.waitForFunction((id) => window.NavigationMgr?.getPage?.()?.post?.id === id, post);
  // The path opened above carries no `embedMode`, so the client has to remember the mode through
  // the restart.
  expect(await page.locator('html').getAttribute('class')).toContain('embed-env-portal');
});

/** Puts a newer version in place of the one that the page runs; its own scripts come again once it is loaded anew. */
async function installNewVersion(page: Page): Promise<void> {
  // Turns false with the first navigation. Until then the running page gets a 404 for each script
  // it asks for, and afterwards the new page gets its scripts from the server.
  let isOld = true;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) isOld = false;
  });
  await page.route('**/assets/*.js*', (route) => (isOld ? route.fulfill({ status: 404 }) : route.continue()));
  await page.route(`${app.address}/?*`, async (route) => {
    const response = await route.fetch();
    // Only the hash changes: `buildHash: 'a1b2'` becomes `buildHash: 'newer'`, and the rest of the
    // server's page stays as it is.
    const body = (await response.text()).replace(/buildHash: '\w+'/, "buildHash: 'newer'");
    await route.fulfill({ response, body });
  });
  // The page has been open for a while.
  await page.evaluate(() => {
    performance.now = () => 60_000;
  });
}

test.each(['phone', 'desktop'] as const)(
  'a %s whose client was replaced by a newer version loads it with the next page, and loses no text',
  async (size) => {
    const [post] = app.world.posts.keys();
    const page = await app.open(`/content/news/post/${post}`, { as: 'ada', size });
    const comment = page.getByRole('textbox', { name: 'Write a comment' });
    await comment.fill('Not sent yet');
    // Scripts that are still being fetched would otherwise run into the 404 answers set up next.
    await page.waitForLoadState('networkidle');
    await installNewVersion(page);
    await goTo(page, '/settings/language');
    // The clock of a page that was loaded anew goes right again.
    await page.waitForFunction(
      () => performance.now() < 60_000 && window.NavigationMgr?.getCurrentURL() === 'settings/language',
    );
    // The restart has thrown away the field with its text, so the words can only come back from
    // where the client stored them.
    await goTo(page, `/content/news/post/${post}`);
    await expect.poll(() => comment.inputValue()).toBe('Not sent yet');
    app.errors.length = 0;
  },
);
