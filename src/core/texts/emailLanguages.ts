import type { SessionUser } from '../records/user';
import { _getLanguages } from './chosenLanguages';
import { get } from './dictionary';
import { findLanguage, type Languages } from './languages';

const emailLocales = ['de_DE', 'en_US'];
let emailLanguages: Languages | undefined;

/** The language of e-mails to a user. */
export function getEmailLocale(user?: Pick<SessionUser, 'config'> | null): string {
  const candidates = [user?.config?.locale, findLanguage(_getLanguages().branchDefault)?.locale];
  return candidates.find((locale) => locale && emailLocales.includes(locale)) ?? 'en_US';
}

/** The languages that e-mails come in; unlike elsewhere, `name` is the name in the interface's language. */
export function getEmailLanguages(): Languages {
  emailLanguages ??= Object.fromEntries(
    emailLocales.flatMap((locale) => {
      const language = findLanguage(locale);
      if (!language) return [];
      const name = get(`language.${locale}.localized`);
      return [[language.key, { ...language, name, localizedName: language.name }]];
    }),
  );
  return emailLanguages;
}
