// @vitest-environment node
import { build, type Plugin, type Rolldown } from 'vite';
import { expect, onTestFinished, test, vi } from 'vitest';
import { patientImports } from './patientImports.ts';

/**
 * Two modules that exist only in memory: `start` is the entry, and `later` is loaded by it on
 * demand.
 */
const files: Record<string, string> = {
  start:
    "export const open = () => import('later').then(({ name }) => name); export const bring = () => import('later');",
  later: "export const name = 'editor';",
};
const ownFiles: Plugin = {
  name: 'own-files',
  // Returning the id claims the module, so nobody looks for it on disk; null leaves other ids to
  // the next resolver.
  resolveId: (id) => (id in files ? id : null),
  load: (id) => files[id],
};

test('what the client loads on demand is asked for at once, for only then it can be brought without running', async () => {
  const importBundle = vi.fn().mockResolvedValue({ name: 'editor' });
  vi.stubGlobal('zarn', { importBundle });
  onTestFinished(() => void vi.unstubAllGlobals());
  // Nothing is written, and the strict signature keeps `open` and `bring` as exports of the entry,
  // which the test calls below.
  const built = (await build({
    configFile: false,
    logLevel: 'silent',
    plugins: [ownFiles, patientImports({ except: [] })],
    build: { write: false, rolldownOptions: { input: 'start', preserveEntrySignatures: 'strict' } },
  })) as Rolldown.RolldownOutput;
  const { code } = built.output[0];
  const { open, bring } = await import(`data:text/javascript,${encodeURIComponent(code)}`);
  void bring();
  // Counted before anything is awaited: an import that began even a microtask later would fail
  // here.
  expect(importBundle).toHaveBeenCalledOnce();
  const opened = open();
  expect(importBundle).toHaveBeenCalledTimes(2);
  expect(await opened).toBe('editor');
});
