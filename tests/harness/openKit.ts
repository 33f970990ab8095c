import { extname } from 'node:path';
import react from '@vitejs/plugin-react';
import type { Page } from 'playwright-core';
import { build, type Rolldown } from 'vite';
import { iconFont } from '../../build/icons/iconFont';
import type { App, OpenOptions } from './startApp';

const types: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
};

let files: Promise<Map<string, string | Uint8Array>> | undefined;

/** Builds the page with every piece of the toolkit, which otherwise only the development server has. */
async function buildKit() {
  const { output } = (await build({
    configFile: false,
    logLevel: 'error',
    plugins: [react(), iconFont()],
    build: { write: false, rolldownOptions: { input: 'kit.html' } },
  })) as Rolldown.RolldownOutput;
  return new Map(
    output.map((file) => [`/${file.fileName}`, file.type === 'chunk' ? file.code : file.source] as const),
  );
}

/** Opens that page at the app's own address, in the name of whoever is signed in there. */
export async function openKit(app: App, options?: OpenOptions): Promise<Page> {
  files ??= buildKit();
  const kit = await files;
  const page = await app.open('/img/shared/favicon.svg', options);
  await page.route(`${app.address}/**`, (route) => {
    const { pathname } = new URL(route.request().url());
    const file = kit.get(pathname);
    if (file === undefined) return route.fallback();
    return route.fulfill({ body: Buffer.from(file), contentType: types[extname(pathname)] });
  });
  await page.goto(`${app.address}/kit.html`);
  await page.locator('main > section').last().waitFor();
  return page;
}
