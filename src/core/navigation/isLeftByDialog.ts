import { vel } from '../root/vel';
import { hasDialogMarker } from './addresses';

/** Whether the current entry of the browser's history belongs to a dialog that has closed; nobody comes back to it. */
export function isLeftByDialog(): boolean {
  return hasDialogMarker(window.location.pathname) && Object.keys(vel._dialogs).length === 0;
}
