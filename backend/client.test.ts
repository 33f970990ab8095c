// @vitest-environment node
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import fastify from 'fastify';
import { build, type Plugin } from 'vite';
import { expect, onTestFinished, test } from 'vitest';
import { replaceWhenDone } from '../build/bundles/replaceWhenDone.ts';
import { serveBuiltClient } from './client';

test('a server goes on working while the client is built anew', async () => {
  const root = mkdtempSync(join(tmpdir(), 'build-'));
  const server = fastify();
  // Runs even when an expectation fails. The server closes first, so that it no longer serves from
  // the folder being removed.
  onTestFinished(async () => {
    await server.close();
    rmSync(root, { recursive: true });
  });
  // The title ends up in the script's content, so each build with another title gives the script a
  // new name under `assets/`.
  const buildWith = async (title: string, ...others: Plugin[]) => {
    writeFileSync(join(root, 'index.html'), '<script type="module" src="main.js"></script>');
    writeFileSync(join(root, 'main.js'), `document.title = '${title}';`);
    const plugins = [...others, replaceWhenDone()];
    await build({ root, configFile: false, logLevel: 'silent', build: { outDir: 'client' }, plugins });
  };
  const get = async (url: string) => (await server.inject(url)).body;
  // Reads the script's address from the served page, up to the closing quote, or gives an empty
  // string if there is none.
  const findScript = async () => /\/assets\/[^"]+/.exec(await get('/'))?.[0] ?? '';

  await buildWith('first');
  // Called only once: the later builds have to show up without registering anything again.
  await serveBuiltClient(server, join(root, 'client'));
  const first = await findScript();
  expect(await get(first)).toContain('first');

  // `writeBundle` runs after the bundle's files are written, so this build fails late, with its
  // output already on the disk.
  const fullDisk: Plugin = {
    name: 'full-disk',
    writeBundle() {
      throw new Error('No space left');
    },
  };
  await expect(buildWith('broken off', fullDisk)).rejects.toThrow('No space left');
  expect(await findScript()).toBe(first);

  await buildWith('second');
  expect(await get(await findScript())).toContain('second');
  // A page that is still open loads its scripts when it needs them.
  expect(await get(first)).toContain('first');
});
