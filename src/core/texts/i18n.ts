import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { storageMgr } from '../storage/storageMgr';
import {
  getBranchDefaultLanguage,
  getBranchDefaultLocale,
  getBranchLanguages,
  getBranchLocales,
  getClientLanguage,
  getLanguage,
  needsLanguageUpdate,
} from './chosenLanguages';
import { getClientLanguages, getClientLocales } from './clientLocales';
import { getClientContent, getContent, getPreferredContentLocale } from './contentLocale';
import { setDateLocale } from './dateLocale';
import { get, set } from './dictionary';
import { getEmailLanguages, getEmailLocale } from './emailLanguages';
import { getErrorMessage } from './errorMessage';
import { type LanguageRecord, languages } from './languages';
import { startTexts } from './startTexts';
import { checkLocaleAfterLoad, updateLanguage } from './userLanguage';

/** Texts and languages: what the interface says, and which variant of content a reader gets. */
export const i18n = {
  get,
  set,
  getLanguage,
  getLanguages: () => languages,
  getLocales,
  getBranchDefaultLanguage,
  getBranchDefaultLocale,
  getBranchLanguages,
  getBranchLocales,
  getClientLanguage,
  getClientLanguages,
  getClientLocales,
  getPreferredContentLocale,
  getEmailLocale,
  getEmailLanguages,
  updateLanguage,
  needsLanguageUpdate,
  checkLocaleAfterLoad,
  useDateLocale: setDateLocale,
  getContent,
  getClientContent,
  getTag,
  convertLocaleToTag: (locale: string) => locale.replaceAll('_', '-'),
  getLocaleFromKey: (key = 'en') => languages[key]?.locale as string | undefined,
  getErrorMessage,
  setDevMode,
};

/** The interface's language as the platform names it, which knows its alphabet, dates and plurals. */
function getTag(): string {
  return document.documentElement.lang || 'en';
}

/** All locales, sorted by their names in the language of the interface. */
function getLocales(): string[] {
  const byName = (first: LanguageRecord, second: LanguageRecord) =>
    (first.localizedName ?? '').localeCompare(second.localizedName ?? '', getTag());
  return Object.values(languages)
    .sort(byName)
    .map(({ locale }) => locale);
}

/** Shows keys in place of texts, or texts again, after a restart of the client. */
function setDevMode(isOn: boolean): void {
  storageMgr.setItem('i18n_dev_mode', isOn === true || null);
  vel.reload();
}

declare module '../registry/modules' {
  interface RegistryModules {
    'vel.i18n': typeof i18n;
  }
}
zarn.setModule('vel.i18n', i18n);
zarn.initialize(startTexts);
