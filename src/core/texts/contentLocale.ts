import type { LocalizedMap } from '../records/localized';
import { vel } from '../root/vel';
import { getQueryParam } from '../util/queryParams';
import {
  _getLanguages,
  getBranchDefaultLocale,
  getBranchLocales,
  getClientLanguage,
  getLanguage,
} from './chosenLanguages';
import { findLanguage, getLanguageKey } from './languages';

/** The variant of localised content that suits the reader best, null when there is none. */
export function getContent<T>(map: LocalizedMap<T> | null | undefined): T | null {
  const { lang, clientLang, branchDefault, clientDefault } = _getLanguages();
  const wanted = getQueryParam('language') ?? vel.urlParameters.language;
  return _getContentLocalization(map, [
    wanted ? getLanguageKey(wanted) : undefined,
    lang,
    clientLang,
    branchDefault,
    clientDefault,
  ]);
}

/** The variant in the language of the interface. */
export function getClientContent<T>(map: LocalizedMap<T> | null | undefined): T | null {
  const { clientLang, clientDefault } = _getLanguages();
  return _getContentLocalization(map, [clientLang, clientDefault]);
}

/** Which of the candidates suits the reader best; without candidates, the locale to write new content in. */
export function getPreferredContentLocale(
  candidates?: readonly string[] | LocalizedMap<unknown> | null,
): string | undefined {
  const locales: readonly string[] = Array.isArray(candidates) ? candidates : Object.keys(candidates ?? {});
  const branchLocales = getBranchLocales();
  const userLocale = getLanguage()?.locale;
  if (locales.length === 0) {
    const isOffered = branchLocales.length === 0 || (userLocale && branchLocales.includes(userLocale));
    return isOffered ? userLocale : getBranchDefaultLocale();
  }
  const preferred = [
    userLocale,
    getClientLanguage()?.locale,
    getBranchDefaultLocale(),
    locales.find((locale) => branchLocales.includes(locale)),
    findLanguage(_getLanguages().clientDefault)?.locale,
  ];
  return preferred.find((locale) => locale && locales.includes(locale)) ?? locales[0];
}

/** The map's own keys by the language that they stand for. */
export function _extractContentLocalizations(map: LocalizedMap<unknown>): Map<string, string> {
  return new Map(Object.keys(map).map((locale) => [getLanguageKey(locale), locale]));
}

/** The map's value for the first candidate language that it has, else its first in alphabetical order. */
export function _getContentLocalization<T>(
  map: LocalizedMap<T> | null | undefined,
  candidates: (string | undefined)[],
): T | null {
  if (!map) return null;
  const locales = _extractContentLocalizations(map);
  const language = candidates.find((candidate) => candidate !== undefined && locales.has(candidate));
  const locale = language === undefined ? Object.keys(map).sort()[0] : locales.get(language);
  return locale === undefined ? null : map[locale];
}
