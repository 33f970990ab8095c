import type { Plugin } from 'vite';

/** An `import()` of another file of the build, as it stands in the finished code. */
const ownImport = /\bimport\((["'`])(\.{1,2}\/[^"'`]+)\1\)/g;

/** Lets every script that the client loads on demand be asked for again when it doesn't arrive. */
export function patientImports(): Plugin {
  return {
    name: 'patient-imports',
    apply: 'build',
    enforce: 'post',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        for (const chunk of Object.values(bundle)) {
          if (chunk.type !== 'chunk') continue;
          chunk.code = chunk.code.replace(
            ownImport,
            (_match, _quote, file: string) => `zarn.importBundle(new URL("${file}",import.meta.url).href)`,
          );
        }
      },
    },
  };
}
