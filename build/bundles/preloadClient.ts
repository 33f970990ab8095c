import type { Plugin } from 'vite';

/** What most of the client hangs on. In the first script it would hold up the questions to the backend. */
const comesLater = /\/core\/navigation\/navigationMgr\.ts$|\/node_modules\/react-dom\//;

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
    generateBundle(_, bundle) {
      const files = Object.values(bundle).flatMap((file) => (file.type === 'chunk' ? file : []));
      const modules = files.find(({ isEntry }) => isEntry)?.moduleIds ?? [];
      if (!modules.some((id) => comesLater.test(id))) return;
      const importers = modules.filter(
        (id) =>
          !comesLater.test(id) && this.getModuleInfo(id)?.importedIds.some((other) => comesLater.test(other)),
      );
      this.error(
        `The first script may hold neither navigationMgr nor react-dom. Import them on demand in ${importers.join(', ')}`,
      );
    },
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
