/*
 * Drives the client in browser tabs and checks how it deals with what stands in frames: plugins,
 * websites, and a host page that has the client itself in a frame. All tests share one app,
 * started once, while each opens tabs of its own. Changes to app.world outlast the test that makes
 * them, so they have to be put back. Two tests answer an address themselves through a route, which
 * must be set before that address is loaded.
 */
import { readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { idOf } from '../backend/data/ids';
import { goTo } from './harness/goTo';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

const sizes = ['phone', 'desktop'] as const;
/**
 * The address holds the ID made from 'menu carpool', while the record whose links a test below
 * replaces has the one made from 'page carpool'.
 */
const page = `/content/carpool/${idOf('menu carpool')}`;

test.each(sizes)(
  'a plugin speaks with the client and gets its way, but no session, on a %s',
  async (size) => {
    const { sessionID } = JSON.parse(
      await (await app.open('/', { as: 'ada' })).evaluate(() => {
        const key = Object.keys(localStorage).find((name) => name.endsWith('sessionInfo')) ?? '';
        return localStorage.getItem(key) ?? '';
      }),
    );
    // The path and x=1 belong to the plugin, the session ID doesn't: from this address, the plugin
    // may see /a/b?x=1 and no more. The ID is a real one, read from the storage of a signed-in
    // tab.
    const tab = await app.open(`${page}/a/b?x=1&sessionID=${sessionID}`, {
      as: 'ada',
      size,
      language: 'de-DE',
    });
    const plugin = tab.frameLocator('.plugin iframe');
    await plugin.getByRole('heading', { name: 'Fahrten zum Werk' }).waitFor();
    expect(await plugin.locator('#where').textContent()).toBe('/a/b?x=1');
    expect(await plugin.locator('html').getAttribute('data-client')).toBe('4.6.000');
    await plugin.getByRole('button', { name: 'Was ihr übers Reisen' }).click();
    await tab.locator('.staticPage').getByText('Früh buchen').waitFor();
    expect(app.errors).toEqual([]);
  },
);

test('a plugin in a tab of the phone app gets answers there, and the tab makes way for a page', async () => {
  const installation = app.world.pages.get(idOf('page carpool'));
  const links = installation?.links;
  // Scripts of the stand-in reach only tabs with pages of the client's own address.
  if (installation) installation.links = { frontend: { href: `${app.address}/rides`, method: 'GET' } };
  const tab = await app.open('/', { as: 'ada', phone: 'ios' });
  // This small plugin keeps its requests in a list. The client fetches them with getMessages,
  // where splice empties the list, so each request goes out once: the first call gets request 1,
  // the next one nothing, until a click anywhere adds request 2. The latest reply stands in the
  // paragraph.
  const body = `<p></p><script>
    const requests = [['INVOCATION', 1, 'getPluginPlatformInfo', []]];
    const putMessage = (reply) => { document.querySelector('p').textContent = JSON.stringify(reply); };
    window.Corvane = { plugins: { getMessages: () => requests.splice(0), putMessage } };
    onclick = () => requests.push(['INVOCATION', 2, 'openLink', ['/content/page/${idOf('menu travel')}']]);
  </script>`;
  await tab.route('**/rides', (route) => route.fulfill({ contentType: 'text/html', body }));
  await tab.locator('.page.feed').waitFor();
  await tab.evaluate((address) => {
    Object.assign(window.vel.authMgr.getPlugin('carpool') ?? {}, { nativeViewTargets: ['ios'] });
    window.NavigationMgr.goTo(address);
  }, page);
  // The 1 is the number of the request that is answered. The click on it bubbles to the window and
  // sends request 2.
  const answer = tab.frameLocator('iframe[src$="/rides"]').getByText('["SUCCESS",1,');
  expect(await answer.textContent()).toContain('"native":"ios"');
  await answer.click();
  await tab.locator('.staticPage').getByText('Book early').waitFor();
  expect(await tab.evaluate(() => window.phone.tabs.length)).toBe(0);
  if (installation) installation.links = links;
});

test.each(sizes)(
  'websites opened in turn each show their own site, and leave a page behind, on a %s',
  async (size) => {
    const tab = await app.open('/', { as: 'ada', size });
    await tab.locator('.page').first().waitFor();
    for (const [path, title] of [
      ['/demo/external/shift-plan', 'This week'],
      ['/demo/external/trains', 'Trains from Kassel'],
    ]) {
      await goTo(tab, '/external', { url: app.address + path, options: { title: 'A site' } });
      await tab.locator('.page.iframe iframe').last().contentFrame().getByText(title).waitFor();
      // Another site doesn't come while this one is still moving in.
      await tab.waitForFunction(() => !window.NavigationMgr.isTransitioning);
    }
    const sites = tab.locator('.page.iframe');
    // Phones keep the first site below the second one.
    for (let open = await sites.count(); open > 0; open--) {
      await tab.getByRole('button', { name: 'Close' }).last().click();
      await expect.poll(() => sites.count()).toBe(open - 1);
    }
    await tab.locator('.page.feed').waitFor();
  },
);

test('in another site, links ask the host to open them, and the host signs people out', async () => {
  const host = readFileSync('dev/host/host.html', 'utf8');
  const tab = await app.open('/api/none', { as: 'ada' });
  await tab.route('**/host', (route) => route.fulfill({ contentType: 'text/html', body: host }));
  await tab.goto(`${app.address}/host`);
  const { headers } = await fetch(app.address);
  // Lets only pages of the same address frame the client. The host page is one of them, since the
  // route answers under app.address.
  expect(headers.get('content-security-policy')).toBe("frame-ancestors 'self'");
  const client = tab.frameLocator('#client');
  await expect.poll(() => tab.locator('output').textContent()).toContain('register');
  await client.locator('.news-feed-post-link').first().click();
  await expect
    .poll(() => tab.locator('output').textContent())
    .toMatch(/openDialog .+embedMode=sharepoint-dialog/);
  expect(await client.locator('.page.feed').count()).toBe(1);
  await tab.getByRole('button', { name: 'Close' }).click();
  await tab.getByRole('button', { name: 'Sign out' }).click();
  await client.getByRole('textbox', { name: 'Password' }).waitFor();
  // Signing out has left the address to go to next in the storage, and the sign-in below leads
  // there.
  expect(
    await tab.evaluate(() => Object.entries(localStorage).find(([key]) => key.endsWith('after-signin-url'))),
  ).toEqual([expect.anything(), expect.stringContaining('/bookmarks')]);

  // What the host wants to see then opens here, and not in a dialog.
  await client.getByRole('textbox', { name: 'Username or email address' }).fill('ada');
  await client.getByRole('textbox', { name: 'Password' }).fill('good-morning');
  await client.getByRole('textbox', { name: 'Password' }).press('Enter');
  await client.locator('.page.bookmarks').waitFor();
  expect(await tab.locator('output').textContent()).toContain('register');
});
