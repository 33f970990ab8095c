import { posix } from 'node:path';
import type { Plugin } from 'vite';

/** An `import()` of another file of the build, as it stands in the finished code. */
const ownImport = /\bimport\((["'`])(\.{1,2}\/[^"'`]+)\1\)/g;

/**
 * Lets every script that the client loads on demand be asked for again, under another address, when it doesn't arrive.
 * Those named keep their address: nearly all others import them too, and they would run a second time for these.
 */
export function patientImports({ except }: { except: string[] }): Plugin {
  return {
    name: 'patient-imports',
    apply: 'build',
    enforce: 'post',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        for (const chunk of Object.values(bundle)) {
          if (chunk.type !== 'chunk') continue;
          const folder = posix.dirname(chunk.fileName);
          chunk.code = chunk.code.replace(ownImport, (found, _quote, file: string) =>
            except.includes(bundle[posix.join(folder, file)]?.name ?? '')
              ? found
              : `zarn.importBundle(new URL("${file}",import.meta.url).href)`,
          );
        }
      },
    },
  };
}
