import { vel } from '../root/vel';

/** Cancels every open dialog, the newest first. */
export function cancelAllDialogs({ noAnimations = false } = {}): void {
  for (const dialog of Object.values(vel._dialogs).reverse()) {
    if (noAnimations) dialog.options.noAnimations = true;
    dialog.cancel?.();
  }
}

/** Closes every native tab that lies over the app. */
export function closeAllTabs(): void {
  for (const tab of Object.values(vel._nativeTabs ?? {})) tab.close();
}
