import type { Page } from 'playwright-core';
import type { App, OpenOptions } from '../harness/startApp';

/** Opens the news for a reader, ready for functions that run in the page. */
export async function openPage(app: App, size: OpenOptions['size'], as = 'ada'): Promise<Page> {
  const page = await app.open('/', { as, size });
  // The runner of this script marks functions with a helper that the page doesn't know.
  await page.evaluate('globalThis.__name = (marked) => marked');
  return page;
}
