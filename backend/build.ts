import { readdirSync, readFileSync, renameSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { brotliCompressSync } from 'node:zlib';
import type { InlineConfig } from 'vite';

const root = fileURLToPath(new URL('..', import.meta.url));
const sources = ['src', 'public', 'build', 'index.html', 'vite.config.ts', 'package-lock.json'];

/** Where the built client lies. */
export const builtClient = join(root, 'dist/client');

/** The build writes it last, so a client without it isn't whole. */
const lastFile = join(builtClient, 'js/sw.js');

/** Builds the client unless the last build is newer than everything it is made of. */
export async function buildClient(): Promise<void> {
  const begin = new Date();
  const newest = Math.max(...sources.flatMap((path) => filesIn(join(root, path))).map(changed));
  if (changed(lastFile) > newest) return;
  console.log('Building the client …');
  await build();
  // What was changed meanwhile may not be in it.
  utimesSync(lastFile, begin, begin);
}

/** Makes the build that people get, whatever this process is for. */
export async function build(changes?: InlineConfig): Promise<void> {
  const vite = await import('vite');
  // Among tests the tool would make a development build, which is slower and does without a service worker.
  const { NODE_ENV = '' } = process.env;
  process.env.NODE_ENV = 'production';
  await vite.build({ root, logLevel: 'warn', ...changes }).finally(() => {
    process.env.NODE_ENV = NODE_ENV;
  });
}

/** Puts a compressed copy beside every text file of a build that has none yet. */
export function compressClient(client = builtClient): void {
  for (const path of filesIn(client)) {
    const copy = `${path}.br`;
    if (/\.(js|css|json|svg|html)$/.test(path) && changed(copy) < changed(path)) {
      // A server may run already, and must never find half a copy.
      writeFileSync(`${copy}.${process.pid}`, brotliCompressSync(readFileSync(path)));
      renameSync(`${copy}.${process.pid}`, copy);
    }
  }
}

function filesIn(path: string): string[] {
  if (!statSync(path, { throwIfNoEntry: false })?.isDirectory()) return [path];
  return readdirSync(path).flatMap((name) => filesIn(join(path, name)));
}

const changed = (path: string): number => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0;
