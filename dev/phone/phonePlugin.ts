import type { Plugin } from 'vite';

/** Lets the development server show the client in a phone, at /phone?platform=ios or android. */
export function phonePlugin(): Plugin {
  const start = { type: 'module', src: '/dev/phone/frame/startInFrame.ts' };
  return {
    name: 'phone',
    configureServer({ middlewares }) {
      middlewares.use((request, _response, next) => {
        request.url = request.url?.replace(/^\/phone(?=\?|$)/, '/dev/phone/frame/phone.html');
        next();
      });
    },
    transformIndexHtml: {
      order: 'pre',
      handler: (_html, { path }) =>
        path === '/index.html' ? [{ tag: 'script', attrs: start, injectTo: 'head-prepend' }] : [],
    },
  };
}
