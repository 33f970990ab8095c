/** One language that texts can be in. */
export interface LanguageRecord {
  /** Two letters, "hk" for traditional Chinese. */
  key: string;
  /** Language and region, such as "de_DE". */
  locale: string;
  /** The language's name in its own script. */
  name: string;
  /** Its name in the language of the interface, known once the texts are loaded. */
  localizedName?: string;
}

export type Languages = Record<string, LanguageRecord>;

const table = [
  ['af', 'af_ZA', 'Afrikaans'],
  ['ar', 'ar_AE', 'العربية'],
  ['bg', 'bg_BG', 'български'],
  ['bn', 'bn_BD', 'বাংলা'],
  ['cs', 'cs_CZ', 'Čeština'],
  ['da', 'da_DK', 'Dansk'],
  ['de', 'de_DE', 'Deutsch'],
  ['el', 'el_GR', 'Ελληνικά'],
  ['en', 'en_US', 'English'],
  ['es', 'es_ES', 'Español'],
  ['et', 'et_EE', 'Eesti keel'],
  ['fi', 'fi_FI', 'Suomi'],
  ['fr', 'fr_FR', 'Français'],
  ['he', 'he_IL', 'עִבְרִית'],
  ['hi', 'hi_IN', 'हिन्दी'],
  ['hk', 'zh_HK', '繁體中文'],
  ['hr', 'hr_HR', 'Hrvatski'],
  ['hu', 'hu_HU', 'Magyar'],
  ['is', 'is_IS', 'Íslenska'],
  ['it', 'it_IT', 'Italiano'],
  ['ja', 'ja_JP', '日本語'],
  ['ko', 'ko_KR', '한국어'],
  ['lt', 'lt_LT', 'Lietuvių'],
  ['lv', 'lv_LV', 'Latviešu'],
  ['mg', 'mg_MG', 'Malagasy'],
  ['mk', 'mk_MK', 'Македонски'],
  ['mn', 'mn_MN', 'монгол'],
  ['ms', 'ms_MY', 'Bahasa Melayu'],
  ['ne', 'ne_NP', 'नेपाली'],
  ['nl', 'nl_NL', 'Nederlands'],
  ['no', 'no_NO', 'Norsk'],
  ['pl', 'pl_PL', 'Polski'],
  ['pt', 'pt_BR', 'Português'],
  ['ro', 'ro_RO', 'Română'],
  ['ru', 'ru_RU', 'Русский'],
  ['sk', 'sk_SK', 'Slovenský'],
  ['sl', 'sl_SI', 'Slovenščina'],
  ['sr', 'sr_RS', 'Српски'],
  ['sv', 'sv_SE', 'Svenska'],
  ['th', 'th_TH', 'ภาษาไทย'],
  ['tr', 'tr_TR', 'Türkçe'],
  ['uk', 'uk_UA', 'Українська'],
  ['vi', 'vi_VN', 'Tiếng Việt'],
  ['zh', 'zh_CN', '简体中文'],
  ['zu', 'zu_ZA', 'isiZulu'],
] as const;

/** Every language by its key. */
export const languages: Languages = Object.fromEntries(
  table.map(([key, locale, name]) => [key, { key, locale, name }]),
);

/** Languages whose speakers get the texts of a neighbour. */
export const languageAliases = new Map([
  ['nb', 'no'],
  ['nn', 'no'],
  ['iw', 'he'],
  ['ca', 'es'],
  ['gl', 'es'],
  ['eu', 'es'],
]);

const chineseVariants = new Map([
  ['zh_CN', 'zh'],
  ['zh_HK', 'hk'],
  ['zh_TW', 'hk'],
  ['zh_Hant-HK', 'hk'],
  ['zh_Hant-TW', 'hk'],
  ['zh_Hant-MO', 'hk'],
  ['zh_Hant', 'hk'],
  ['zh_tw', 'hk'],
  ['zh_hk', 'hk'],
]);

/** The key of a locale's language ("de" for "de_AT"); the language need not be in the table. */
export function getLanguageKey(locale: string): string {
  const variant = chineseVariants.get(locale);
  if (variant) return variant;
  const language = locale.split(/[-_]/)[0] || locale;
  return languageAliases.get(language) ?? language;
}

/** The language of a locale, of a browser's language tag or of a key, if the table has it. */
export function findLanguage(locale: string | undefined): LanguageRecord | undefined {
  const key = getLanguageKey((locale ?? '').replace('-', '_'));
  return Object.hasOwn(languages, key) ? languages[key] : undefined;
}
