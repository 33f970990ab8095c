import { flushSync } from 'react-dom';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { formatDate } from '../../toolkit/dates/formatDate';
import { CommentLikes } from './CommentLikes';
import { CommentParent } from './CommentParent';
import type { CommentProps } from './CommentProps';
import { CommentTranslation } from './CommentTranslation';

/** Below a comment: translation, likes, the way to answer, the date and what the comment answers. */
export function CommentFooter({ comment, thread }: CommentProps) {
  const translate = useTranslate();
  const { showActions, showParentPost, isReplyThread } = thread.options;
  const { created, comments } = comment;
  const mayReply = showActions?.reply && !isReplyThread && authMgr.hasRight('CREATE', comments?.rights ?? []);
  const reply = () => {
    // Phones open their keyboard only for a focus that comes with the touch.
    const replies = flushSync(() => thread.openReplies(comment));
    replies.composeField?.focus();
  };
  return (
    <small className="comment-footer">
      {showActions?.translate && <CommentTranslation comment={comment} thread={thread} />}
      {showActions?.like && <CommentLikes comment={comment} thread={thread} />}
      {mayReply && (
        <button type="button" className="action-reply" onClick={reply}>
          {translate('rendering.comments.actions.replying')}
        </button>
      )}
      {created && (
        <time className="published" dateTime={created}>
          {formatDate(created, { relative: true, shortMonth: vel.mobile })}
        </time>
      )}
      {showParentPost && <CommentParent comment={comment} />}
    </small>
  );
}
