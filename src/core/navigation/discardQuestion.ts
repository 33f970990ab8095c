import { zarn } from '../registry/zarn';
import { i18n } from '../texts/i18n';
import { wait } from '../util/common';
import { isLeftByDialog } from './isLeftByDialog';

const PAUSE_MS = 50;

/** Gives a closing dialog the time to take its entry out of the browser's history; a busy browser needs longer. */
async function waitForAddress(): Promise<void> {
  let tries = 40;
  do await wait(PAUSE_MS);
  while (isLeftByDialog() && --tries > 0);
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
