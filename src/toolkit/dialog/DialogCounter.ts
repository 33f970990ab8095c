import { vel } from '../../core/root/vel';

let modals = 0;

/** Counts what is open: component modals, and these together with classic dialogs. */
export const DialogCounter = {
  get modalCount(): number {
    return modals;
  },
  get totalDialogCount(): number {
    return modals + Object.keys(vel._dialogs).length;
  },
  registerModal(): void {
    modals += 1;
  },
  unregisterModal(): void {
    modals -= 1;
  },
};
