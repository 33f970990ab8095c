import type { CDPSession, Page } from 'playwright-core';
import type { App } from '../harness/startApp';
import { openPage } from './openPage';

const FIRST = 200;

/** Bytes that the page's scripts hold after a collection. */
async function readMemory(devtools: CDPSession): Promise<number> {
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  return usedSize;
}

/** Notes in the page every post that comes into it, and how many rows there are at a time. */
function watchRows(): void {
  const posts = new Map<number, string>();
  const watched = { posts, mostRows: 0, contradictions: 0 };
  Object.assign(window, { watched });
  const note = () => {
    watched.mostRows = Math.max(watched.mostRows, document.querySelectorAll('.news-feed-list > *').length);
    for (const { dataset } of document.querySelectorAll<HTMLElement>('.news-feed-post')) {
      const [index, id = ''] = [Number(dataset.postIdx), dataset.postId];
      if ((posts.get(index) ?? id) !== id) watched.contradictions++;
      posts.set(index, id);
    }
  };
  new MutationObserver(note).observe(document.querySelector('.news-feed') as Element, {
    childList: true,
    subtree: true,
  });
  note();
}

type Watched = { posts: Map<number, string>; mostRows: number; contradictions: number };

/** Scrolls on, never further than the rendered rows reach, until that many posts have been in the page. */
async function scrollUntil(page: Page, count: number): Promise<void> {
  await page.evaluate(async (wanted) => {
    const { posts } = (window as unknown as { watched: Watched }).watched;
    while (posts.size < wanted) {
      document.querySelector('.news-feed-list > :last-child')?.scrollIntoView({ block: 'end' });
      await new Promise((resolve) => requestAnimationFrame(resolve));
    }
  }, count);
}

/** What a feed of all posts costs a reader who scrolls to its end, and whether every post came once. */
export async function measureLongFeed(app: App) {
  const page = await openPage(app, 'desktop');
  const devtools = await page.context().newCDPSession(page);
  await page.getByRole('button', { name: 'Latest' }).click();
  await page.locator('[data-post-idx="3"]').waitFor();
  await page.evaluate(watchRows);
  await scrollUntil(page, FIRST);
  const before = await readMemory(devtools);
  await scrollUntil(page, app.world.posts.size);
  const bytesPerPost = ((await readMemory(devtools)) - before) / (app.world.posts.size - FIRST);
  const { ids, mostRows, contradictions } = await page.evaluate(() => {
    const { posts, ...counts } = (window as unknown as { watched: Watched }).watched;
    return { ids: [...posts.values()], ...counts };
  });
  await page.context().close();
  const missing = [...app.world.posts.keys()].filter((id) => !ids.includes(id)).length;
  const repeated = ids.length - new Set(ids).size;
  return { mostRows, bytesPerPost, wrongPosts: missing + repeated + contradictions };
}
