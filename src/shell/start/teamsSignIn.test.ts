import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { initialSSOInTeamsRedirect } from './teamsSignIn';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['https://kesmo.example/backend/sso?id=1', true],
  ['https://elsewhere.example/?next=https://kesmo.example/backend/', false],
  ['https://kesmo.example.elsewhere.example/backend/', false],
  ['https://kesmo.example/backend-of-others/', false],
  ['https://kesmo.example/backend/../elsewhere', false],
  ['javascript:alert(1)', false],
  ['/backend/sso', false],
])('the chat host may send the sign-in to %s: %s', (address, isAllowed) => {
  const assign = vi.fn();
  vi.stubGlobal('location', { assign });
  vi.spyOn(appEnvironment, 'system', 'get').mockReturnValue({
    ...appEnvironment.system,
    baseURL: 'https://kesmo.example/backend',
  });
  vel.urlParameters = { SSOUrl: address };
  expect(initialSSOInTeamsRedirect()).toBe(isAllowed);
  expect(assign.mock.calls.map(String)).toEqual(isAllowed ? [address] : []);
});
