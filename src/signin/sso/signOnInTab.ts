import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { bridge } from '../../core/bridge/bridge';
import type { TabClosedEvent } from '../../core/bridge/nativeBridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { readErrorParameter } from '../../core/errors/readErrorParameter';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { parseURLParams } from '../../core/util/common';
import { defaultOnError } from '../../toolkit/ui/failures';

/** Opens the provider in a tab of the phone app, which closes as soon as the sign-on is over. */
export function openSignOnTab(link: string, title: string, basicAuth?: boolean): Promise<BridgeTab> {
  const pattern = `${appEnvironment.nativeSSOReturnURL}*`;
  return bridge.openTab({ url: link, title, pattern, basicAuthDisabled: !basicAuth });
}

/** Goes on with what the closed tab brought: a session, or the reason why there is none. */
export async function finishSignOn({ url = '', userCancelled }: TabClosedEvent): Promise<void> {
  const query = userCancelled ? '' : url.slice(appEnvironment.nativeSSOReturnURL.length + 1);
  const { sessionID, error = '' } = parseURLParams(query);
  if (sessionID) return enter(sessionID);
  defaultOnError(readErrorParameter(error) ?? { type: 'SSOAuthenticationFailedException' });
}

async function enter(sessionID: string): Promise<void> {
  if (featureFlags.has('session_cookie')) {
    authMgr.patchSessionID(sessionID);
    storageMgr.setItem('session_cookie_sso_finished', true);
    vel.reload();
  } else if (authMgr.hasOnboardingConfig()) {
    const page = await zarn.load('corvane.ui.signin');
    page.afterSSO(sessionID);
  } else {
    await vel.afterSignupStep(null, sessionID, undefined, defaultOnError);
  }
}
