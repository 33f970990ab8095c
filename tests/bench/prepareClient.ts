import { cpSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'vite';
import { watchStart } from './watchStart';

/** Copies a built client and puts the bare page beside it, each also as a page that measures its own start. */
export async function prepareClient(built: string): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), 'bench-'));
  cpSync(built, folder, { recursive: true });
  await build({
    configFile: false,
    root: fileURLToPath(new URL('bare', import.meta.url)),
    base: '/bare/',
    logLevel: 'warn',
    build: { outDir: `${folder}/bare`, emptyOutDir: true },
  });
  addWatch(folder, 'index.html', 'client.html', ['.news-feed-post', '.action-like']);
  addWatch(folder, 'bare/index.html', 'bare.html', ['article', 'article']);
  return folder;
}

function addWatch(folder: string, page: string, measured: string, selectors: [string, string]): void {
  // The runner of this script marks functions with a helper that the page doesn't know.
  const watch = `globalThis.__name = (marked) => marked; (${watchStart})(...${JSON.stringify(selectors)});`;
  const html = readFileSync(join(folder, page), 'utf8');
  writeFileSync(
    join(folder, 'bare', measured),
    html.replace('<head>', () => `<head><script>${watch}</script>`),
  );
}
