import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { i18n } from '../texts/i18n';
import { wait } from '../util/common';
import { hasDialogMarker } from './addresses';

const PAUSE_MS = 50;

/** Gives a closing dialog the time to take its entry out of the browser's history; a busy browser needs longer. */
async function waitForAddress(): Promise<void> {
  const isLate = () => hasDialogMarker(window.location.pathname) && Object.keys(vel._dialogs).length === 0;
  for (let tries = 0; tries === 0 || (isLate() && tries < 40); tries++) await wait(PAUSE_MS);
}

/** Asks whether unsaved changes may be discarded. */
export async function confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const later = (callback?: () => void) => () => void waitForAddress().then(callback);
  later(
    () =>
      new Dialog(
        {
          type: 'confirm',
          cssClass: 'wide',
          headline: i18n.get('dialog.discard.headline'),
          content: i18n.get('dialog.discard.content'),
          okButtonText: i18n.get('dialog.discard.ok'),
          okButtonClass: 'negative',
          cancelButtonText: i18n.get('dialog.discard.cancel'),
        },
        later(onDiscard),
        later(onKeep),
      ),
  )();
}
