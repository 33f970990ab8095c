import type { Links } from '../records/link';
import type { LocalizedMap } from '../records/localized';

/** A record whose texts a machine can translate. While it shows a translation, it links to the original. */
interface Translatable {
  updated?: string;
  contents?: LocalizedMap<{ translated?: boolean }>;
  links?: Links;
}

/** The texts that people have written, without a machine's. */
export const getOriginals = <Content extends { translated?: boolean }>(record: {
  contents?: LocalizedMap<Content>;
}): LocalizedMap<Content> =>
  Object.fromEntries(Object.entries(record.contents ?? {}).filter(([, { translated }]) => !translated));

const getTranslations = ({ contents = {} }: Translatable) =>
  Object.entries(contents).filter(([, { translated }]) => translated);

/** Takes the translation out of a record and all its copies; says whether there was one. */
export function endTranslation(record: Translatable): boolean {
  const { contents = {}, links = {} } = record;
  const translations = getTranslations(record);
  if (!translations.length && !links.original) return false;
  for (const [locale] of translations) delete contents[locale];
  delete links.original;
  return true;
}

/** What comes in place of a record that is read in translation stays translated, unless its text has changed. */
export function keepTranslation<Item extends Translatable>(item: Item, known?: Translatable): Item {
  const original = known?.links?.original;
  if (!original || item.links?.original || item.updated !== known.updated) return item;
  const contents = { ...item.contents, ...Object.fromEntries(getTranslations(known)) };
  return { ...item, contents, links: { ...item.links, original } };
}
