import { api } from '../../core/api/api';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { SSOConfig } from '../../core/records/singleSignOn';
import { vel } from '../../core/root/vel';
import type { ViewName } from './LoginView';
import { hasEmailReset } from './views/resetView';

/** The single sign-on that is the branch's only way in, if this page can offer it. */
export function getForcedSSO(): SSOConfig | undefined {
  const config = api.getForcedSSO();
  return config && ['OpenID', 'SAML'].includes(config.type) ? config : undefined;
}

function getClassicViews(): ViewName[] {
  const option = appEnvironment.getWhitelabelOption('disableSignupView');
  const disabled = option === true ? ['email', 'code'] : option || [];
  const [byEmail, byCode] = ['email', 'code'].map((way) => !disabled.includes(way));
  return [
    ...(byEmail && byCode ? (['signup'] as const) : []),
    ...(byEmail ? (['signup_email', 'signup_email_verify'] as const) : []),
    ...(byCode ? (['signup_code', 'signup_profile'] as const) : []),
    'login',
    'login_reset',
  ];
}

/** The views that the branch's settings allow, the preferred one first. */
export function getAllowedViews(): ViewName[] {
  const completesProfile = featureFlags.has('preview_signin_rework_complete_profile');
  const profile: ViewName[] = completesProfile ? ['complete_profile'] : [];
  const forcedSSO = getForcedSSO();
  if (forcedSSO) {
    const isForReviewers = vel.native === 'ios' && forcedSSO.alternativeReviewerLogin;
    return ['sso', ...(isForReviewers ? (['login'] as const) : []), ...profile];
  }
  if (featureFlags.has('preview_signin_rework')) {
    return ['signin', 'change_password', hasEmailReset() ? 'login_reset' : 'recover', ...profile];
  }
  return featureFlags.has('preview_simple_code_login') ? ['simple_code', 'login'] : getClassicViews();
}
