import { setTimeout as wait } from 'node:timers/promises';
import type { Browser } from 'playwright-core';
import type { App } from '../harness/startApp';
import { emulateMobileNetwork } from './mobileNetwork';
import type { Start } from './watchStart';

/** Where the news are, and a page that shows nothing but their texts; each measures itself. */
const pages = { client: 'client.html', bare: 'bare.html' };
type Kind = keyof typeof pages;

/** The address of a page that measures its start, for a reader who has never been there, and the browser for it. */
async function prepare(app: App, kind: Kind) {
  const [{ id = '' } = {}] = app.world.newsPages;
  const path = kind === 'client' ? `/content/news/${id}` : `/bare/index.html#${id}`;
  const page = await app.open('/img/shared/favicon.svg', { as: 'ada' });
  const context = page.context();
  const { origins } = await context.storageState();
  await context.close();
  const start = JSON.stringify([path, origins[0].localStorage]);
  const url = `${app.address}/bare/${pages[kind]}#${encodeURIComponent(start)}`;
  return { url, browser: context.browser() as Browser };
}

const readResult = (url: string): Start | undefined =>
  url.startsWith('about:blank#') ? JSON.parse(decodeURIComponent(url.slice(12))) : undefined;

/** Opens a page without an inspector, whose own work would count, and resolves when it has measured itself. */
async function openAlone(browser: Browser, url: string): Promise<Start> {
  const devtools = await browser.newBrowserCDPSession();
  // The library leaves pages alone that stand in a context of somebody else.
  const { browserContextId } = await devtools.send('Target.createBrowserContext');
  const { targetId } = await devtools.send('Target.createTarget', { url, browserContextId });
  try {
    for (let tries = 0; tries < 600; tries++) {
      const { targetInfo } = await devtools.send('Target.getTargetInfo', { targetId });
      const result = readResult(targetInfo.url);
      if (result) return result;
      await wait(100);
    }
    throw new Error(`No post came at ${url}`);
  } finally {
    await devtools.send('Target.disposeBrowserContext', { browserContextId });
    await devtools.detach();
  }
}

/** Milliseconds that the page's main thread worked until the first post was on the screen, and until it could be liked. */
export async function measureWork(app: App, kind: Kind): Promise<Start> {
  const { url, browser } = await prepare(app, kind);
  await browser.startTracing(undefined, { categories: ['blink.user_timing'] });
  const { scriptBytes } = await openAlone(browser, url);
  const { traceEvents } = JSON.parse(String(await browser.stopTracing()));
  const readClock = (mark: string): number =>
    traceEvents.find(({ name }: { name: string }) => name === `bench ${mark}`).tts / 1000;
  const begin = readClock('begins');
  return { shown: readClock('shown') - begin, usable: readClock('usable') - begin, scriptBytes };
}

/** The same in time, on a slow phone and its network. */
export async function measureOnPhone(app: App, kind: Kind): Promise<Start> {
  const { url } = await prepare(app, kind);
  const page = await app.open('/img/shared/favicon.svg', { size: 'phone' });
  // A new browser window is busy with itself for a moment.
  await page.waitForTimeout(1000);
  const devtools = await emulateMobileNetwork(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(url, { waitUntil: 'commit' });
  await page.waitForURL((address) => address.protocol === 'about:', { timeout: 60_000 });
  const result = readResult(page.url()) as Start;
  await page.context().close();
  return result;
}
