import { featureFlags } from '../environment/featureFlags';
import { startAddress } from '../environment/startAddress';
import { forgetAddress, getWantedAddress } from '../navigation/wantedAddress';
import type { SessionInfo } from '../records/session';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { restartClient } from '../session/keepOverRestart';
import { leaveRecord } from '../session/sessionRecord';
import { getRuntime } from '../slots/runtimeSlot';

/** A client that is still starting needs no restart to follow a new session. */
const isRunning = () => document.documentElement.matches('.loggedin, .loggedout');

/** Whether a restart would forget the session. Some browsers are told to store nothing, others have no room left. */
export function isForgottenByRestart(session: SessionInfo): boolean {
  if (!isRunning() || featureFlags.has('session_cookie')) return false;
  try {
    // As long as the session, without its secrets.
    window.localStorage.setItem('probe', '-'.repeat(JSON.stringify(session).length));
    window.localStorage.removeItem('probe');
    return false;
  } catch {
    return true;
  }
}

/** Starts the client again so that it follows the new session; a client that is still starting just goes on. */
export function restartWithSession(): void {
  if (!isRunning()) return;
  goToWantedAddress();
  restartClient();
}

/** Lets the next start begin with what the visitor asked for, and not with the home page before that. */
function goToWantedAddress(): void {
  const wanted = getWantedAddress();
  const isOwnPage = /^\/(?!\/|admin\/)/.test(wanted);
  // The phone app starts at its own address and opens the wanted page after that.
  if (startAddress.embedMode || vel.native || !isOwnPage) return;
  forgetAddress();
  window.history.replaceState(null, '', wanted);
}

/** Lets the next start begin at the entrance of its area. */
export function goToEntrance(): void {
  const entrance = vel.component === 'client' ? '/' : `/${vel.component}/`;
  window.history.replaceState(null, '', entrance);
}

/** Forgets a session that its user has ended, here and in all other windows. */
export function forgetSession(): void {
  authMgr._applySessionInfo({ lastUserID: '' });
  leaveRecord();
}

/** Takes the page out of use until the client starts again, for the server may take its time to send it. */
export function closePage(): void {
  document.documentElement.hidden = true;
  // With a cookie, what is still to be sent would now come from somebody else.
  getRuntime().fetch = () => new Promise(() => {});
}

/** Starts the client again without the session that its user has ended. */
export function leaveSession(): void {
  forgetSession();
  // The phone app can't start again without a connection.
  if (!vel.native) closePage();
  goToEntrance();
  restartClient();
}
