/*
 * Decides what the menu of a comment offers, and carries out the choice. The button opens a select
 * dialog whose callback either hands over to the host's form, asks before a deletion, or changes
 * the visibility on the server. Results reach the list through the host. The dialog closes at
 * once, or after success where the chosen item shows a loading state in the meantime.
 */
import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import { zarn } from '../../core/registry/zarn';
import { isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { Icon } from '../../toolkit/icons/Icon';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { useAction } from '../../toolkit/ui/useAction';
import type { CommentHost, CommentProps } from './CommentHost';
import type { CommentModel } from './CommentModel';
import { confirmDeletion } from './confirmDeletion';
import { readAgain } from './readAgain';
import { leaveComment } from './revealComment';

type MenuAction = 'edit' | 'unpublish' | 'publish' | 'delete';

/** What the menu of a comment offers to the reader, in its order. */
export function getMenuActions(host: CommentHost, comment: CommentModel): MenuAction[] {
  // The order of these keys is the order of the menu. The mapped type demands an entry for each
  // MenuAction, so a new action can't be forgotten here.
  const allowed: { [Action in MenuAction]: boolean } = {
    edit: comment.allowsEditing,
    unpublish: comment.allowsUnpublishing,
    publish: comment.allowsPublishing,
    delete: comment.allowsDeletion,
  };
  const actions = Object.keys(allowed) as MenuAction[];
  return actions.filter((action) => allowed[action] && host.offers(action, comment));
}

/** Opens the list of what the reader may do with a comment. */
export function CommentMenuButton({ comment, host }: CommentProps) {
  const label = useTranslate()('rendering.comments.actions');
  const [, open] = useAction(() => openMenu(host, comment));
  return (
    <button
      type="button"
      className="comment-actions"
      title={label}
      aria-label={label}
      aria-haspopup="dialog"
      onClick={open}
    >
      <Icon name="verticalEllipsis" />
    </button>
  );
}

const say = (key: string) => i18n.get(`rendering.comments.actions${key}`);

/**
 * Those who can access the trash read the '.trash' text for a deletion, others '.delete'. Keys
 * carry their own dot, so that an empty key gives the label of the whole menu.
 */
const getText = (action: MenuAction) =>
  say(action === 'delete' && authMgr.canAccessTrash() ? '.trash' : `.${action}`);

async function openMenu(host: CommentHost, comment: CommentModel): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  // Worked out again on opening, since the dialog may load some time after the button was
  // rendered.
  const items = getMenuActions(host, comment).map((id) => ({ id, text: getText(id) }));
  const { raw } = comment;
  // The button that opened the menu goes with a deleted comment.
  const goOn = leaveComment(comment.id);
  const dialog = new Dialog(
    { type: 'select', ariaLabel: say(''), cssClass: 'comment-menu', items, autoHide: false },
    async (event, chosen) => {
      const item = (event.target as Element).closest<HTMLElement>('.item');
      if (chosen === 'edit') {
        dialog.hide();
        host.edit(raw);
      } else if (chosen === 'delete' && !host.keepsMenu) {
        // At once, so that both dialogs share one entry in the browser's history.
        dialog.hide();
        if (await confirmDeletion(Dialog, host, raw)) goOn();
      } else if (chosen === 'delete') {
        // A falsy result ends the click here, before any question is asked.
        if (!setBtnLoading(item, true, getText(chosen), true)) return;
        // The menu stays open below the question. If the deletion doesn't happen, the item stops
        // loading and the menu can be used again.
        const isDeleted = await confirmDeletion(Dialog, host, raw);
        setBtnLoading(item, false);
        if (!isDeleted) return;
        // Leaves the menu visible for 300 ms after the deletion, then closes it before the reader
        // is taken on.
        setTimeout(() => {
          dialog.hide();
          goOn();
        }, 300);
      } else if (chosen === 'publish' || chosen === 'unpublish') {
        if (!setBtnLoading(item, true, say(`.${chosen}.loading`), true)) return;
        // Only success closes the menu. A failure is reported and leaves it open; the loading
        // state ends either way.
        setVisibility(host, raw, chosen)
          .then(() => dialog.hide(), defaultOnError)
          .finally(() => setBtnLoading(item, false));
      }
    },
    () => dialog.hide(),
  );
}

/** Hides a comment from readers, or shows it to them again. */
async function setVisibility(
  host: CommentHost,
  comment: Comment,
  action: 'publish' | 'unpublish',
): Promise<void> {
  const isWanted = action === 'publish';
  const call = linkStore.performAction<Comment>(comment, action);
  // If performAction returns nothing, a rejection stands in for the call, so it fails like a
  // refused request.
  const answer = await waitForAnswer(call ?? Promise.reject({})).catch(async (error) => {
    // When the answer was lost, the stored comment decides. If publishing was wanted and published
    // is set there, it counts as done; if it is still empty, the first error is thrown on.
    const stored = isAnswerLost(error) && (await readAgain(comment.id));
    if (stored && Boolean(stored.published) === isWanted) return stored;
    throw error;
  });
  // Publishing falls back to the creation date when the answer has no date, so the comment counts
  // as published. Unpublishing sets null whatever the answer says.
  const published = isWanted ? (answer.published ?? comment.created) : null;
  host.replace({ ...answer, published }, action);
}
