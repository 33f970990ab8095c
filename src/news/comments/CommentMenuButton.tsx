/*
 * Renders the button that opens a comment's menu, leaving the menu itself to openCommentMenu.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { useAction } from '../../toolkit/ui/useAction';
import type { CommentProps } from './CommentProps';
import { openCommentMenu } from './openCommentMenu';

/** Opens the list of what the reader may do with a comment. */
export function CommentMenuButton({ comment, thread }: CommentProps) {
  const label = useTranslate()('rendering.comments.actions');
  // The running state from useAction is dropped, as the button looks the same while the menu is
  // being opened.
  const [, open] = useAction(() => openCommentMenu(thread, comment));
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
