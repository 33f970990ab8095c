import type { Page } from 'playwright-core';

/** Lets the server do once what it is asked for in this way, and loses its answer. */
export async function loseAnswer(page: Page, method: string, url: RegExp | string): Promise<void> {
  let isLost = false;
  await page.route(url, async (route) => {
    if (isLost || route.request().method() !== method) return route.fallback();
    isLost = true;
    await route.fetch();
    await route.abort();
  });
}
