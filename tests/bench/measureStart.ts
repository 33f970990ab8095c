import type { Page } from 'playwright-core';
import type { App } from '../harness/startApp';

const ROUNDS = 15;

/** What speed tests of web pages take for a phone's network. */
export const mobileNetwork = {
  offline: false,
  latency: 150,
  downloadThroughput: 200_000,
  uploadThroughput: 90_000,
};
type Network = typeof mobileNetwork;

export interface Start {
  /** Milliseconds from the navigation until the first post was on the screen. */
  time: number;
  /** Compressed bytes of the scripts that had been loaded by then. */
  scriptBytes: number;
}

/** Runs in the page: waits until the selector finds something with text, and that has been painted. */
function watch(selector: string): void {
  const result = new Promise<Start>((resolve) => {
    const observer = new MutationObserver(() => {
      if (!document.querySelector(selector)?.textContent?.trim()) return;
      observer.disconnect();
      requestAnimationFrame(() => {
        setTimeout(() => {
          const time = performance.now();
          const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
          const scripts = resources.filter(
            ({ name, responseEnd }) => /\.js(\?|$)/.test(name) && responseEnd <= time,
          );
          resolve({
            time,
            scriptBytes: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
          });
        });
      });
    });
    observer.observe(document, { childList: true, subtree: true, characterData: true });
  });
  Object.assign(window, { firstPost: result });
}

/** Opens the address as a reader who has never been there, on a slow processor. */
async function start(app: App, path: string, selector: string, network?: Network): Promise<Start> {
  // A page of the same origin, so that the reader's session is there and nothing else.
  const page: Page = await app.open('/img/shared/favicon.svg', { as: 'ada', size: 'phone' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  if (network) {
    await devtools.send('Network.enable');
    await devtools.send('Network.emulateNetworkConditions', network);
  }
  await page.addInitScript(watch, selector);
  await page.goto(app.address + path, { waitUntil: 'commit' });
  const result = await page.evaluate(() => (window as unknown as { firstPost: Promise<Start> }).firstPost);
  await page.context().close();
  return result;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** How long the client takes to show its first post, as a multiple of what the bare page takes, and its scripts until then. */
export async function measureStart(
  app: App,
  network?: Network,
): Promise<{ ratio: number; scriptBytes: number }> {
  const [{ id = '' } = {}] = app.world.newsPages;
  const client: Start[] = [];
  const bare: Start[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    client.push(await start(app, `/content/news/${id}`, '.news-feed-post', network));
    bare.push(await start(app, `/bare/index.html#${id}`, 'article', network));
  }
  const times = [client, bare].map((starts) => median(starts.map(({ time }) => time)));
  if (process.env.VERBOSE) console.log(times);
  return { ratio: times[0] / times[1], scriptBytes: client[0].scriptBytes };
}
