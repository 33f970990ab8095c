import { hasDialogMarker } from '../../core/navigation/addresses';
import { browserHistory } from '../../core/navigation/browserHistory';
import { markAddress } from '../../core/navigation/markAddress';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { getTopDialog } from './openDialogs';

const isMarked = () => hasDialogMarker(window.location.pathname);

/** Gives the topmost dialog an entry in the browser's history, so that a step back cancels it. */
export function markDialogInAddress(): void {
  const type = getTopDialog()?.options.type;
  if (type && navigationMgr.useHistory && !isMarked()) markAddress(`${type}-dialog`);
}

/** Takes the entry back once no dialog is open; a dialog that is left gets an entry of its own. */
export function unmarkDialogInAddress(): void {
  // The dialog's callback may open the next dialog or page first.
  setTimeout(() => {
    if (getTopDialog()) markDialogInAddress();
    else if (navigationMgr.useHistory && isMarked()) browserHistory.back();
  });
}
