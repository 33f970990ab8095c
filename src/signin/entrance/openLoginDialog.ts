import { zarn } from '../../core/registry/zarn';
import type { Dialog } from '../../toolkit/dialog/Dialog';

/** The time for which a closing dialog still shows its content. */
const CLOSING_MS = 300;

/** Opens a dialog around the sign-in page; the callback runs once it has gone from the screen. */
export async function openLoginDialog(
  content: HTMLElement,
  { ariaLabel, preventHide }: { ariaLabel: string; preventHide?: boolean },
  onGone: (dialog: Dialog) => void,
): Promise<Dialog> {
  const DialogWidget = await zarn.load('vel.ui.widget.Dialog');
  const dialog = new DialogWidget({
    type: 'alert',
    content,
    cssClass: 'login',
    ariaLabel,
    okButton: false,
    nativeUI: false,
    preventHide,
    onHide: () => {
      if (dialog.options.noAnimations) onGone(dialog);
      else setTimeout(() => onGone(dialog), CLOSING_MS);
    },
  });
  return dialog;
}
