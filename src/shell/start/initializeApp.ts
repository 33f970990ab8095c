import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import { forgetAddress, getWantedAddress } from '../../core/navigation/wantedAddress';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { applyTheming } from '../../toolkit/theme/applyTheming';
import { initClientTheme } from '../../toolkit/theme/initClientTheme';
import { fillAdapterSlots } from './fillAdapterSlots';
import { startSessionRecording } from './sessionRecording';
import { startNavigation } from './startNavigation';

/** How the session was decided: the server's answer, or why there is none. */
type StartResult = SessionInfo | ApiError | undefined;

/** Prepares look, toasts and texts, then runs the next step; by default the first navigation. */
export async function initializeApp(
  result?: StartResult,
  next: (result: StartResult) => unknown = startNavigation,
): Promise<void> {
  vel.loading = false;
  const branch = authMgr.getBranch(true);
  if (branch) void applyTheming(branch, true);
  initClientTheme();
  fillAdapterSlots();
  if (storageMgr.getItem('login_view') === 'change_password') storageMgr.setItem('login_view', null);

  const address = getWantedAddress();
  const entersAdminArea = vel.platform === 'web' && authMgr.getUser() && address.includes('admin/');
  if (entersAdminArea && !api.isBreakingException(result as ApiError)) {
    // Forgotten first: a server without that area answers with the client, which would go there again and again.
    forgetAddress();
    window.location.pathname = address;
    return;
  }
  await next(result);
  void startSessionRecording();
}
