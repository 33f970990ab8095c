import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin, Rolldown } from 'vite';
import { type GenerateSWOptions, generateSW } from 'workbox-build';

/** Addresses that don't show the client: those of the backend, of other areas, and of files. */
const foreignPages = [
  /^\/(api|auth|tracking|upload|media|demo|openlink|redirect|mail|admin|control)([/?]|$)/,
  /\/[^/?]+\.[^/]+$/,
];

/** Where the pages lie that few people open, and only to write. */
const editorPages = /\/src\/(editor|widget-config)\//;

/** The scripts that nothing but those pages loads. */
function findEditorScripts(bundle: Rolldown.OutputBundle): string[] {
  const scripts = Object.values(bundle).filter((output) => output.type === 'chunk');
  const forReaders = new Set<string>();
  const follow = ({ fileName, moduleIds, imports, dynamicImports }: Rolldown.OutputChunk) => {
    if (forReaders.has(fileName) || moduleIds.some((id) => editorPages.test(id))) return;
    forReaders.add(fileName);
    for (const next of scripts) {
      if (imports.includes(next.fileName) || dynamicImports.includes(next.fileName)) follow(next);
    }
  };
  for (const script of scripts) if (script.isEntry) follow(script);
  return scripts.map(({ fileName }) => fileName).filter((fileName) => !forReaders.has(fileName));
}

/**
 * What browsers compare a file with. While a release is half in place, some servers show the host page under the names of
 * the missing scripts, and others still the former host page; a worker that gets one of them isn't installed.
 */
const hashFile = (path: string) =>
  `sha256-${createHash('sha256').update(readFileSync(path)).digest('base64')}`;

type Handling = NonNullable<NonNullable<GenerateSWOptions['runtimeCaching']>[number]['options']>;

/**
 * Gives a new version the texts of the one before where its own don't come, for most of them are the same. Its next start
 * asks for its own again. These functions are written into the worker as they stand, so they use nothing from outside.
 */
const formerTexts: NonNullable<Handling['plugins']>[number] = {
  fetchDidSucceed: async ({ response }) => {
    // Many servers show the host page for each path without a file.
    const isPage = response.headers.get('Content-Type')?.includes('html');
    if (!response.ok || isPage) throw new Error('The texts are missing');
    return response;
  },
  handlerDidError: async ({ request }) => {
    const texts = await caches.open('texts');
    const versions = await texts.matchAll(request, { ignoreSearch: true, ignoreVary: true });
    // Who has none hears what the server says.
    return versions.at(-1) ?? fetch(request);
  },
};

/**
 * Makes the service worker, which keeps the client's files. It installs them with the first visit and serves them from
 * then on, so that a new version comes with a new worker. That one waits until the user agrees.
 */
export function serviceWorker(): Plugin {
  return {
    name: 'service-worker',
    apply: 'build',
    writeBundle: {
      order: 'post',
      sequential: true,
      async handler({ dir = '' }, bundle) {
        const { warnings } = await generateSW({
          globDirectory: dir,
          swDest: join(dir, 'js/sw.js'),
          globPatterns: ['index.html', 'assets/*.{js,css,woff2}'],
          // Few people read documents in the client, and fewer without a connection.
          globIgnores: ['assets/{pdf,PDF,openPdf,drawPdfPage}*', ...findEditorScripts(bundle)],
          modifyURLPrefix: { '': '/' },
          dontCacheBustURLsMatching: /^\/assets\//,
          manifestTransforms: [
            (files) => ({
              manifest: files.map((file) => ({ ...file, integrity: hashFile(join(dir, file.url)) })),
            }),
          ],
          navigateFallback: '/index.html',
          navigateFallbackDenylist: foreignPages,
          runtimeCaching: [
            { urlPattern: /\/app\.json/, handler: 'NetworkFirst' },
            // Each version has its own, in the languages that are used here.
            {
              urlPattern: /\/js\/[^?]+\.json\?build=/,
              handler: 'CacheFirst',
              options: { cacheName: 'texts', expiration: { maxEntries: 12 }, plugins: [formerTexts] },
            },
            { urlPattern: /^[^?]+\/(assets|img|sound)\//, handler: 'StaleWhileRevalidate' },
          ],
          cleanupOutdatedCaches: true,
          clientsClaim: true,
          inlineWorkboxRuntime: true,
          sourcemap: false,
        });
        for (const warning of warnings) this.warn(warning);
      },
    },
  };
}
