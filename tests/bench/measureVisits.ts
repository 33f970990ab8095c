import type { Page } from 'playwright-core';
import { goTo } from '../harness/goTo';
import type { App } from '../harness/startApp';
import { emulateMobileNetwork } from './mobileNetwork';
import { openPage } from './openPage';

interface Visit {
  path: string;
  data?: Record<string, unknown>;
  /** What stands there once the page can be read, or written in. */
  shows: string;
}

/** The pages that people go to from the news. */
const visits = {
  'a post': ({ world }) => {
    const [{ id }] = world.posts.values();
    return { path: `/content/news/article/${id}`, shows: '.feed-post-page .rich-text' };
  },
  'a page with widgets': ({ world }) => {
    const page = world.menu.find(({ installationID = '' }) =>
      JSON.stringify(world.pages.get(installationID)?.contents ?? '').includes('data-widget-src'),
    );
    const shows = '.rich-text:not(:has([data-widget-src])) .content-widget-wrapper';
    return { path: `/content/page/${page?.id}`, shows };
  },
  'a conversation': ({ world }) => {
    const chat = world.menu.find(({ pluginID }) => pluginID === 'chat');
    const maria = [...world.people.values()].find(({ login }) => login === 'maria');
    const conversation = [...world.conversations.values()].find(({ participantIDs }) =>
      participantIDs.includes(maria?.id ?? ''),
    );
    return { path: `/content/chat/${chat?.id}/${conversation?.id}`, shows: '.conversation .post' };
  },
  'the editor': ({ world }) => {
    const [{ channelID }] = world.posts.values();
    const data = { contentType: 'post', channelID, postType: 'articles' };
    return { path: '/editor', data, shows: '.rich-text-field iframe' };
  },
} satisfies Record<string, (app: App) => Visit>;

export const visitNames = Object.keys(visits) as (keyof typeof visits)[];

/** The most answers of which each was asked for only after the one before had come. */
function countRounds(page: Page): Promise<number> {
  return page.evaluate(() => {
    const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    let rounds = 0;
    let end = 0;
    for (const { startTime, responseEnd, initiatorType } of requests.sort(
      (one, other) => one.responseEnd - other.responseEnd,
    )) {
      if (startTime < end || initiatorType === 'img') continue;
      rounds++;
      end = responseEnd;
    }
    return rounds;
  });
}

/** How long somebody reads the news first. In that time, the client loads ahead what it can over the same network. */
const READING_MS = 10_000;

/** Goes from the news to a page over a phone's network. */
export async function measureVisit(app: App, name: keyof typeof visits) {
  const { path, data, shows }: Visit = visits[name](app);
  const page = await openPage(app, 'phone', 'maria');
  await page.locator('.action-like').first().waitFor();
  await emulateMobileNetwork(page);
  await page.waitForTimeout(READING_MS);
  await page.evaluate(() => performance.clearResourceTimings());
  const begin = await page.evaluate(() => performance.now());
  await goTo(page, path, data);
  await page.locator(shows).first().waitFor({ timeout: 60_000 });
  const time = (await page.evaluate(() => performance.now())) - begin;
  const rounds = await countRounds(page);
  await page.context().close();
  return { time, rounds };
}
