/*
 * Checks the texts against the code and the languages against English. Keys written in the sources
 * are gathered with findUsedKeys and looked up in the English texts. The later tests read each
 * locale's own files, without the English that readTexts fills in, since a filled gap would hide
 * what the language really has.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { localesByArea } from '../../src/core/texts/localesByArea';
import { areas, readTextFiles, readTexts, type Texts } from './texts';
import { findUsedKeys } from './usedKeys';

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
  (file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file),
);

test('every key that the code asks for has a text', () => {
  // All three areas are merged, so a key counts as present even if another area than the one using
  // it has the text.
  const texts = { ...readTexts('en_US'), ...readTexts('en_US', 'editor'), ...readTexts('en_US', 'access') };
  const missing = sources.flatMap((file) =>
    findUsedKeys(file, readFileSync(`src/${file}`, 'utf8'))
      .filter((key) => !Object.hasOwn(texts, key) && key !== 'app.title')
      .map((key) => `${key} (${file})`),
  );
  expect(missing).toEqual([]);
});

test('the search finds written keys in calls, and only those', () => {
  // The other calls give nothing: a sum and a template are no literals, "accept" has no dot, and
  // load is not among the function names looked for.
  const source = `
    const translate = useTranslate();
    i18n.get('feed.title', [count]);
    const label = <b>{translate(isOpen ? 'menu.close' : 'menu.open')}</b>;
    i18n.get('error.' + type) + i18n.get(\`menu.\${name}.title\`) + headers.get('accept');
    zarn.load('vel.ui.post');
  `;
  expect(findUsedKeys('example.tsx', source)).toEqual(['feed.title', 'menu.close', 'menu.open']);
});

const locales = [...localesByArea.client, 'de_DE_informal'];

test('texts mention only texts that there are', () => {
  // readTexts leaves a reference standing if its key has no text, so remaining braces show a
  // broken mention.
  const texts = locales.flatMap((locale) => areas.flatMap((area) => Object.values(readTexts(locale, area))));
  expect(texts.filter((text) => text.includes('{{'))).toEqual([]);
});

/** The texts that a language has itself, without those that the build fills in. */
const readOwnTexts = (locale: string): Texts =>
  Object.assign({}, ...areas.flatMap((area) => Object.values(readTextFiles(locale, area))));

/** The placeholders and tags of a text; a language decides itself where lines break. */
const findMarks = (text: string) =>
  [...new Set(text.replace(/\{\{[\w.-]+\}\}/g, '').match(/\$?\{\w+\}|<[^>]+>/g))].sort().join(' ');

const english = readOwnTexts('en_US');

test.each(locales)('%s says nothing else than English, with the same placeholders and tags', (locale) => {
  const own = readOwnTexts(locale);
  expect({
    unknown: Object.keys(own).filter((key) => !Object.hasOwn(english, key)),
    different: Object.keys(own).filter((key) => findMarks(own[key]) !== findMarks(english[key] ?? '')),
  }).toEqual({ unknown: [], different: [] });
});

test.each(locales)('%s has each key in one file only', (locale) => {
  // indexOf finds the first position, so a key that stands in two files is reported at its second.
  const keys = Object.values(readTextFiles(locale)).flatMap(Object.keys);
  expect(keys.filter((key, position) => keys.indexOf(key) !== position)).toEqual([]);
});
