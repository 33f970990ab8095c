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
