import { getWorkspaceChat } from '../../core/host/workspaceChat';
import type { SessionInfo } from '../../core/records/session';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';

/**
 * Signs on in the popup of the workspace-chat application around the client. The popup has to begin with a page of the
 * client itself, which goes on to the provider.
 */
export async function signOnInHost(link: string): Promise<void> {
  const host = await getWorkspaceChat();
  const url = `${window.location.origin}/?startSSOFlowInTeamsPopup&SSOUrl=${encodeURIComponent(link)}`;
  const report = await host.authenticate({ url, width: 600, height: 535 });
  authMgr.applyTemporarySessionInfo(JSON.parse(report) as SessionInfo);
  storageMgr.setItem('ADD_TEAMS_URL_PARAMETER_AFTER_LOGOUT', true);
  window.location.reload();
}
