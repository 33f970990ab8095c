import { startAddress } from '../../core/environment/startAddress';
import { hasDialogMarker, withoutMarkers } from '../../core/navigation/addresses';
import { vel } from '../../core/root/vel';
import { storageMgr } from '../../core/storage/storageMgr';

/** Starts the client again. */
export function reload(): void {
  storageMgr.setItem('time_of_last_reload', Date.now());
  if (vel._classes) storageMgr.setItem('classes', JSON.stringify(vel._classes));
  leaveDialogEntry();
  nameHost();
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

/** Pages have addresses of their own, but without its name the client would show its header and menu in another site. */
function nameHost(): void {
  const { embedMode } = startAddress;
  const address = new URL(window.location.href);
  if (!embedMode || address.searchParams.get('embedMode') === embedMode) return;
  address.searchParams.set('embedMode', embedMode);
  window.history.replaceState(null, '', address);
}
