import { api } from '../../core/api/api';
import { bridge } from '../../core/bridge/bridge';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { restartHere } from '../../core/navigation/renewClient';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { defaultOnError } from '../../toolkit/ui/failures';
import { goOnWithSignIn, offerSignIn } from '../errors/offerSignIn';
import { serviceWorkerMgr } from '../serviceWorker/ServiceWorkerMgr';
import { leavePage } from './followOtherWindows';

const connectionErrors = ['req-abort-bad-connection', 'req-abort-server-down'];

/** Renews the session and what is on screen. */
async function refresh(): Promise<void> {
  let session: SessionInfo;
  try {
    session = await api.discover({}, { sessionProcessing: false });
  } catch (failure) {
    const error = failure as ApiError;
    if (connectionErrors.includes(error.type ?? '')) error.afterAppResume = true;
    // The page stands there already on which the user does what the server demands.
    if (!api.isBreakingException(error)) defaultOnError(error);
    return;
  }
  const wasVisitor = !authMgr.hasUser();
  if (!wasVisitor) {
    // The page stays as it is, with what is being written there, until the user signs in again.
    if (!session.user) return void offerSignIn();
    // A cookie gives every window the session of whoever has signed in last.
    if (session.user.id !== authMgr.getUserId()) return leavePage();
  }
  api.takeSession(session);
  // That cookie signs visitors in, too, and their page shows less.
  if (wasVisitor && authMgr.hasUser()) return restartHere();
  if (vel.native) (await zarn.load('vel.util.native').catch(ignoreMissing))?.refresh();
  if (!vel.checkPublicArea(session)) return;
  navigationMgr.refreshTopMostPage(
    vel.isPublic ? ['feed', 'archive'] : ['feed', 'archive', 'chat', 'bookmarks'],
  );
  vel.checkUpdateAvailable();
}

/** Lets people go on only while their phone is protected by a passcode. */
async function checkPasscode(): Promise<void> {
  vel._appLocked = !(await bridge.deviceHasPasscode());
  if (vel._appLocked) {
    // Tabs lie over the app, and what a message opens now leads to the lock page, too.
    navigationMgr.hideAllTabs();
    navigationMgr.goTo('/lock');
  }
  // While the lock page is open, it starts the app again by itself.
  else if (!navigationMgr.isPageShown('lock')) await refresh();
}

function onResume(): void {
  vel.appState = 'active';
  if (!vel.simulated) void serviceWorkerMgr.update();
  const isUsed = authMgr.getUser() || vel.isPublic;
  if (!isUsed || vel._skipResume || vel._completeProfileLink) return;
  if (authMgr.getUser()) {
    ActivityTracker.trackActivity(ActivityTracker.EVENTS.OPEN_APP, { type: 'resume' });
  }
  if (vel.native && featureFlags.has('check_native_passcode')) checkPasscode().catch(defaultOnError);
  else setTimeout(refresh, 1000);
}

/** Goes on with the sign-in that a restart was for, and brings the client up to date whenever it comes back to the screen. */
export function followResume(): void {
  goOnWithSignIn();
  vel.addAppResumeListener(onResume);
  vel.addAppPauseListener(() => {
    vel.appState = 'paused';
  });
}
