import { startAddress } from '../environment/startAddress';
import { forgetAddress, getWantedAddress } from '../navigation/wantedAddress';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { restartClient } from '../session/keepOverRestart';

/** Starts the client again so that it follows the new session; a client that is still starting just goes on. */
export function restartWithSession(): void {
  const { classList } = document.documentElement;
  if (!classList.contains('loggedin') && !classList.contains('loggedout')) return;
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

/** Forgets a session that the server has ended, and starts the client again at the entrance of its area. */
export function leaveSession(): void {
  authMgr._applySessionInfo({});
  const entrance = vel.component === 'client' ? '/' : `/${vel.component}/`;
  window.history.replaceState(null, '', entrance);
  vel.reload();
}
