/*
 * Checks when a language is written to the user's settings: after the start, and when somebody
 * picks one. Two spies stand in the registry for the backend module, so the tests judge by the
 * calls that reach them. Each test begins with empty session information, and `signIn` then sets
 * the stored locale and whether there is a password.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { zarn } from '../registry/zarn';
import { authMgr } from '../session/authMgr';
import { checkLocaleAfterLoad, updateLanguage } from './userLanguage';

const updateUserConfig = vi.fn(async () => {});
const discover = vi.fn(async () => {});
zarn.setModule('vel.api', { updateUserConfig, discover } as never);
vi.spyOn(navigator, 'language', 'get').mockReturnValue('fr-FR');

const signIn = (locale?: string, password = true) =>
  authMgr._applySessionInfo({
    user: { id: 'ada', branch: { id: 'b1', slug: 'kesmo' }, config: { locale }, credentials: { password } },
  });

beforeEach(() => {
  vi.clearAllMocks();
  authMgr._applySessionInfo({});
});

test.each([
  ['a user without a language gets the one in use', undefined, true, [[{ locale: 'fr_FR' }]]],
  ['a region more or less changes nothing', 'fr_CA', true, []],
  ['a language that no text is in is replaced', 'xx_XX', true, [[{ locale: 'fr_FR' }]]],
  ['users without a password keep what they have', undefined, false, []],
])('after the start, %s', async (_, locale, password, expected) => {
  signIn(locale, password);
  await checkLocaleAfterLoad();
  expect(updateUserConfig.mock.calls).toEqual(expected);
  // One save is followed by one `discover`, so the number of expected saves serves for both; an
  // empty list means neither call.
  expect(discover).toHaveBeenCalledTimes(expected.length);
});

test('a chosen language is saved for users only', async () => {
  await updateLanguage('hk');
  expect(updateUserConfig).not.toHaveBeenCalled();
  signIn('de_DE');
  await updateLanguage('hk');
  expect(updateUserConfig).toHaveBeenCalledWith({ locale: 'zh_HK' });
});
