/*
 * Writes the icon font and its tables to disk when the first import from "icon-font/" is resolved,
 * and answers each such import with the path of its file there.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const folder = join(import.meta.dirname, '../../dist/icons');

/** Makes the files of the icon font and its tables of characters, which the client imports from "icon-font/". */
export function iconFont(): Plugin {
  let made: Promise<void> | undefined;
  return {
    name: 'icon-font',
    async resolveId(source) {
      if (!source.startsWith('icon-font/')) return null;
      // The promise is kept, not its result, so imports that are resolved meanwhile share one run.
      made ??= makeFiles();
      await made;
      return join(folder, source.slice('icon-font/'.length));
    },
  };
}

async function makeFiles(): Promise<void> {
  // Imported only now, because loading the font's code already starts the WebAssembly of
  // `outline.ts`.
  const { characters, choices, fontFiles } = await import('./font.ts');
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'characters.json'), JSON.stringify(characters()));
  writeFileSync(join(folder, 'choices.json'), JSON.stringify(choices()));
  for (const [ending, content] of Object.entries(await fontFiles())) {
    writeFileSync(join(folder, `corvane-icons.${ending}`), content);
  }
}
