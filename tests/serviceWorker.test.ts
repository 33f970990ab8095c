/*
 * Swaps one build of the client for another while pages are open in a browser, and checks what the
 * service worker, the offer of a new version and a restart make of it. Two builds lie side by side
 * in one temporary folder, and the app serves the one at `client`. Since release() exchanges them
 * for good, a test starts from whichever build the test before has left, so pages are compared
 * with the hash they had earlier and not with a fixed one. Most tests enter through openServed,
 * which returns a page that a worker controls.
 */
import { cpSync, mkdtempSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { build, builtClient } from '../backend/build';
import { readSettings } from '../backend/settings';
import { type App, type OpenOptions, startApp } from './harness/startApp';

/**
 * Joined with a comma for the settings when the app starts, and filtered out of the branch's flags
 * in the last test.
 */
const flags = ['ostrelan_service_worker', 'ostrelan_service_worker_update'];

const folder = mkdtempSync(join(tmpdir(), 'releases-'));
const client = join(folder, 'client');
const next = join(folder, 'next');

/** Puts the other version in the place of the one that people use. */
function release(): void {
  // A third name is needed because a folder cannot be renamed onto another one that has files. A
  // second call brings the first build back.
  const former = join(folder, 'former');
  renameSync(client, former);
  renameSync(next, client);
  renameSync(former, next);
}

let app: App;
beforeAll(async () => {
  // A copy is served, since release() moves its folder about and the build output itself has to
  // stay in place.
  cpSync(builtClient, client, { recursive: true });
  // The suffix gives each entry and chunk of the second build a name that the first one lacks.
  // Even a script with the same content and hash, say `main-abc.js`, becomes `main-abc-next.js`,
  // so a former name finds no file after a release.
  const scripts = 'assets/[name]-[hash]-next.js';
  const output = { entryFileNames: scripts, chunkFileNames: scripts };
  await build({ logLevel: 'error', build: { outDir: next, rolldownOptions: { output } } });
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: flags.join() }).flags }, { client });
});
afterAll(async () => {
  await app?.close();
  rmSync(folder, { recursive: true, force: true });
});

/** Opens the client for people who save data. They get no code ahead, so after a release it is missing. */
async function openSaving({ open, address }: App, path: string, options: OpenOptions): Promise<Page> {
  // An init script works only for documents loaded after it was added. So the page begins at an
  // address of the API, and the client comes with the second navigation.
  const page = await open('/api/none', options);
  await page.context().addInitScript(() => {
    Object.defineProperty(navigator, 'connection', { value: { saveData: true } });
  });
  await page.goto(address + path);
  return page;
}

/** Opens the client as the worker serves it, which has all files by then. */
async function openServed(path = '/', options: OpenOptions = { as: 'maria' }): Promise<Page> {
  const page = await openSaving(app, path, options);
  // A controller can still be activating, so its state is checked as well.
  await page.waitForFunction(() => navigator.serviceWorker.controller?.state === 'activated');
  // The match gives undefined until a cache holds the file, which keeps the wait going.
  await page.waitForFunction(() => caches.match('/app.json'));
  await page.goto(app.address + path);
  return page;
}

/**
 * While a page is being replaced, evaluate rejects. The catch turns that into a value, so that a
 * poll asks again and the test does not fail.
 */
const getVersion = (page: Page) => page.evaluate(() => window.vel?.buildHash).catch(() => '');

/** People return to the window, and the client looks for a new version. */
const comeBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

test('the client starts without its server and says what is wrong', async () => {
  const page = await openServed();
  await app.stop();
  try {
    await page.reload();
    await page.getByRole('heading', { name: 'Connectivity issues' }).waitFor();
  } finally {
    // The tests share this app, so it has to run again even when a wait above fails.
    await app.resume();
  }
  await page.getByRole('button', { name: 'Reload app' }).click();
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
});

test('after a release the editor opens in each window, with the new version, which stays', async () => {
  // The test needs a post with an English title; others are passed over.
  const [post] = [...app.world.posts.values()].filter(({ contents }) => contents.en_US?.title);
  const path = `/content/news/article/${post?.id}`;
  const page = await openServed(path);
  const other = await page.context().newPage();
  await other.goto(app.address + path);
  const former = await getVersion(page);
  release();
  // In each window the first click leads to a restart with the new version, and the second one
  // opens the editor there. The reload then shows that the window does not fall back to the former
  // build.
  for (const window of [page, other]) {
    const edit = window.getByRole('button', { name: 'Edit', exact: true });
    await edit.click();
    await expect.poll(() => getVersion(window)).not.toBe(former);
    await edit.click();
    await window.getByRole('textbox', { name: 'Title', exact: true }).waitFor();
    await window.reload();
    await edit.waitFor();
    expect(await getVersion(window)).not.toBe(former);
  }
});

