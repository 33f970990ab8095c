import { featureFlags } from '../../core/environment/featureFlags';
import { startAddress } from '../../core/environment/startAddress';
import { getWorkspaceChat } from '../../core/host/workspaceChat';
import type { SessionInfo } from '../../core/records/session';
import { authMgr } from '../../core/session/authMgr';
import { noteSignOn } from '../../core/session/signOnNote';
import { storageMgr } from '../../core/storage/storageMgr';
import { getEmbedParameter, opensPopup } from './ssoModes';

const features = 'toolbar=no,menubar=no,resizable=yes,width=250,height=500';

/** Signs on in a popup where the client is embedded, else in the client's own window. */
export function signOnInWindow(link: string): void {
  noteSignOn();
  const popup = opensPopup() && window.open(link, '', features);
  if (popup) followPopup(popup);
  else {
    preventPopupAfterSignOn();
    window.location.assign(link);
  }
}

function followPopup(popup: Window): void {
  const embedding = getEmbedParameter();
  const watch = setInterval(() => {
    if (!popup.closed) return;
    clearInterval(watch);
    if (embedding) window.location.assign(`/?${embedding}`);
    else window.location.reload();
  }, 1000);
  window.addEventListener('message', ({ origin, data }) => {
    if (origin !== window.location.origin || data !== 'embeddedSSOFinished') return;
    clearInterval(watch);
    preventPopupAfterSignOn();
    window.location.assign(`${window.location.origin}?${embedding}`);
  });
}

/** Marks that a sign-on leads to the next start in the document host's frame; that start takes the mark away. */
function preventPopupAfterSignOn(): void {
  const flag = 'skip_sharepoint_dialog_opening_after_sso_signin';
  if (startAddress.embedMode !== 'sharepoint' || !featureFlags.has(flag)) return;
  storageMgr.setItem('SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN', true);
}

/**
 * Signs on in the popup of the workspace-chat application around the client. The popup has to begin with a page of the
 * client itself, which goes on to the provider.
 */
export async function signOnInHost(link: string): Promise<void> {
  const host = await getWorkspaceChat();
  const url = `${window.location.origin}/?startSSOFlowInTeamsPopup&SSOUrl=${encodeURIComponent(link)}`;
  const report = await host.authenticate({ url, width: 600, height: 535 });
  const temporary = JSON.parse(report) as SessionInfo;
  // Also if somebody else has signed in in another window meanwhile.
  authMgr.storeForNextStart({ ...authMgr.getSessionInfo(), temporary });
  storageMgr.setItem('ADD_TEAMS_URL_PARAMETER_AFTER_LOGOUT', true);
  window.location.reload();
}
