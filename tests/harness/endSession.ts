import type { Page } from 'playwright-core';
import type { App } from './startApp';

/** Ends the session of a page on the server. The client learns of it from its next call. */
export async function endSession({ sessions }: App, page: Page): Promise<void> {
  const session = sessions.find(await page.evaluate(() => window.vel.authMgr.getSessionID()));
  if (!session) throw new Error('Nobody is signed in');
  sessions.end(session);
}
