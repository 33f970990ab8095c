import { Deferred } from '../deferred/Deferred';
import { appEnvironment } from '../environment/appEnvironment';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { _getLanguages, _setLanguages, followUserAndBranch } from './chosenLanguages';
import { chooseClientLocale } from './clientLocales';
import { getClientContent } from './contentLocale';
import { setDateLocale } from './dateLocale';
import { followDevMode, get, set } from './dictionary';
import { getLanguageKey, languages } from './languages';
import { fetchTexts, getTextFile } from './textFiles';

/** Resolves once the interface has its texts; what speaks to the user during the start waits for it. */
export const textsLoaded = new Deferred<void>();

/** Chooses the languages and loads the texts of the interface. */
export async function startTexts(): Promise<void> {
  followDevMode();
  const locale = chooseClientLocale(navigator.language);
  const clientLang = getLanguageKey(locale);
  _setLanguages({ ..._getLanguages(), clientLang });
  followUserAndBranch();
  authMgr.on('userLocaleChanged', followUserAndBranch);
  authMgr.on('branchLocalesChanged', followUserAndBranch);
  // The two Chinese scripts share signs that each writes in its own way.
  document.documentElement.lang = locale === 'zh_HK' ? 'zh-HK' : locale.split('_')[0];
  if (authMgr.isClient()) void setDateLocale(clientLang);

  const file = getTextFile(locale);
  const bundles = await Promise.all([
    loadBundle(`${areaPrefix()}js/resources/${file}`),
    loadBundle(`js/shared/resources/${file}`),
  ]);
  // The shared text of a key wins over the area's.
  for (const [key, text] of bundles.flatMap(Object.entries<string>)) set(key, text);

  for (const language of Object.values(languages)) {
    language.localizedName = get(`language.${language.locale}.localized`, undefined, language.locale);
  }
  setAppTitle(getClientContent(appEnvironment.title) ?? '');
  textsLoaded.resolve();
}

function areaPrefix(): string {
  return authMgr.isClient() ? '' : `${vel.component}/`;
}

/** A missing bundle leaves its keys without text; the client starts all the same. */
async function loadBundle(path: string): Promise<Record<string, string>> {
  try {
    const answer = await fetchTexts(path);
    if (answer.ok) return await answer.json();
    console.warn(`The texts ${path} answered ${answer.status}`);
  } catch (error) {
    console.warn(`The texts ${path} could not be loaded`, error);
  }
  return {};
}

function setAppTitle(title: string): void {
  set('app.title', title);
  if (!authMgr.isClient()) return;
  for (const name of ['application-name', 'apple-mobile-web-app-title']) {
    const meta = document.querySelector<HTMLMetaElement>(`meta[name="${name}"]`);
    if (meta && meta.content !== title) meta.content = title;
  }
}
