import type { ApiError } from '../../core/errors/ApiError';
import type { Post } from '../../core/records/post';
import { isAnswerLost } from '../../core/requests/lostAnswer';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import type { DialogOptions } from '../../toolkit/dialog/DialogOptions';
import { Growl } from '../../toolkit/toast/Growl';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';

/** Runs when all posts are done; some actions also tell of a failure. */
export type OnDone = (error?: ApiError) => void;

interface BulkAction {
  posts: Post[];
  /** Begins the keys of its texts. */
  name: string;
  /** The same for the texts that say how far it is, if these are others. */
  progress?: string;
  dialog: DialogOptions;
  act: (post: Post) => PromiseLike<unknown>;
  /** Runs after the confirmation; false ends the action. */
  prepare?: () => Promise<unknown>;
  onDone?: () => void;
  onFail?: OnDone;
}

/** Asks, and then acts on all posts at once. When some fail, another try is for these alone. */
export function runBulkAction(action: BulkAction): Dialog {
  const { posts, name, progress = name, dialog: options, act, prepare, onDone, onFail } = action;
  const remaining = new Set(posts);
  const onConfirm = async () => {
    const button = dialog.widget.querySelector<HTMLElement>('.ok-button');
    if (!setBtnLoading(button, true, i18n.get(`${progress}.loading`), true)) return;
    try {
      if (prepare && !(await prepare())) return dialog.hide();
    } catch (error) {
      defaultOnError(error as ApiError);
      return dialog.hide();
    }
    const failures: ApiError[] = [];
    const actOn = (post: Post) =>
      act(post).then(
        () => void remaining.delete(post),
        (error) => void failures.push(error),
      );
    await Promise.all([...remaining].map(actOn));
    setBtnLoading(button, false);
    if (failures.length > 0) {
      defaultOnError(failures.some(isAnswerLost) ? { type: 'maybe-done' } : failures[0]);
      onFail?.(failures[0]);
      return;
    }
    dialog.hide();
    onDone?.();
    new Growl(i18n.get(`${progress}.done`), { type: 'success' });
  };
  const dialog = new Dialog(
    { type: 'confirm', autoHide: false, cancelButtonText: i18n.get(`${name}.cancel`), ...options },
    () => void onConfirm(),
    () => dialog.hide(),
  );
  return dialog;
}
