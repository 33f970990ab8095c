/*
 * Offers the JSON files of texts from one table of paths and functions, so that the build and the
 * development server agree on the paths. The build emits each entry as an asset, while the server
 * makes the texts anew for each request.
 */
import type { Plugin } from 'vite';
import { localesByArea } from '../../src/core/texts/localesByArea.ts';
import { readTexts, resources, type Texts } from './texts.ts';

/** Makes the files of texts that the client loads, one of the area and one that all areas share for each locale. */
export function textBundles(): Plugin {
  return {
    name: 'text-bundles',

    generateBundle() {
      for (const [fileName, makeTexts] of bundles()) {
        this.emitFile({ type: 'asset', fileName, source: JSON.stringify(makeTexts()) });
      }
    },

    configureServer(server) {
      const table = bundles();
      server.middlewares.use((request, response, next) => {
        // The table's paths have neither a leading slash nor a query: "/js/a.json?v=1" is looked
        // up as "js/a.json".
        const makeTexts = table.get((request.url ?? '').split('?')[0].slice(1));
        if (!makeTexts) return next();
        response.setHeader('Content-Type', 'application/json; charset=utf-8');
        response.end(JSON.stringify(makeTexts()));
      });
      server.watcher.add(resources).on('change', (file) => {
        if (file.startsWith(resources)) server.ws.send({ type: 'full-reload' });
      });
    },
  };
}

/** Every bundle by its path. */
function bundles(): Map<string, () => Texts> {
  const table = new Map<string, () => Texts>();
  for (const [area, locales] of Object.entries(localesByArea)) {
    const prefix = area === 'client' ? '' : `${area}/`;
    for (const locale of [...locales, 'de_DE_informal']) {
      table.set(`${prefix}js/resources/ulva.${locale}.json`, () => readTexts(locale, area));
      // Set again for each area that has the locale; the map keeps one entry per path, so the
      // build emits the shared file once.
      table.set(`js/shared/resources/ulva.${locale}.json`, () => readTexts(locale));
    }
  }
  return table;
}
