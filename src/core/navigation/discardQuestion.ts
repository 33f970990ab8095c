import { zarn } from '../registry/zarn';
import { i18n } from '../texts/i18n';

/** Gives a closing dialog the time to take its entry out of the browser's history. */
const PAUSE_MS = 50;

/** Asks whether unsaved changes may be discarded. */
export async function confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const later = (callback?: () => void) => () => void setTimeout(() => callback?.(), PAUSE_MS);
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
