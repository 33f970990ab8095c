import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { Dialog } from '../../toolkit/dialog/Dialog';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import type { CommentThread } from './CommentThread';
import { focusComment } from './focusComment';
import { isHidden } from './isHidden';

/** Asks whether a comment is really to be deleted, and deletes it. */
export function confirmDeletion(DialogClass: typeof Dialog, thread: CommentThread, comment: Comment): void {
  const base = `rendering.comments.actions.${authMgr.canAccessTrash() ? 'trash' : 'delete'}`;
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
      deleteComment(thread, comment)
        .then(() => {
          dialog.hide();
          // The button that opened the menu is gone.
          focusComment(comment.id);
        }, defaultOnError)
        .finally(() => setBtnLoading(button, false));
    },
    () => dialog.hide(),
  );
}

async function deleteComment(thread: CommentThread, comment: Comment): Promise<void> {
  const stateBeforeDelete = isHidden(comment) ? 'unpublished' : 'published';
  await linkStore.performActionPromise(comment, 'delete');
  thread.change({ deletedIDs: new Set(thread.state.get().deletedIDs).add(comment.id) });
  thread.count(-1);
  const { showActions, parentID = '' } = thread.ownedList.options;
  if (typeof showActions?.delete !== 'function') return;
  showActions.delete(parentID, { stateBeforeDelete });
  // The replies are gone with it, and each that readers could see was counted on the post, too.
  const replies = thread.state.get().replies.get(comment.id)?.countVisible() ?? 0;
  for (let gone = 0; gone < replies; gone++) {
    showActions.delete(parentID, { stateBeforeDelete: 'published' });
  }
}
