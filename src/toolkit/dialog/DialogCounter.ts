import { vel } from '../../core/root/vel';

let modals = 0;

/** Counts what is open: dialogs of components, and all dialogs together. */
export const DialogCounter = {
  get modalCount(): number {
    return modals;
  },
  get totalDialogCount(): number {
    return Object.keys(vel._dialogs).length;
  },
  registerModal(): void {
    modals += 1;
  },
  unregisterModal(): void {
    modals -= 1;
  },
};
