import { storageMgr } from '../../core/storage/storageMgr';

/** Keeps the address that opens once the visitor has signed in. */
export function rememberAddress(address: string): void {
  storageMgr.setItem('after-signin-url', address);
}
