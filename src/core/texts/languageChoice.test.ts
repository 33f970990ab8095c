/*
 * Follows the choice of language from the browser, the user and the branch to the variant of
 * content that is shown or written. Each case signs a user in through setUp, which resets the
 * chosen languages and has them worked out again. Session, address, area and URL parameters are
 * shared by all cases, so the hooks or the tests themselves put them back.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { _setLanguages, followUserAndBranch } from './chosenLanguages';
import { chooseClientLocale } from './clientLocales';
import { i18n } from './i18n';

beforeEach(() => {
  authMgr._applySessionInfo({});
  window.history.replaceState(null, '', '/');
});
afterEach(() => {
  vi.restoreAllMocks();
  vel.component = 'client';
});

/** Signs somebody in who reads `user`, with the interface in `client`, in a branch with these locales. */
function setUp(user: string, client: string, defaultLocale?: string, availableLocales: string[] = []): void {
  // Starts from known values, so that nothing chosen in an earlier case remains.
  _setLanguages({ lang: 'en', clientLang: client, clientDefault: 'en' });
  const branch = { id: 'b1', slug: 'kesmo', config: { defaultLocale, availableLocales } };
  authMgr._applySessionInfo({ user: { id: 'ada', branch, config: { locale: user } } });
  followUserAndBranch();
}

// Only the first hyphen becomes an underscore: "zh-Hant-TW" turns into "zh_Hant-TW", which has the
// key "hk" and so gives zh_HK. The word "constructor" finds a function that every object inherits;
// it has no locale, so the area's first locale is used.
test.each([
  ['client', 'de-AT', 'de_DE'],
  ['client', 'zh-Hant-TW', 'zh_HK'],
  ['client', 'nb', 'no_NO'],
  ['client', 'ca-ES', 'es_ES'],
  ['client', 'pt-PT', 'pt_PT'],
  ['client', 'ja', 'en_US'],
  ['client', 'constructor', 'en_US'],
  ['admin', 'fr-CA', 'fr_FR'],
  ['admin', 'it', 'en_US'],
  ['control', 'fr', 'en_US'],
] as const)('in the area %s a browser in %s gets the interface in %s', (area, browser, expected) => {
  vel.component = area;
  expect(chooseClientLocale(browser)).toBe(expected);
});

// The code "xx" stands for a language that the table lacks, which passes the choice on to the next
// source.
test.each([
  ['the own locale', 'fr_CA', 'it', 'de_DE', 'fr'],
  ["the browser's, in traditional Chinese", undefined, 'zh-TW', 'de_DE', 'hk'],
  ["the branch's", 'xx', 'xx', 'de_DE', 'de'],
  ['English', undefined, 'xx', undefined, 'en'],
])('a user reads %s', (_, locale, browser, branchDefault, expected) => {
  // Has to come before setUp, which makes the choice.
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(browser);
  setUp(locale as string, 'en', branchDefault);
  expect(i18n.getLanguage()?.key).toBe(expected);
});

const germanAndEnglish = { de_DE: 'A', en_US: 'B' };
// In the row without a region, the German variant is an empty string and is still returned,
// because the search goes by the keys of the map and not by their values. In the alphabet row no
// candidate fits, and es_ES sorts before fr_FR.
test.each([
  ['the user', 'de_DE', 'en', undefined, '', germanAndEnglish, 'A'],
  ['the address', 'de_DE', 'de', undefined, '?language=en', germanAndEnglish, 'B'],
  ['the default', 'it_IT', 'it', 'fr_FR', '', germanAndEnglish, 'B'],
  ['the alphabet', 'it_IT', 'it', 'de_DE', '', { fr_FR: 'X', es_ES: 'Y' }, 'Y'],
  ['a language without its region', 'de_AT', 'en', undefined, '', { de: '', en: 'B' }, ''],
  ['nobody', 'de_DE', 'de', undefined, '', {}, null],
  ['nobody', 'de_DE', 'de', undefined, '', undefined, null],
])('%s decides which variant of content shows', (_, user, client, branchDefault, search, map, expected) => {
  window.history.replaceState(null, '', `/${search}`);
  setUp(user, client, branchDefault);
  expect(i18n.getContent(map)).toBe(expected);
});

// In the first row neither the user's, the interface's nor the branch's language is on offer, so
// English as the client's default decides. In the third English is missing as well, and the first
// candidate is taken.
test.each([
  [['fr_FR', 'en_US'], ['de_DE'], 'en_US'],
  [['fr_FR', 'es_ES'], ['de_DE', 'es_ES'], 'es_ES'],
  [['fr_FR', 'it_IT'], ['de_DE'], 'fr_FR'],
  [{ en_US: {}, de_DE: {} }, ['de_DE'], 'de_DE'],
  [[], ['de_DE'], 'de_DE'],
  [[], [], 'de_DE'],
])('of %j a German in a branch with %j writes %s', (candidates, branchLocales, expected) => {
  setUp('de_DE', 'de', 'de_DE', branchLocales);
  expect(i18n.getPreferredContentLocale(candidates)).toBe(expected);
});

test('the language that the client was opened in holds on later pages, too', () => {
  setUp('de_DE', 'de');
  vel.urlParameters = { language: 'en' };
  expect(i18n.getContent(germanAndEnglish)).toBe('B');
  window.history.replaceState(null, '', '/?language=de');
  expect(i18n.getContent(germanAndEnglish)).toBe('A');
  // No hook resets these parameters, and "en" would take precedence in later tests.
  vel.urlParameters = {};
});

test('without candidates, a user whose language the branch lacks writes in its default one', () => {
  setUp('fr_FR', 'fr', 'de_DE', ['de_DE', 'en_US']);
  expect(i18n.getPreferredContentLocale([])).toBe('de_DE');
});
