import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { readPackage } from './readPackage.ts';

const root = join(import.meta.dirname, '../..');
const fileName = 'dependencies.json';

/** Packages that reach the client by other ways than its modules: as pictures of the icon font and in the service worker. */
const others = [
  'lucide-static',
  'workbox-core',
  'workbox-precaching',
  'workbox-routing',
  'workbox-strategies',
];

/** The folder of the package that a module belongs to; none for the client's own. */
const findPackage = (moduleID: string) =>
  /^.*\/node_modules\/(?:@[^/]+\/)?[^/]+/.exec(moduleID.replace(/^\0/, ''))?.[0];

const inModules = (name: string) => join(root, 'node_modules', name);

/** The packages of these folders as the client's list of them, each once, by name. */
function list(folders: string[]): string {
  const packages = [...new Set(folders)].map(readPackage);
  return JSON.stringify(packages.sort((first, second) => first.name.localeCompare(second.name)));
}

/** Makes the list of the open-source packages that are in the build. */
export function dependencyList(): Plugin {
  return {
    name: 'dependency-list',

    generateBundle(_, bundle) {
      const modules = Object.values(bundle).flatMap((part) => (part.type === 'chunk' ? part.moduleIds : []));
      const folders = modules.flatMap((id) => findPackage(id) ?? []);
      this.emitFile({ type: 'asset', fileName, source: list([...folders, ...others.map(inModules)]) });
    },

    configureServer(server) {
      // The sources are not bundled, so all that the client may use is listed.
      const { dependencies } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
      server.middlewares.use(`/${fileName}`, (_, response) => {
        response.setHeader('Content-Type', 'application/json; charset=utf-8');
        response.end(list([...Object.keys(dependencies), ...others].map(inModules)));
      });
    },
  };
}
