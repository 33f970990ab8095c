/*
 * Opens a dialog with the actions from getMenuActions and carries out the chosen one. Hiding and
 * showing keep the menu open until the server has answered, while editing and deleting close it
 * first and go on in the thread or in a second dialog.
 */
import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import type { CommentThread } from './CommentThread';
import { confirmDeletion } from './confirmDeletion';
import { getMenuActions, type MenuAction } from './getMenuActions';

const say = (key: string) => i18n.get(`rendering.comments.actions${key}`);

function getText(action: MenuAction): string {
  return say(action === 'delete' && authMgr.canAccessTrash() ? '.trash' : `.${action}`);
}

/** Lets the reader choose what to do with a comment. */
export async function openCommentMenu(thread: CommentThread, comment: Comment): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const items = getMenuActions(thread, comment).map((id) => ({ id, text: getText(id) }));
  const dialog = new Dialog(
    { type: 'select', ariaLabel: say(''), cssClass: 'comment-menu', items, autoHide: false },
    (event, chosen) => {
      if (chosen === 'publish' || chosen === 'unpublish') {
        const item = (event.target as Element).closest<HTMLElement>('.item');
        // Goes no further if the item can't be set to loading, so no request is sent then.
        if (!setBtnLoading(item, true, say(`.${chosen}.loading`), true)) return;
        setVisibility(thread, comment, chosen)
          .then(() => dialog.hide(), defaultOnError)
          .finally(() => setBtnLoading(item, false));
        return;
      }
      dialog.hide();
      if (chosen === 'edit') thread.change({ editedID: comment.id });
      // At once, so that both dialogs share one entry in the browser's history.
      else confirmDeletion(Dialog, thread, comment);
    },
    () => dialog.hide(),
  );
}

/** Hides a comment from readers, or shows it to them again. */
async function setVisibility(
  thread: CommentThread,
  comment: Comment,
  action: 'publish' | 'unpublish',
): Promise<void> {
  // If this fails, the thread and its count stay as they were, and the menu reports the error and
  // stays open.
  const answer = await linkStore.performActionPromise<Comment>(comment, action);
  const { parent, parentType, created } = comment;
  // isHidden looks at this value before the links: null means hidden, and a date means shown. The
  // date of creation steps in where the answer has none.
  const published = action === 'publish' ? (answer.published ?? created) : null;
  // The parent comes from the old record in case the answer leaves it out; what the answer does
  // contain wins.
  thread.replace({ parent, parentType, ...answer, published });
  thread.count(action === 'publish' ? 1 : -1);
  const { showActions, parentID = '' } = thread.ownedList.options;
  // An entry in showActions can be a mere switch or a function; only a function is told.
  const tellOwner = showActions?.[action];
  if (typeof tellOwner === 'function') tellOwner(parentID);
}
