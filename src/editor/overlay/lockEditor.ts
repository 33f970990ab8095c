import { blur } from '../../core/dom/blur';
import { element } from '../../core/dom/element';
import { Spinner } from '../../core/dom/Spinner';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import type { Dialog } from '../../toolkit/dialog/Dialog';
import { Growl } from '../../toolkit/toast/Growl';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';

/** What phones say while the server works. */
export type LockMessage = 'save.loading' | 'publish.loading' | 'trash.loading' | 'posts.delete.loading';

interface EditorParts {
  /** What people write in. */
  content?: HTMLElement | null;
  /** The editor's dialog on desktops. */
  dialog?: Dialog;
  /** The button that was pressed, if one was. */
  button: HTMLElement | null;
  message: LockMessage;
}

/**
 * Keeps people from writing, pressing and closing while the server works, for it would be lost. The pressed button shows
 * that something goes on. The returned function gives everything back.
 */
export function lockEditor({ content, dialog, button, message }: EditorParts): () => void {
  const focused = document.activeElement;
  setBtnLoading(button, true, `${button?.textContent} ...`, true);
  const cancelButton = dialog?.widget.querySelector('.cancel-button');
  const setLocked = (isLocked: boolean) => {
    content?.toggleAttribute('inert', isLocked);
    cancelButton?.toggleAttribute('disabled', isLocked);
    if (dialog) dialog.options.preventHide = isLocked;
  };
  setLocked(true);
  let toast: Growl | undefined;
  if (vel.mobile && button) {
    // Closes the keyboard.
    blur();
    toast = new Growl(i18n.get(message), { type: 'light with-loader', sticky: true, hideOnClick: false });
    new Spinner({ parent: toast.element });
  }
  return () => {
    setLocked(false);
    setBtnLoading(button, false);
    toast?.hide();
    if (focused instanceof HTMLElement && !vel.mobile) focused.focus({ preventScroll: true });
  };
}

/** Nothing is saved before everything has arrived; the button says so, on phones when it is tapped. */
export function showWaiting(saveButton: HTMLElement | null, isWaiting: boolean): void {
  if (!saveButton) return;
  saveButton.toggleAttribute('disabled', isWaiting && !vel.mobile);
  if (vel.mobile) {
    saveButton.setAttribute('aria-disabled', String(isWaiting));
    return;
  }
  saveButton.classList.toggle('tooltip-parent', isWaiting);
  saveButton.querySelector('.tooltip')?.remove();
  if (isWaiting) saveButton.append(element('span', 'tooltip left', [i18n.get('editor.pending-operation')]));
}
