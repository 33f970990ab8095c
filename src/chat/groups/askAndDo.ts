import type { ApiError } from '../../core/errors/ApiError';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { getText } from './getText';

/**
 * Asks before something that can't be undone and then does it. The question stays until that has worked, so that another
 * try is one tap away. Answers whether it was done.
 */
export function askAndDo(
  subject: 'leave' | 'delete' | 'member.remove',
  work: () => PromiseLike<unknown>,
): Promise<boolean> {
  const text = (part: string) => getText(`${subject}.${part}`);
  const options = {
    type: 'confirm',
    autoHide: false,
    headline: text('headline'),
    content: text('descr'),
    okButtonText: text('ok'),
    okButtonClass: 'negative',
    cancelButtonText: text('cancel'),
  } as const;
  return new Promise((resolve) => {
    const run = async () => {
      const button = dialog.widget.querySelector<HTMLElement>('.ok-button');
      if (!setBtnLoading(button, true, `${text('ok')} ...`, true)) return;
      dialog.options.preventHide = true;
      try {
        await work();
        dialog.hide();
        resolve(true);
      } catch (error) {
        defaultOnError(error as ApiError);
      } finally {
        dialog.options.preventHide = false;
        setBtnLoading(button, false);
      }
    };
    const dialog = new Dialog(options, run, () => {
      if (dialog.options.preventHide) return;
      dialog.hide();
      resolve(false);
    });
  });
}
