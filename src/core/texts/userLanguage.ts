import { zarn } from '../registry/zarn';
import { waitForAnswer } from '../requests/lostAnswer';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { followUserAndBranch, getLanguage } from './chosenLanguages';
import { findLanguage, getLanguageKey } from './languages';

/** Saves the language that the signed-in user has chosen for content. */
export async function updateLanguage(locale: string): Promise<void> {
  const language = findLanguage(locale);
  if (!language || !authMgr.hasUser()) return;
  vel._localeChangedByUser = true;
  const api = await zarn.load('vel.api');
  await waitForAnswer(api.updateUserConfig({ locale: language.locale }));
}

/** Saves the language in use for a user who has none yet, or another one. */
export async function checkLocaleAfterLoad(): Promise<void> {
  followUserAndBranch();
  const language = getLanguage();
  const { locale } = authMgr.getUserConfig();
  const isKnown = locale !== undefined && getLanguageKey(locale) === language?.key;
  if (!language || isKnown || !authMgr.hasUser() || !authMgr.hasCredentials()) return;
  const api = await zarn.load('vel.api');
  await api.updateUserConfig({ locale: language.locale });
  await api.discover();
}
