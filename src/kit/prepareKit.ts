/*
 * Runs the set-up in a fixed order: platform, texts, adapters, theme and finally the session. The
 * adapters are in place before the session starts. A failure rejects the returned promise, which
 * the caller has to handle.
 */
import { a11yUtil } from '../core/a11y/a11yUtil';
import { appEnvironment } from '../core/environment/appEnvironment';
import { detectPlatform } from '../core/environment/detectPlatform';
import { RequestBuilder } from '../core/requests/RequestBuilder';
import { vel } from '../core/root/vel';
import { adoptSession } from '../core/session/sessionRecord';
import { startSession } from '../core/session/startSession';
import { hasUser } from '../core/session/user';
import { setGrowlAdapter } from '../core/slots/growlSlot';
import { setI18nAdapter } from '../core/slots/i18nSlot';
import { setRequestBuilder } from '../core/slots/requestBuilderSlot';
import { getTheme, setTheme } from '../core/slots/themeSlot';
import { i18n } from '../core/texts/i18n';
import { mergeClientColors } from '../toolkit/theme/mergeClientColors';
import { Growl } from '../toolkit/toast/Growl';
import '../shell/modules';

/**
 * Eager loading puts the texts at hand at once, so the loop below needs no await. The keys of this
 * object are file paths, the values the files' contents.
 */
const texts = import.meta.glob<Record<string, string>>(
  ['../resources/en_US/*.json', '../resources/en_US/editor/*.json'],
  {
    eager: true,
    import: 'default',
  },
);

/**
 * Gives the kit what start-up gives pages: texts, modules, and the demonstration branch's colours. The address shows a
 * phone's layout when it ends in "#__simulate_ios_phone" or "#__simulate_android_phone".
 */
export async function prepareKit(): Promise<void> {
  detectPlatform();
  // Fills the gap only if nothing has set a home link yet.
  vel.getHomeLink ??= () => '/';
  for (const file of Object.values(texts)) {
    for (const [key, text] of Object.entries(file)) i18n.set(key, text);
  }
  setI18nAdapter({
    locale: 'en_US',
    contentLocale: 'en_US',
    useInformalTranslations: false,
    // The rest parameters arrive as a list and are passed on as one array argument.
    get: (key, ...parameters) => i18n.get(key, parameters),
  });
  setGrowlAdapter({ show: (message, options) => void new Growl(message, options) });
  setRequestBuilder(new RequestBuilder({ baseUrl: window.location.origin }));
  a11yUtil.setupGlobalListeners();

  const look = { bgColor: '#0b5c63', textColor: '#ffffff', bgColorDarkened2: '#0b5c63' };
  // The spread order lets the look win over the current theme, while the colours are merged from
  // both.
  setTheme({ ...getTheme(), ...look, colors: mergeClientColors(getTheme().colors, look) });
  const { style } = document.documentElement;
  // Set on the root element, these variables reach any style that reads them, unless an element
  // nearer to it sets its own.
  style.setProperty('--accent', look.bgColor);
  style.setProperty('--accent-strong', look.bgColorDarkened2);
  style.setProperty('--on-accent', look.textColor);

  // Whoever is signed in at the same address can choose from real groups and channels.
  adoptSession();
  // Without a user the set-up ends here. Otherwise the promise waits for `startSession` too, since
  // `then` passes on its result.
  if (hasUser()) await appEnvironment.initialize().then(startSession);
}
