/*
 * Sends the request to delete only after the reader has agreed in a dialog. The promise gives true
 * once the host has removed the comment, and false after a cancel. If the request fails, the
 * promise stays open and the button is released, so that the reader can try again or cancel.
 */
import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import { waitForRemoval } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { Dialog } from '../../toolkit/dialog/Dialog';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import type { CommentHost } from './CommentHost';

/** Asks whether a comment is really to be deleted, and deletes it; resolves when the question is gone. */
export function confirmDeletion(
  DialogClass: typeof Dialog,
  host: CommentHost,
  comment: Comment,
): Promise<boolean> {
  // This only chooses the texts, such as "rendering.comments.actions.trash.ok"; the action
  // performed is "delete" in both cases.
  const base = `rendering.comments.actions.${authMgr.canAccessTrash() ? 'trash' : 'delete'}`;
  return new Promise((resolve) => {
    // Must not run before the constructor below has returned, because it uses the dialog declared
    // there.
    const close = (isDeleted: boolean) => {
      dialog.hide();
      resolve(isDeleted);
    };
    const dialog = new DialogClass(
      {
        type: 'confirm',
        headline: i18n.get(base),
        content: i18n.get(`${base}.descr`),
        cancelButtonText: i18n.get(`${base}.cancel`),
        okButtonText: i18n.get(`${base}.ok`),
        okButtonClass: 'negative',
        autoHide: false,
      },
      () => {
        const button = dialog.widget.querySelector<HTMLElement>('.ok-button');
        const text = vel.compact ? '' : i18n.get(`${base}.ok.loading`);
        if (!setBtnLoading(button, true, text, true)) return;
        // If performAction gives no request, a rejected promise stands in for it, so that
        // waitForRemoval has one to wait for.
        waitForRemoval(linkStore.performAction(comment, 'delete') ?? Promise.reject({}))
          .then(() => {
            host.remove(comment);
            close(true);
          }, defaultOnError)
          .finally(() => setBtnLoading(button, false));
      },
      () => close(false),
    );
  });
}
