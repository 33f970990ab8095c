import { describeFailure } from '../errors/describeFailure';
import { zarn } from '../registry/zarn';
import type { OpenDialog } from '../root/vel';
import { i18n } from '../texts/i18n';
import { wait } from '../util/common';
import { browserHistory } from './browserHistory';

const PAUSE_MS = 50;

/** Waits until closed dialogs have taken their entry out of the browser's history. */
export async function waitForAddress(): Promise<void> {
  await wait(0);
  await new Promise<void>(browserHistory.whenArrived);
}

/** Asks whether unsaved changes may be discarded. They are kept where the question can't be asked. */
export async function confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): Promise<void> {
  const later = (callback?: () => void) => () => void wait(PAUSE_MS).then(waitForAddress).then(callback);
  try {
    const Dialog = await zarn.load('vel.ui.widget.Dialog');
    await wait(PAUSE_MS);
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

/** The answer to that question. */
export function mayDiscard(): Promise<boolean> {
  return new Promise((resolve) => {
    void confirmChangeDiscard(
      () => resolve(true),
      () => resolve(false),
    );
  });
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
