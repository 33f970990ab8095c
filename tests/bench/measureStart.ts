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

interface Start {
  /** Milliseconds from the navigation until the first post was on the screen. */
  time: number;
  /** And until the client itself was there, so that the post could be liked. */
  usable: number;
  /** Compressed bytes of the scripts that had been loaded when the post came. */
  scriptBytes: number;
}

/** Runs in the page: waits until each selector finds something with text, and that has been painted. */
function watch([post, button]: string[]): void {
  const waitFor = (selector: string) =>
    new Promise<number>((resolve) => {
      const observer = new MutationObserver(() => {
        if (!document.querySelector(selector)?.textContent?.trim()) return;
        observer.disconnect();
        requestAnimationFrame(() => setTimeout(() => resolve(performance.now())));
      });
      observer.observe(document, { childList: true, subtree: true, characterData: true });
    });
  const watchStart = async (): Promise<Start> => {
    const shown = waitFor(post);
    const usable = await waitFor(button);
    const time = await shown;
    const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scripts = resources.filter(
      ({ name, responseEnd }) => /\.js(\?|$)/.test(name) && responseEnd <= time,
    );
    return {
      time,
      usable,
      scriptBytes: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
    };
  };
  Object.assign(window, { firstPost: watchStart() });
}

/** Opens the address as a reader who has never been there, on a slow processor. */
async function start(app: App, path: string, selectors: string[], network?: Network): Promise<Start> {
  // A page of the same origin, so that the reader's session is there and nothing else.
  const page: Page = await app.open('/img/shared/favicon.svg', { as: 'ada', size: 'phone' });
  // A new browser window is busy with itself for a moment.
  await page.waitForTimeout(1000);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  if (network) {
    await devtools.send('Network.enable');
    await devtools.send('Network.emulateNetworkConditions', network);
  }
  // The runner of this script marks functions with a helper that the page doesn't know.
  await page.addInitScript('globalThis.__name = (marked) => marked');
  await page.addInitScript(watch, selectors);
  await page.goto(app.address + path, { waitUntil: 'commit' });
  const result = await page.evaluate(() => (window as unknown as { firstPost: Promise<Start> }).firstPost);
  await page.context().close();
  return result;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** How long the client takes to show its first post, as a multiple of what the bare page takes, and its scripts until then. */
export async function measureStart(app: App, network?: Network) {
  const [{ id = '' } = {}] = app.world.newsPages;
  const client: Start[] = [];
  const bare: Start[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    client.push(await start(app, `/content/news/${id}`, ['.news-feed-post', '.action-like'], network));
    bare.push(await start(app, `/bare/index.html#${id}`, ['article', 'article'], network));
  }
  const shown = median(client.map(({ time }) => time));
  const usable = median(client.map((times) => times.usable));
  const bareTime = median(bare.map(({ time }) => time));
  if (process.env.VERBOSE) console.log({ shown, usable, bareTime });
  const scriptBytes = median(client.map((times) => times.scriptBytes));
  return { ratio: shown / bareTime, usableRatio: usable / bareTime, scriptBytes };
}
