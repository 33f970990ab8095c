import { readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { areas, readTextFiles, resources, type Texts } from './texts.ts';

/*
 * `npm run texts` puts the texts of each language into the files where English has them, takes away what English no longer
 * has, and lists what is still to be translated. Until then the build fills such a gap with English.
 */

const locales = readdirSync(resources).filter((name) => /^(?!en_US)[a-z]{2}_[A-Z]{2}$/.test(name));
const gaps = locales.flatMap(spread);
if (gaps.length) console.log(`Still to be translated, below src/resources:\n\n${gaps.join('\n')}`);
else console.log('Every text is translated.');

/** Arranges the texts of a language like the English ones, and says what it lacks. */
function spread(locale: string): string[] {
  const files = areas.flatMap((area) => Object.values(readTextFiles(locale, area)));
  const translated: Texts = Object.assign({}, ...files);
  return areas.flatMap((area) => {
    const english = readTextFiles('en_US', area);
    for (const name of Object.keys(readTextFiles(locale, area))) {
      if (!english[name]) rmSync(join(resources, locale, area, name));
    }
    return Object.entries(english).flatMap(([name, texts]) => {
      const keys = Object.keys(texts);
      const own = keys.filter((key) => key in translated).map((key) => [key, translated[key]]);
      writeFileSync(
        join(resources, locale, area, name),
        `${JSON.stringify(Object.fromEntries(own), null, 2)}\n`,
      );
      const missing = keys.filter((key) => !(key in translated));
      return missing.map((key) => `${join(locale, area, name)}  "${key}": ${JSON.stringify(texts[key])}`);
    });
  });
}
