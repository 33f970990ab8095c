import type { Page } from 'playwright-core';

/** Holds the requests to some addresses back, those of one method if it is given; the returned function lets them go on. */
export async function holdBack(page: Page, url: string | RegExp, method?: string): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(url, async (route) => {
    if (!method || route.request().method() === method) await released;
    await route.continue();
  });
  return release;
}
