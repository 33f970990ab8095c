import type { Page } from 'playwright-core';

/** Lets a minute pass for the page: so long, it looks for what was sent without an answer before sending it again. */
export async function waitAMinute(page: Page): Promise<void> {
  await page.clock.install();
  await page.clock.fastForward(60_000);
}
