import { posix } from 'node:path';
import type { Plugin, Rolldown } from 'vite';

/** An `import()` of another file of the build, as it stands in the finished code. */
const ownImport = /\bimport\((["'`])(\.{1,2}\/[^"'`]+)\1\)/g;

/**
 * What the build puts around each `import()`. Its own function would look for style sheets first and begin the import a
 * moment later, when `bringFiles` no longer knows that nothing is to run.
 */
const importHelper = `
export const __vitePreload = (load) => load();
export const __vitePreloadThunk = (load) => load().then((next) => next?.());
`;

/** The script with all that it imports, and what these import. */
function collectImports(bundle: Rolldown.OutputBundle, file: string, found = new Set<string>()): Set<string> {
  const script = bundle[file];
  if (found.has(file) || script?.type !== 'chunk') return found;
  found.add(file);
  for (const next of script.imports) collectImports(bundle, next, found);
  return found;
}

/**
 * Lets `importBundle` load every script that the client loads on demand, so that one that doesn't arrive is asked for
 * again, and names the scripts that it needs beside those of the start. The ones given keep their address: nearly all
 * others import them too, and they would run a second time under another.
 */
export function patientImports({ except }: { except: string[] }): Plugin {
  return {
    name: 'patient-imports',
    apply: 'build',
    enforce: 'post',
    load: {
      order: 'pre',
      handler: (id) => (id === '\0vite/preload-helper.js' ? importHelper : null),
    },
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const scripts = Object.values(bundle).filter((output) => output.type === 'chunk');
        const isOfStart = ({ name, isEntry }: Rolldown.OutputChunk) => isEntry || except.includes(name);
        const start = new Set(
          scripts.filter(isOfStart).flatMap(({ fileName }) => [...collectImports(bundle, fileName)]),
        );
        for (const chunk of scripts) {
          const folder = posix.dirname(chunk.fileName);
          chunk.code = chunk.code.replace(ownImport, (found, _quote, address: string) => {
            const file = posix.join(folder, address);
            if (start.has(file)) return found;
            const needed = [...collectImports(bundle, file)].filter((name) => !start.has(name));
            const names = needed.map((name) => posix.relative(folder, name));
            return `zarn.importBundle(import.meta.url,${JSON.stringify(names)})`;
          });
        }
      },
    },
  };
}
