import type { Plugin } from 'vite';

/**
 * Tells browsers that most functions of the scripts of the start run at once. They then compile them beside the page's
 * work while the scripts arrive, not one by one when they are called.
 */
export function compileAhead(...names: string[]): Plugin {
  return {
    name: 'compile-ahead',
    apply: 'build',
    enforce: 'post',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        for (const chunk of Object.values(bundle)) {
          if (chunk.type === 'chunk' && names.includes(chunk.name)) {
            chunk.code = `//# allFunctionsCalledOnLoad\n${chunk.code}`;
          }
        }
      },
    },
  };
}
