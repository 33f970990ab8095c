import type { Plugin } from 'vite';

/**
 * Lets the framework's file run as soon as it is there, while the browser still loads and compiles the client itself.
 * As a mere import of the client it would wait for that.
 */
export function frameworkFirst(): Plugin {
  return {
    name: 'framework-first',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle = {} }) {
        const framework = Object.values(bundle).find(({ name }) => name === 'react');
        if (!framework) throw new Error('The build has no file of the framework');
        const attrs = { type: 'module', crossorigin: true, src: `/${framework.fileName}` };
        return [{ tag: 'script', attrs, injectTo: 'head-prepend' }];
      },
    },
  };
}
