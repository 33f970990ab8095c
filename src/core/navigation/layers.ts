import { zarn } from '../registry/zarn';
import { type OpenDialog, vel } from '../root/vel';
import { hasDialogMarker, hasPhotoMarker } from './addresses';
import { browserHistory, markAddress, usesHistory } from './browserHistory';

/*
 * Dialogs lie over the page, `vel._dialogs` holds them, the newest last, and lists and panels can be open in each.
 * The Escape key and the way back, the browser's or the phone's, close the innermost of them all and nothing else.
 */

/** A list or panel that is open in a dialog or, without one, on the page. */
interface Panel {
  dialog?: OpenDialog;
  close: () => void;
}

let panels: Panel[] = [];
let opened = 0;

const isMarked = () => hasDialogMarker(window.location.pathname);

/** The dialog that was opened last, if any is open. */
export function getTopDialog(): OpenDialog | undefined {
  return Object.values(vel._dialogs).at(-1);
}

/** Puts a dialog on top; returns the function that takes it away. */
export function addDialog(dialog: OpenDialog): () => void {
  const id = `dialog-${opened++}`;
  vel._dialogs[id] = dialog;
  markTopDialog();
  return () => {
    if (!vel._dialogs[id]) return;
    delete vel._dialogs[id];
    // What the dialog's callback opens next, be it a page, comes first.
    setTimeout(() => {
      if (getTopDialog()) markTopDialog();
      else leaveClosedLayers();
    });
  };
}

/** Puts an open list or panel on top, above the dialog that it is in; returns the function that takes it away. */
export function addPanel(close: () => void): () => void {
  const panel = { dialog: getTopDialog(), close };
  panels.push(panel);
  // A list that closes itself on Escape does so before the key reaches its dialog, which must still find it here.
  return () =>
    void setTimeout(() => {
      panels = panels.filter((other) => other !== panel);
    });
}

/** Closes the innermost panel or dialog as its user does; false when there is none. */
export function closeTopLayer(): boolean {
  const dialog = getTopDialog();
  const panel = panels.findLast((candidate) => candidate.dialog === dialog);
  if (panel) panel.close();
  else dialog?.cancel?.();
  // The dialog below, or one that stays because of unsaved changes, waits for the next step back.
  markTopDialog();
  return Boolean(panel ?? dialog?.cancel);
}

/** Closes the lists and panels that are open on a page, and in the header above it, when people step back from there. */
export function closePanels(): void {
  for (const { dialog, close } of panels) if (!dialog) close();
}

/** Whether the key takes back a word that an input method is composing; Safari ends the word first and tells by the code. */
export function endsComposing({ isComposing, keyCode }: KeyboardEvent): boolean {
  return isComposing || keyCode === 229;
}

/** Such an Escape closes nothing, whoever listens for the key. */
function keepFromLayers(event: KeyboardEvent): void {
  if (event.key === 'Escape' && endsComposing(event)) event.stopImmediatePropagation();
}
window.addEventListener('keydown', keepFromLayers, true);

/** Safari gives no focus to a button that is clicked, so what it has opened doesn't hear the key. */
function hearEscape(event: KeyboardEvent): void {
  // Code imitates the key where it closes something itself.
  if (event.key === 'Escape' && event.isTrusted && !event.defaultPrevented) closeTopLayer();
}
window.addEventListener('keydown', hearEscape);

/** Cancels every open dialog, the newest first, without asking about unsaved changes again. */
export function cancelAllDialogs({ noAnimations = false } = {}): void {
  for (const dialog of Object.values(vel._dialogs).reverse()) {
    dialog.options.hasChanged = undefined;
    if (noAnimations) dialog.options.noAnimations = true;
    dialog.cancel?.();
  }
  // One that can't be dismissed is still open.
  markTopDialog();
}

/** Whether closing the open dialogs would lose somebody's work; a restart of the client leaves some of them their changes. */
export function haveDialogsChanged({ isRestart = false } = {}): boolean {
  return Object.values(vel._dialogs).some(
    ({ options }) => options.hasChanged?.() && !(isRestart && options.outlivesRestart),
  );
}

/** Gives the open dialogs an entry in the browser's history, one for all, so that a step back stays on the page. */
export function markTopDialog(): void {
  if (!usesHistory()) return;
  browserHistory.whenArrived(() => {
    const type = getTopDialog()?.options.type;
    if (type && !isMarked()) markAddress(`${type}-dialog`);
  });
}

/** Whether the last marker of a path stands for dialogs, or an image viewer, that have closed. */
export function isLeftByLayer(path: string): boolean {
  const marker = path.split('/').at(-1) ?? '';
  return (
    (hasDialogMarker(marker) && !getTopDialog()) || (hasPhotoMarker(marker) && !zarn.find('activeGallery'))
  );
}

/** Steps back over the entries of what has closed, for nobody wants to come back to them. */
export function leaveClosedLayers(pathBefore?: string): void {
  if (!usesHistory()) return;
  browserHistory.correct(() => {
    const { pathname } = window.location;
    // A browser that hasn't stepped back isn't asked again.
    if (pathname === pathBefore || !isLeftByLayer(pathname)) return;
    browserHistory.back();
    leaveClosedLayers(pathname);
  });
}
