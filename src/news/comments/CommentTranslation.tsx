/*
 * Draws a button for a translation action that the server links to the comment, performs it, and
 * puts the answer into the thread in place of the comment shown before.
 */
import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { useAction } from '../../toolkit/ui/useAction';
import type { CommentProps } from './CommentProps';
import { SmallLoader } from './SmallLoader';

/** Shows a comment in the reader's language, or as it was written. */
export function CommentTranslation({ comment, thread }: CommentProps) {
  const translate = useTranslate();
  // If the comment has both links, `translate` wins because it comes first.
  const action = (['translate', 'retranslate'] as const).find((name) => linkStore.hasAction(comment, name));
  // An answer that isn't a comment changes nothing. The known parent is spread before the answer,
  // so it survives where the answer leaves it out. The owner of the list is told last, and only if
  // it gave a function for this action.
  const [isRunning, change] = useAction(async () => {
    if (!action) return;
    const answer = await linkStore.performActionPromise<Comment>(comment, action);
    if (answer?.entityType !== 'comment') return;
    const { parent, parentType } = comment;
    thread.replace({ parent, parentType, ...answer });
    const { showActions, parentID = '' } = thread.ownedList.options;
    const tellOwner = showActions?.[action];
    if (typeof tellOwner === 'function') tellOwner(parentID);
  });
  if (!action) return null;
  return (
    <button type="button" className={`action-${action}`} aria-disabled={isRunning} onClick={change}>
      <Icon name="world" /> {translate(`rendering.comments.actions.${action}`)}
      {isRunning && <SmallLoader />}
    </button>
  );
}
