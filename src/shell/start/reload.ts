import { startAddress } from '../../core/environment/startAddress';
import { hasDialogMarker, withoutMarkers } from '../../core/navigation/addresses';
import { vel } from '../../core/root/vel';
import { storageMgr } from '../../core/storage/storageMgr';

/** Starts the client again. */
export function reload(): void {
  storageMgr.setItem('time_of_last_reload', Date.now());
  if (vel._classes) storageMgr.setItem('classes', JSON.stringify(vel._classes));
  leaveDialogEntry();
  nameSurroundings();
  if (vel.platform === 'ios' && !vel.simulated) {
    window.location.search = `?cachebuster=${Date.now()}&afterReload=true`;
    return;
  }
  if (vel.simulated) window.location.hash = vel.simulated;
  window.location.reload();
}

/** A dialog that closes goes back in the browser's history to its page, and that would stop a reload. */
function leaveDialogEntry(): void {
  const { pathname, search } = window.location;
  if (hasDialogMarker(pathname))
    window.history.replaceState(null, '', (withoutMarkers(pathname) || '/') + search);
}

/** Whether the client runs in the frame of a workspace-chat application, through which its user has signed on. */
function wasSignedOnByHost(): boolean {
  const isFramed = window.parent !== window && !startAddress.embedMode;
  return isFramed && Boolean(storageMgr.getItem('ADD_TEAMS_URL_PARAMETER_AFTER_LOGOUT'));
}

/**
 * Pages have addresses of their own. Without these parameters the client would show its header and menu in another site,
 * and look for the company's sign-on in a frame that can't show it.
 */
function nameSurroundings(): void {
  const { embedMode, openSSOFlowInPopup, openSSOFlowInTeamsPopup } = startAddress;
  const surroundings = {
    embedMode,
    openSSOFlowInPopup,
    openSSOFlowInTeamsPopup: openSSOFlowInTeamsPopup || wasSignedOnByHost(),
  };
  const address = new URL(window.location.href);
  for (const [name, value] of Object.entries(surroundings)) {
    if (value) address.searchParams.set(name, String(value));
  }
  if (address.href !== window.location.href) window.history.replaceState(null, '', address);
}
