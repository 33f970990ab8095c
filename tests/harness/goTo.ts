import type { Page } from 'playwright-core';

/** Leads the client to an address of its own, once it runs: what it shows first stands there earlier. */
export async function goTo(page: Page, path: string, data?: Record<string, unknown>): Promise<void> {
  await page.waitForFunction(() => window.NavigationMgr?.page);
  await page.evaluate(([url, values]) => window.NavigationMgr.goTo(url, values), [path, data] as const);
}
