import { vel } from '../root/vel';
import { storageMgr } from '../storage/storageMgr';
import { windowStorage } from '../storage/webStorage';

/** What this window was opened for. It outlives restarts between the steps of a sign-in. */
const OWN = 'wantedAddress';
/** What the window was opened for that was opened last. Windows without an address of their own take it. */
const SHARED = 'after-signin-url';

/** Keeps the address that opens once the visitor has signed in. */
export function rememberAddress(address: string): void {
  windowStorage.set(OWN, address);
  storageMgr.setItem(SHARED, address);
}

/**
 * Keeps what somebody asked for who has to sign in first. The home page takes the place of nothing else in a window that
 * has started again, in the phone app, which always begins there, and with parameters, as in the sign-in's mails.
 */
export function rememberRequest(address: string): void {
  const isHome = address === '/' || address === vel.getHomeLink();
  const hasBegunBefore = windowStorage.get(OWN) || vel.native || Object.keys(vel.urlParameters).length > 0;
  if (!isHome || !hasBegunBefore) rememberAddress(address);
}

/** The address that the visitor asked for before the sign-in, an empty text when there is none. */
export function getWantedAddress(): string {
  return windowStorage.get(OWN) ?? storageMgr.getItem<string>(SHARED) ?? '';
}

/** Call it once the address has been followed. */
export function forgetAddress(): void {
  windowStorage.set(OWN, null);
  storageMgr.setItem(SHARED, null);
}
