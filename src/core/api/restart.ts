import { startAddress } from '../environment/startAddress';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';

/** Starts the client again so that it follows the new session; a client that is still starting just goes on. */
export function restartWithSession(): void {
  const { classList } = document.documentElement;
  if (classList.contains('loggedin') || classList.contains('loggedout')) vel.reload();
}

/** Forgets a session that the server has ended, and starts the client again at the entrance of its area. */
export function leaveSession(): void {
  authMgr._applySessionInfo({});
  const entrance = vel.component === 'client' ? '/' : `/${vel.component}/`;
  const { embedMode } = startAddress;
  const query = embedMode ? `?embedMode=${encodeURIComponent(embedMode)}` : '';
  window.history.replaceState(null, '', entrance + query);
  vel.reload();
}
