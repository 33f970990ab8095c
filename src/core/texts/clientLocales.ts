import { vel } from '../root/vel';
import { findLanguage, getLanguageKey, type Languages, languageAliases } from './languages';
import { localesByArea } from './localesByArea';

/** The languages that the interface of the running area can have. */
export function getClientLocales(): string[] {
  return localesByArea[vel.component] ?? localesByArea.control;
}

/** The same as records; a second variant of a language has none of its own. */
export function getClientLanguages(): Languages {
  const records = getClientLocales().flatMap((locale) => {
    const language = findLanguage(locale);
    return language?.locale === locale ? [[language.key, language] as const] : [];
  });
  return Object.fromEntries(records);
}

/** The interface's language for a browser that is set to the given one. */
export function chooseClientLocale(browserLanguage: string): string {
  const tag = browserLanguage.replace('-', '_');
  const wanted = languageAliases.get(tag) ?? tag;
  const locales = getClientLocales();
  if (locales.includes(wanted)) return wanted;
  return getClientLanguages()[getLanguageKey(wanted)]?.locale ?? locales[0];
}
