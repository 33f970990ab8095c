/*
 * Renders one comment as an article: the author, a bubble with text and picture, a menu button and
 * a footer. The record is wrapped in a CommentModel, and that model travels with the host to the
 * parts, which ask both what the reader may do. When a form is passed, it takes the place of the
 * content, and the menu button and footer stay away until it is gone.
 */
import { type ReactNode, useMemo } from 'react';
import { sanitize } from '../../core/dom/sanitize';
import type { Comment } from '../../core/records/comment';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { CommentAuthorLink, CommentAuthorPicture } from './CommentAuthor';
import { CommentFooter } from './CommentFooter';
import type { CommentHost } from './CommentHost';
import { CommentImage } from './CommentImage';
import { CommentMenuButton, getMenuActions } from './CommentMenu';
import { CommentModel } from './CommentModel';
import './commentEntry.css';

interface CommentEntryProps {
  comment: Comment;
  host: CommentHost;
  /** Stands in place of the text while that is being changed. */
  form?: ReactNode;
  /** Says what the comment answers. */
  parentNote?: ReactNode;
}

/** One comment with its author, its text and what can be done with it. */
export function CommentEntry({ comment: record, host, form, parentNote }: CommentEntryProps) {
  const translate = useTranslate();
  // The model lasts as long as the record object stays the same. An update must therefore arrive
  // as a new object; a record changed in place keeps its old model.
  const comment = useMemo(() => new CommentModel(record), [record]);
  const { id, author, authorName, isPublished, allowsReplies, replyRights } = comment;
  // The menu builds its items with the same function, so an empty result here means there is
  // nothing to open and the button is left out. With edit and delete allowed, the article also
  // gets the classes can-edit and can-delete.
  const actions = getMenuActions(host, comment);
  const classes = [
    'comment',
    !isPublished && 'unpublished',
    form && 'editing',
    comment.hasSubComments && 'has-replies',
    ...actions.map((action) => `can-${action}`),
  ];
  return (
    <article
      className={classes.filter(Boolean).join(' ')}
      aria-label={translate(
        `rendering.comments.status.${isPublished ? 'active' : 'unpublished'}`,
        authorName,
      )}
      data-comment-id={id}
      data-author={authorName}
      data-reply-rights={allowsReplies ? replyRights?.join() : undefined}
      tabIndex={-1}
    >
      <CommentAuthorPicture comment={comment} host={host} />
      <div className="comment-inner">
        <div className="comment-bubble">
          <h4 className="author bold" data-author-id={author?.id}>
            <CommentAuthorLink author={author} isLinked={host.linkProfiles}>
              {authorName}
            </CommentAuthorLink>
          </h4>
          {!isPublished && (
            <span className="comment-status">
              <Icon name="notVisible" /> {translate('rendering.comments.status.hidden')}
            </span>
          )}
          {form || <CommentContent comment={comment} />}
          {actions.length > 0 && !form && <CommentMenuButton comment={comment} host={host} />}
        </div>
        {!form && <CommentFooter comment={comment} host={host} parentNote={parentNote} />}
      </div>
    </article>
  );
}

/** What a comment says and shows. */
function CommentContent({ comment }: { comment: CommentModel }) {
  // Worked out once per model and used twice: as the paragraph's markup and, flattened by
  // sanitize, as the picture's caption. The caption is passed as a function, so the flattening
  // waits until the picture is opened.
  const markup = useMemo(() => comment.content, [comment]);
  return (
    <>
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned markup. */}
      <p className="comment-content" dangerouslySetInnerHTML={{ __html: markup }} />
      {comment.image && <CommentImage image={comment.image} getCaption={() => sanitize(markup, 'flat')} />}
    </>
  );
}