test('a new version is offered until it is used, and leads back to the post with what was written there', async () => {
  const [id] = app.world.posts.keys();
  const page = await openServed(`/content/news/post/${id}`, { as: 'ada', size: 'phone' });
  const comment = page.getByRole('textbox', { name: 'Write a comment ...' });
  await comment.fill('Half a sen');
  const former = await getVersion(page);
  release();
  const offer = page.locator('.growl', { hasText: 'new version' });
  await comeBack(page);
  await offer.waitFor();
  // Another message takes its place.
  await page.evaluate(() => window.zarn.load('vel.ui.widget.Growl').then((Growl) => new Growl('Saved')));
  // Without this wait, the next one could be met by the first offer, which is still on its way
  // out.
  await offer.waitFor({ state: 'detached' });
  await comeBack(page);
  await offer.waitFor();
  // Gives a surplus offer the time to appear before they are counted.
  await page.waitForTimeout(1000);
  expect(await offer.count()).toBe(1);

  await offer.click();
  await expect.poll(() => getVersion(page)).not.toBe(former);
  await page.locator(`.feed-post-detail[data-post-id="${id}"]`).waitFor();
  await expect.poll(() => comment.inputValue()).toBe('Half a sen');
});

test.each([
  // Many servers show the host page for each path without a file.
  ['scripts are missing', '**/assets/*.js'],
  ['host page is still the former one', '**/index.html*'],
])(
  'while the %s, people keep their version, and the offer comes once the release is whole',
  async (_, late) => {
    const page = await openServed();
    const former = await getVersion(page);
    // Has to be read before release(), because afterwards this path leads to the page of the other
    // build.
    const body = readFileSync(join(client, 'index.html'), 'utf8');
    release();
    const showFormer = (route: Route) => route.fulfill({ contentType: 'text/html', body });
    await page.context().route(late, showFormer);
    const state = await page.evaluate(async () => {
      const registration = await navigator.serviceWorker.ready;
      // The update leaves a new worker in `installing`. Its first change of state is either to
      // `installed` or to `redundant`, and the latter means that its installation failed. If there
      // were no such worker, the promise would stay open and the test would time out.
      await registration.update();
      const worker = registration.installing;
      await new Promise((resolve) => worker?.addEventListener('statechange', resolve, { once: true }));
      return worker?.state;
    });
    expect(state).toBe('redundant');
    await page.reload();
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
    expect(await getVersion(page)).toBe(former);

    await page.context().unroute(late, showFormer);
    await comeBack(page);
    await page.locator('.growl', { hasText: 'new version' }).click();
    await expect.poll(() => getVersion(page)).not.toBe(former);
    await page.locator('.news-feed-post[data-post-id]').first().waitFor();
  },
);

test('who keeps a version keeps its words, too, when the server has other ones', async () => {
  const page = await openServed();
  // The server's texts are now empty objects, so the word awaited below has to come from those
  // that the client had already.
  await page.context().route('**/js/shared/resources/*', (route) => route.fulfill({ json: {} }));
  await page.reload();
  await page.getByText('Latest', { exact: true }).waitFor();
});

test.each(['missing', 'out of reach'])(
  'a new version whose texts are %s speaks in those of the version before',
  async (trouble) => {
    const page = await openServed();
    const former = await getVersion(page);
    release();
    await comeBack(page);
    await page.context().route('**/resources/*', (route) => {
      // Many servers show the host page for each path without a file.
      if (trouble === 'missing') return route.fulfill({ contentType: 'text/html', body: '<p>' });
      return route.abort();
    });
    await page.locator('.growl', { hasText: 'new version' }).click();
    await expect.poll(() => getVersion(page)).not.toBe(former);
    await page.getByText('Latest', { exact: true }).waitFor();
  },
);

test('in a tab whose scripts are gone from the server, the news come whole after a single restart', async () => {
  const plain = await startApp({}, { client });
  onTestFinished(() => plain.close());
  const page = await openSaving(plain, '/settings', { as: 'ada' });
  const news = page.getByRole('link', { name: /^News/ });
  await news.waitFor();
  const former = await getVersion(page);
  release();
  // The tab has been open for a while.
  await page.evaluate(() => {
    // Reports a minute of running time. The override lives in this document only, so a restarted
    // page has its true clock again.
    performance.now = () => 60_000;
  });
  let starts = 0;
  // Added after the first load, so it counts restarts alone.
  page.on('load', () => starts++);
  await news.click();
  await page.locator('.news-feed-post[data-post-id]').nth(1).waitFor();
  expect(await getVersion(page)).not.toBe(former);
  expect(starts).toBe(1);
});

test('the worker goes away with its flag, and what it kept too', async () => {
  const page = await openServed();
  const { config } = app.world.branch;
  // filter() makes a new list, so `before` keeps the full one and can be put back for the shared
  // world.
  const before = config?.flags;
  onTestFinished(() => void Object.assign(config ?? {}, { flags: before }));
  if (config) config.flags = config.flags?.filter((flag) => !flags.includes(flag));
  await page.reload();
  await page.waitForFunction(async () => {
    const registrations = await navigator.serviceWorker.getRegistrations();
    return registrations.length === 0 && (await caches.keys()).length === 0;
  });
});
