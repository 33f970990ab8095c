import { Dialog } from '../toolkit/dialog/Dialog';
import type { DialogOptions } from '../toolkit/dialog/DialogOptions';

/** Asks a question and tells whether its user has agreed. */
export function ask(question: DialogOptions): Promise<boolean> {
  return new Promise((answer) => {
    new Dialog(
      { type: 'confirm', ...question },
      () => answer(true),
      () => answer(false),
    );
  });
}
