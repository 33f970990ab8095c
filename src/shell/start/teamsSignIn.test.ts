/*
 * Checks that a sign-in address passes only with the backend's own origin and a path under its
 * base path.
 */
import { expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { initialSSOInTeamsRedirect } from './teamsSignIn';

test.each([
  ['https://kesmo.example/backend/sso?id=1', true],
  ['https://elsewhere.example/?next=https://kesmo.example/backend/', false],
  ['https://kesmo.example.elsewhere.example/backend/', false],
  ['https://kesmo.example/backend-of-others/', false],
  ['https://kesmo.example/backend/../elsewhere', false],
  ['javascript:alert(1)', false],
  ['/backend/sso', false],
])('the chat host may send the sign-in to %s: %s', (address, isAllowed) => {
  // The base address ends without a slash; the one that the tested code adds is what keeps
  // `/backend-of-others/` out.
  vi.spyOn(appEnvironment, 'system', 'get').mockReturnValue({
    ...appEnvironment.system,
    baseURL: 'https://kesmo.example/backend',
  });
  vel.urlParameters = { SSOUrl: address };
  expect(initialSSOInTeamsRedirect()).toBe(isAllowed);
});
