import { describeFailure } from '../errors/describeFailure';
import { zarn } from '../registry/zarn';
import type { OpenDialog } from '../root/vel';
import { i18n } from '../texts/i18n';
import { wait } from '../util/common';
import { isLeftByDialog } from './layers';

const PAUSE_MS = 50;

/** Gives a closing dialog the time to take its entry out of the browser's history; a busy browser needs longer. */
async function waitForAddress(): Promise<void> {
  let tries = 40;
  do await wait(PAUSE_MS);
  while (isLeftByDialog() && --tries > 0);
}

/** Asks whether unsaved changes may be discarded. They are kept where the question can't be asked. */
export async function confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): Promise<void> {
  const later = (callback?: () => void) => () => void waitForAddress().then(callback);
  try {
    const Dialog = await zarn.load('vel.ui.widget.Dialog');
    await waitForAddress();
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
    );
  } catch (error) {
    console.error('The question for unsaved changes could not be asked', describeFailure(error));
    onKeep?.();
  }
}

const asked = new WeakSet<OpenDialog>();

/** Closes a dialog, after a question if it holds unsaved changes. */
export function closeDialog(dialog: OpenDialog, close: () => void): void {
  if (!dialog.options.hasChanged?.()) {
    close();
    return;
  }
  // People press a key twice before the question is there.
  if (asked.has(dialog)) return;
  asked.add(dialog);
  const answer = (then?: () => void) => () => {
    asked.delete(dialog);
    then?.();
  };
  void confirmChangeDiscard(answer(close), answer());
}
