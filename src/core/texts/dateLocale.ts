import dayjs from 'dayjs';

/** The date formats of the interface's languages, each loaded on first use; English is built in. */
const loaders: Record<string, () => Promise<unknown>> = {
  bg: () => import('dayjs/locale/bg'),
  cs: () => import('dayjs/locale/cs'),
  da: () => import('dayjs/locale/da'),
  de: () => import('dayjs/locale/de'),
  el: () => import('dayjs/locale/el'),
  es: () => import('dayjs/locale/es'),
  fi: () => import('dayjs/locale/fi'),
  fr: () => import('dayjs/locale/fr'),
  hr: () => import('dayjs/locale/hr'),
  hu: () => import('dayjs/locale/hu'),
  it: () => import('dayjs/locale/it'),
  ko: () => import('dayjs/locale/ko'),
  lt: () => import('dayjs/locale/lt'),
  lv: () => import('dayjs/locale/lv'),
  nb: () => import('dayjs/locale/nb'),
  nl: () => import('dayjs/locale/nl'),
  pl: () => import('dayjs/locale/pl'),
  pt: () => import('dayjs/locale/pt'),
  ro: () => import('dayjs/locale/ro'),
  ru: () => import('dayjs/locale/ru'),
  sk: () => import('dayjs/locale/sk'),
  sl: () => import('dayjs/locale/sl'),
  'sr-cyrl': () => import('dayjs/locale/sr-cyrl'),
  sv: () => import('dayjs/locale/sv'),
  th: () => import('dayjs/locale/th'),
  tr: () => import('dayjs/locale/tr'),
  zh: () => import('dayjs/locale/zh'),
  'zh-hk': () => import('dayjs/locale/zh-hk'),
};

/** The date library's names where they differ from the language keys. */
const names = new Map([
  ['no', 'nb'],
  ['hk', 'zh-hk'],
  ['sr', 'sr-cyrl'],
]);

/** Makes dates read as a language writes them; a language that the date library lacks changes nothing. */
export async function setDateLocale(language: string): Promise<void> {
  const name = names.get(language) ?? language.toLowerCase();
  if (Object.hasOwn(loaders, name)) await loaders[name]();
  dayjs.locale(name);
}
