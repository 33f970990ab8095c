import { authMgr } from '../session/authMgr';
import { findLanguage, getLanguageKey, type LanguageRecord, type Languages } from './languages';

interface LanguageKeys {
  /** The language in which the user reads content. */
  lang: string;
  /** The language of the interface. */
  clientLang: string;
  branchDefault?: string;
  clientDefault: string;
}

let keys: LanguageKeys = { lang: 'en', clientLang: 'en', clientDefault: 'en' };

/** The chosen languages by their keys. */
export function _getLanguages(): LanguageKeys {
  return keys;
}

export function _setLanguages(chosen: LanguageKeys): void {
  keys = chosen;
}

/** Takes over the branch's default language and the user's own. */
export function followUserAndBranch(): void {
  const defaultLocale = authMgr.getBranchConfig(true)?.defaultLocale;
  keys = { ...keys, branchDefault: defaultLocale && getLanguageKey(defaultLocale) };
  keys.lang = chooseUserLanguage();
}

/** Whether the user's language has changed since it was taken over. */
export function needsLanguageUpdate(): boolean {
  return chooseUserLanguage() !== keys.lang;
}

/** The language of a locale or key; without one, the user's. */
export function getLanguage(locale: string = keys.lang): LanguageRecord | undefined {
  return findLanguage(locale);
}

/** The language of the interface. */
export function getClientLanguage(): LanguageRecord | undefined {
  return findLanguage(keys.clientLang);
}

/** The locales that the branch offers for content. */
export function getBranchLocales(): string[] {
  return [...(authMgr.getBranchConfig(true)?.availableLocales ?? [])].sort();
}

export function getBranchLanguages(): Languages {
  const records = getBranchLocales().flatMap((locale) => findLanguage(locale) ?? []);
  return Object.fromEntries(records.map((language) => [language.key, language]));
}

export function getBranchDefaultLanguage(): LanguageRecord | undefined {
  return keys.branchDefault === undefined ? undefined : getBranchLanguages()[keys.branchDefault];
}

export function getBranchDefaultLocale(): string | undefined {
  return getBranchDefaultLanguage()?.locale;
}

function chooseUserLanguage(): string {
  const language = findLanguage(authMgr.getUserConfig().locale) ?? findLanguage(navigator.language);
  return language?.key ?? keys.branchDefault ?? keys.clientDefault;
}
