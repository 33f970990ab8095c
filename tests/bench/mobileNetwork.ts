import type { CDPSession, Page } from 'playwright-core';

/** Puts the page behind what speed tests of web pages take for a phone's network. */
export async function emulateMobileNetwork(page: Page): Promise<CDPSession> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Network.enable');
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: 200_000,
    uploadThroughput: 90_000,
  });
  return devtools;
}
