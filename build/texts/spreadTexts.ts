import { existsSync, mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { areas, readTextFiles, resources, type Texts } from './texts.ts';

/*
 * Gives each language the files and keys of English: `npm run texts`. A new text stands there in English until somebody
 * translates it; one that has moved to another file takes its translation along.
 */

const locales = readdirSync(resources).filter(
  (name) => existsSync(join(resources, name, 'text.json')) && !/^en_US$|_informal$/.test(name),
);

for (const locale of locales) {
  const files = areas.flatMap((area) => Object.values(readTextFiles(locale, area)));
  const translated: Texts = Object.assign({}, ...files);
  for (const area of areas) {
    const folder = join(resources, locale, area);
    const english = Object.entries(readTextFiles('en_US', area));
    mkdirSync(folder, { recursive: true });
    for (const name of Object.keys(readTextFiles(locale, area))) rmSync(join(folder, name));
    for (const [name, texts] of english) {
      const own = Object.entries(texts).map(([key, text]) => [key, translated[key] ?? text]);
      writeFileSync(join(folder, name), `${JSON.stringify(Object.fromEntries(own), null, 2)}\n`);
    }
  }
}
