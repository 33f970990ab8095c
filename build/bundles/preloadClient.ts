import type { Plugin } from 'vite';

/**
 * Lets browsers load files of the start beside the first one, which imports them once it has asked the backend. What
 * comes later is brought by `importBundle`.
 */
export function preloadClient(...names: string[]): Plugin {
  return {
    name: 'preload-client',
    apply: 'build',
    config: () => ({
      build: {
        modulePreload: {
          resolveDependencies: (_, files, { hostType }) => (hostType === 'html' ? files : []),
        },
      },
    }),
    transformIndexHtml: {
      order: 'post',
      handler: (_, { bundle = {} }) =>
        names.map((name) => {
          const file = Object.values(bundle).find((output) => output.name === name);
          if (!file) throw new Error(`The build has no file "${name}"`);
          const attrs = { rel: 'modulepreload', crossorigin: true, href: `/${file.fileName}` };
          return { tag: 'link', attrs, injectTo: 'head' };
        }),
    },
  };
}
