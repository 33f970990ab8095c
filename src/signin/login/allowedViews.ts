import { api } from '../../core/api/api';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { SSOConfig } from '../../core/records/singleSignOn';
import { vel } from '../../core/root/vel';
import { demandViews, type ViewName } from './LoginView';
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

/** The ways in that the branch's settings allow, the preferred one first. */
function getWaysIn(): ViewName[] {
  const forcedSSO = getForcedSSO();
  if (forcedSSO) {
    const isForReviewers = vel.native === 'ios' && forcedSSO.alternativeReviewerLogin;
    return isForReviewers ? ['sso', 'login'] : ['sso'];
  }
  if (featureFlags.has('preview_signin_rework')) {
    return ['signin', hasEmailReset() ? 'login_reset' : 'recover'];
  }
  return featureFlags.has('preview_simple_code_login') ? ['simple_code', 'login'] : getClassicViews();
}

/** The ways in, and what the server may demand of people, whichever way they come. */
export const getAllowedViews = (): ViewName[] => [...getWaysIn(), ...demandViews];
