import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

test.each(['phone', 'desktop'] as const)('the client starts without complaints at %s size', async (size) => {
  const page = await app.open('/', { size });
  await page.locator('#wrapper > *').first().waitFor();
  expect(await page.title()).toContain('Kesmo One');
  expect(app.errors).toEqual([]);
});

test("the branch's own styles win over those of the client", async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.locator('#wrapper > *').first().waitFor();
  await page.evaluate(() => window.zarn.load('vel.ui.widget.Growl'));
  const last = await page.evaluate(() =>
    [...document.styleSheets].slice(-3).map(({ ownerNode }) => (ownerNode as HTMLElement).id),
  );
  expect(last).toEqual(['theme-styles', 'inline-styles', 'safe-area-styles']);
});
