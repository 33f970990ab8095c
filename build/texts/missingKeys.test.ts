import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { readTextFiles, readTexts } from './texts';
import { findUsedKeys } from './usedKeys';

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
  (file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file),
);

test('every key that the code asks for has a text', () => {
  const texts = { ...readTexts('en_US'), ...readTexts('en_US', 'editor'), ...readTexts('en_US', 'access') };
  const missing = sources.flatMap((file) =>
    findUsedKeys(file, readFileSync(`src/${file}`, 'utf8'))
      .filter((key) => !Object.hasOwn(texts, key) && key !== 'app.title')
      .map((key) => `${key} (${file})`),
  );
  expect(missing).toEqual([]);
});

test('the search finds written keys in calls, and only those', () => {
  const source = `
    const translate = useTranslate();
    i18n.get('feed.title', [count]);
    const label = <b>{translate(isOpen ? 'menu.close' : 'menu.open')}</b>;
    i18n.get('error.' + type) + i18n.get(\`menu.\${name}.title\`) + headers.get('accept');
    zarn.load('vel.ui.post');
  `;
  expect(findUsedKeys('example.tsx', source)).toEqual(['feed.title', 'menu.close', 'menu.open']);
});

test('texts mention only texts that there are', () => {
  expect(Object.values(readTexts('de_DE_informal')).filter((text) => text.includes('{{'))).toEqual([]);
});

test.each(['', 'editor'])('German has every text that English has %s', (area) => {
  const german = Object.assign({}, ...Object.values(readTextFiles('de_DE', area)));
  expect(Object.keys(readTexts('en_US', area)).filter((key) => !Object.hasOwn(german, key))).toEqual([]);
});

test.each(['en_US', 'de_DE', 'de_DE_informal'])('%s has each key in one file only', (locale) => {
  const keys = Object.values(readTextFiles(locale)).flatMap(Object.keys);
  expect(keys.filter((key, position) => keys.indexOf(key) !== position)).toEqual([]);
});
