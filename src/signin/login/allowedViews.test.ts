/*
 * Runs getAllowedViews against mocked branch settings and compares the joined names, so the order
 * of the views counts as much as their presence. A row gives a setting and the ways in it should
 * yield; the two demanded views are appended in the assertion, since they follow whatever the
 * setting.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { SSOConfig } from '../../core/records/singleSignOn';
import { vel } from '../../core/root/vel';
import { getAllowedViews } from './allowedViews';

// Flags and vel.native are plain shared state that restoring the spies doesn't touch, so they are
// put back by hand.
afterEach(() => {
  vi.restoreAllMocks();
  featureFlags.setDeployedFlags([]);
  vel.native = false;
});

interface Setting {
  flags?: string[];
  disableSignupView?: boolean | ('email' | 'code')[];
  forced?: Partial<SSOConfig>;
  native?: 'ios';
}

/**
 * The reviewer login has an effect only in the iOS app: the same configuration yields "sso" on the
 * web and "sso login" there.
 */
const saml = { type: 'SAML', alternativeReviewerLogin: true };

test.each<[Setting, string]>([
  [{}, 'signup signup_email signup_email_verify signup_code signup_profile login login_reset'],
  [{ disableSignupView: ['email'] }, 'signup_code signup_profile login login_reset'],
  [{ disableSignupView: true }, 'login login_reset'],
  [{ flags: ['preview_simple_code_login'] }, 'simple_code login'],
  [{ flags: ['preview_signin_rework'] }, 'signin recover'],
  [{ flags: ['preview_signin_rework', 'preview_signin_rework_email'] }, 'signin login_reset'],
  [{ forced: saml }, 'sso'],
  [{ forced: saml, native: 'ios' }, 'sso login'],
  [{ forced: { type: 'Kerberos' }, disableSignupView: true }, 'login login_reset'],
])(
  '%j allows %s, and what the server demands',
  ({ flags = [], disableSignupView, forced, native }, views) => {
    featureFlags.setDeployedFlags(flags);
    vel.native = native ?? false;
    vi.spyOn(appEnvironment, 'getWhitelabelOption').mockReturnValue(disableSignupView);
    vi.spyOn(appEnvironment, 'ssoConfig', 'get').mockReturnValue(forced ? { main: forced } : {});
    // The branch names "main" in every row. Without `forced` no configuration exists under that
    // name, and the other settings decide.
    const config = { whitelabelConfig: { forcedSSO: 'main' } };
    vi.spyOn(appEnvironment, 'branchSnapshot', 'get').mockReturnValue({ id: '1', slug: 'kesmo', config });
    expect(getAllowedViews().join(' ')).toBe(`${views} change_password complete_profile`);
  },
);
