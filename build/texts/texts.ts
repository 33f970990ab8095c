import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

export type Texts = Record<string, string>;

export const resources = join(import.meta.dirname, '../../src/resources');

/** The folders of a locale's texts: its own for what all areas share, and one for each area that has more. */
export const areas = ['', 'access', 'editor'];

/** The files of a locale's texts, by name; those that only one area needs stand in a folder of its name. */
export function readTextFiles(locale: string, area = ''): Record<string, Texts> {
  const folder = join(resources, locale, area);
  if (!existsSync(folder)) return {};
  const files = readdirSync(folder).filter((name) => name.endsWith('.json'));
  return Object.fromEntries(
    files.map((name) => [name, JSON.parse(readFileSync(join(folder, name), 'utf8')) as Texts]),
  );
}

/** All texts of a locale; what it lacks stands in English, informal German builds on the formal one. */
export function readTexts(locale: string, area = ''): Texts {
  const sources = ['en_US', locale.replace('_informal', ''), locale];
  const texts: Texts = Object.assign(
    {},
    ...sources.flatMap((source) => Object.values(readTextFiles(source, area))),
  );
  return Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, withReferences(text, texts)]));
}

/** The text with "{{other.key}}" replaced by that key's text, for what many texts mention. */
function withReferences(text: string, texts: Texts): string {
  return text.replace(/\{\{([\w.-]+)\}\}/g, (reference, key) => texts[key] ?? reference);
}
