import { hasDialogMarker, withoutMarkers } from '../../core/navigation/addresses';
import { vel } from '../../core/root/vel';
import { storageMgr } from '../../core/storage/storageMgr';

/** Starts the client again. */
export function reload(): void {
  storageMgr.setItem('time_of_last_reload', Date.now());
  if (vel._classes) storageMgr.setItem('classes', JSON.stringify(vel._classes));
  leaveDialogEntry();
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
