import { storageMgr } from '../storage/storageMgr';

/** What this window was opened for; the stored address is that of the window that was opened last. */
let wantedHere: string | undefined;

/** Keeps the address that opens once the visitor has signed in. */
export function rememberAddress(address: string): void {
  wantedHere = address;
  storageMgr.setItem('after-signin-url', address);
}

/** The address that the visitor asked for before the sign-in, an empty text when there is none. */
export function getWantedAddress(): string {
  return wantedHere ?? storageMgr.getItem<string>('after-signin-url') ?? '';
}

/** Call it once the address has been followed. */
export function forgetAddress(): void {
  wantedHere = undefined;
  storageMgr.setItem('after-signin-url', null);
}
