import react from '@vitejs/plugin-react';
import axe, { type AxeResults } from 'axe-core';
import { build, type InlineConfig, type PreviewServer, preview } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { iconFont } from '../build/icons/iconFont';
import { type App, startApp } from './harness/startApp';

let app: App;
let kit: PreviewServer;
beforeAll(async () => {
  app = await startApp();
  const config: InlineConfig = {
    configFile: false,
    logLevel: 'error',
    plugins: [react(), iconFont()],
    build: { outDir: 'dist/kit', rolldownOptions: { input: 'kit.html' } },
    preview: { host: '127.0.0.1', port: 0, proxy: { '/media': app.address } },
  };
  await build(config);
  kit = await preview(config);
});
afterAll(async () => {
  await kit?.close();
  await app?.close();
});

const levelAA = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

test.each(['phone', 'desktop'] as const)(
  'everybody can use what pages are made of, on a %s',
  async (size) => {
    const page = await app.open('/', { size });
    await page.goto(`${kit.resolvedUrls?.local[0]}kit.html`);
    await page.locator('main > section').last().waitFor();
    const check = `axe.run({ runOnly: ${JSON.stringify(levelAA)} })`;
    const { violations, passes } = await page.evaluate<AxeResults>(`${axe.source}; ${check}`);
    expect(passes.map(({ id }) => id)).toContain('color-contrast');
    expect(
      violations.flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`)),
    ).toEqual([]);
  },
);
