import { guardNewScreen } from '../../core/dom/doubleClicks';
import { addDialog } from '../../core/navigation/layers';
import { type OpenDialog, vel } from '../../core/root/vel';
import { DialogCounter } from './DialogCounter';
import { lockBodyScroll, unlockBodyScroll } from './scrollLock';

/** Lays a dialog over the page, which stands still until the last one has gone; returns the function that ends it. */
export function openDialog(dialog: OpenDialog): () => void {
  // The entry in the browser's history keeps the page's scroll position, so it comes before the page is fixed.
  const removeDialog = addDialog(dialog);
  if (DialogCounter.totalDialogCount === 1) lockBodyScroll();
  // A film or picture that fills the screen would hide it.
  const { fullscreenElement } = document;
  if (fullscreenElement && !fullscreenElement.contains(document.body)) void document.exitFullscreen();
  guardNewScreen();
  return () => {
    removeDialog();
    guardNewScreen();
    if (DialogCounter.totalDialogCount === 0) unlockBodyScroll();
  };
}

/** Tells from now on whether a dialog has opened over what is on the screen. */
export function watchForDialogs(): () => boolean {
  const below = new Set(Object.values(vel._dialogs));
  return () => Object.values(vel._dialogs).some((dialog) => !below.has(dialog));
}

/** Keeps the keyboard inside the dialog. */
export function trapDialogFocus(dialog: OpenDialog | undefined): void {
  dialog?.trapFocus?.();
}

/** Lets the keyboard leave the dialog, for something that opens above it. */
export function untrapDialogFocus(dialog: OpenDialog | undefined): void {
  dialog?.untrapFocus?.();
}

/** Puts the boxes of the dialogs in the middle of the screen when they leave enough room. */
export function centerDialogs(dialogs = Object.values(vel._dialogs)): void {
  for (const { widget, _inner } of dialogs) {
    const room = widget.offsetHeight - _inner.offsetHeight;
    const isKnown = widget.offsetHeight > 0 && _inner.offsetHeight > 0;
    _inner.style.marginTop = isKnown && room > 100 ? `${room / 2}px` : '';
  }
}
