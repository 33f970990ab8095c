import { api } from '../../core/api/api';
import type { SessionInfo } from '../../core/records/session';
import type { RegistryModules } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';

/** Prepares the form in which a new user chooses groups. It comes once, whether or not the user finishes it. */
export async function loadGroupManager(
  session: SessionInfo,
): Promise<RegistryModules['vel.ui.groupManager']> {
  // First, so that people can try again when it gets lost on the way.
  const manager = await zarn.load('vel.ui.groupManager');
  const { sessionID, user } = session;
  // Who starts the client again before choosing is signed in.
  authMgr.storeForNextStart(session);
  api.updateUserConfig({ signupGroupsActive: false, sessionID, skipToken: true }).done(() => {
    if (user) user.config.signupGroupsActive = false;
  });
  manager.dispose();
  return manager;
}

/** Enters the app once the user has chosen. */
export function enterApp(button: HTMLElement, sessionID?: string): void {
  if (!setBtnLoading(button, true, '', true)) return;
  authMgr.resetTemporarySessionInfo();
  waitForAnswer(api.discover({ sessionID })).catch((error) => {
    setBtnLoading(button, false);
    defaultOnError(error);
  });
}
