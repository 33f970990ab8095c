import type { Plugin } from 'vite';

/**
 * Lets browsers load files of the start beside the first one, which imports them once it has asked the backend. Scripts
 * that come later name only what else they need.
 */
export function preloadClient(...names: string[]): Plugin {
  const isThere = new RegExp(`/(index|rolldown-runtime|${names.join('|')})-[^/]+$`);
  return {
    name: 'preload-client',
    apply: 'build',
    config: () => ({
      build: {
        modulePreload: {
          resolveDependencies(script, files, { hostType }) {
            if (hostType === 'html') return files;
            const missing = files.filter((file) => !isThere.test(file));
            return missing.some((file) => file !== script) ? missing : [];
          },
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
