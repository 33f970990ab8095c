import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { readSettings } from '../backend/settings';
import { type App, startApp } from './harness/startApp';

const flags = ['ostrelan_service_worker', 'ostrelan_service_worker_update'];

let app: App;
beforeAll(async () => {
  app = await startApp({ flags: readSettings({ DEMO_FLAGS: flags.join() }).flags });
});
afterAll(() => app?.close());

/** Opens the client and waits until the worker looks after it and has all files. */
async function openServed(): Promise<Page> {
  const page = await app.open('/', { as: 'ada' });
  await page.waitForFunction(() => navigator.serviceWorker.controller?.state === 'activated');
  await page.waitForFunction(() => caches.match('/app.json'));
  return page;
}

test('the client starts without its server and says what is wrong', async () => {
  const page = await openServed();
  await app.stop();
  try {
    await page.reload();
    await page.getByRole('heading', { name: 'Connectivity issues' }).waitFor();
  } finally {
    await app.resume();
  }
  await page.getByRole('button', { name: 'Reload app' }).click();
  await page.locator('.news-feed-post[data-post-id]').first().waitFor();
});

test('a new version is offered once and serves the client after a tap on the offer', async () => {
  const page = await openServed();
  // To the browser, a worker at another address is a new version.
  await page.evaluate(() => navigator.serviceWorker.register('/js/sw.js?new', { scope: '/' }));
  const offer = page.locator('.growl', { hasText: 'new version' });
  await offer.waitFor();
  await page.waitForTimeout(1000);
  expect(await offer.count()).toBe(1);

  const worker = () => page.evaluate(() => navigator.serviceWorker.controller?.scriptURL);
  expect(await worker()).not.toContain('?new');
  await Promise.all([page.waitForEvent('domcontentloaded'), offer.click()]);
  expect(await worker()).toContain('?new');
});

test('the worker goes away with its flag, and what it kept too', async () => {
  const page = await openServed();
  const { config } = app.world.branch;
  const before = config?.flags;
  onTestFinished(() => void Object.assign(config ?? {}, { flags: before }));
  if (config) config.flags = config.flags?.filter((flag) => !flags.includes(flag));
  await page.reload();
  await page.waitForFunction(async () => {
    const registrations = await navigator.serviceWorker.getRegistrations();
    return registrations.length === 0 && (await caches.keys()).length === 0;
  });
});
