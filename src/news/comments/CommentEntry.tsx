import { useTranslate } from '../../core/slots/i18nSlot';
import { useObservableValue } from '../../core/slots/ObservableValue';
import { Icon } from '../../toolkit/icons/Icon';
import { getDisplayAuthor } from '../post/getDisplayAuthor';
import { CommentAuthorLink } from './CommentAuthorLink';
import { CommentAuthorPicture } from './CommentAuthorPicture';
import { CommentContent } from './CommentContent';
import { CommentFooter } from './CommentFooter';
import { CommentForm } from './CommentForm';
import { CommentMenuButton } from './CommentMenuButton';
import type { CommentProps } from './CommentProps';
import { getMenuActions } from './getMenuActions';
import { isHidden } from './isHidden';

/** One comment with its author, its text and what can be done with it. */
export function CommentEntry({ comment, thread }: CommentProps) {
  const translate = useTranslate();
  const [{ editedID, deletedIDs, replies }] = useObservableValue(thread.state);
  const { id, author } = comment;
  const authorName = getDisplayAuthor(comment);
  const isDeleted = deletedIDs.has(id);
  const status = isDeleted ? 'deleted' : isHidden(comment) ? 'unpublished' : 'active';
  const label = translate(`rendering.comments.status.${status}`, authorName);
  const attributes = { 'aria-label': label, 'data-comment-id': id, 'data-author': authorName, tabIndex: -1 };
  if (isDeleted) {
    return (
      <article className="comment deleted" {...attributes}>
        {label}
      </article>
    );
  }

  const isEdited = editedID === id;
  const actions = getMenuActions(thread, comment);
  const classes = [
    'comment',
    ...(status === 'unpublished' ? [status] : []),
    ...(isEdited ? ['editing'] : []),
    ...(replies.has(id) ? ['has-replies'] : []),
    ...actions.map((action) => `can-${action}`),
  ];
  return (
    <article className={classes.join(' ')} {...attributes}>
      <CommentAuthorPicture comment={comment} thread={thread} />
      <div className="comment-inner">
        <div className="comment-bubble">
          <h4 className="author bold" data-author-id={author?.id}>
            <CommentAuthorLink author={author} isLinked={thread.options.showAuthorLinks}>
              {authorName}
            </CommentAuthorLink>
          </h4>
          {status === 'unpublished' && (
            <span className="comment-status">
              <Icon name="notVisible" /> {translate('rendering.comments.status.hidden')}
            </span>
          )}
          {isEdited ? (
            <CommentForm thread={thread} comment={comment} />
          ) : (
            <CommentContent comment={comment} />
          )}
          {actions.length > 0 && !isEdited && <CommentMenuButton comment={comment} thread={thread} />}
        </div>
        {!isEdited && <CommentFooter comment={comment} thread={thread} />}
      </div>
    </article>
  );
}
