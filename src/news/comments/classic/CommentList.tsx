/*
 * Draws a thread from its observable state: the comments in their order, a placeholder for each
 * deleted one, the button for more, and the form for a new comment. A comment with an open list of
 * replies draws another list below itself, with that thread's own state and host. What the forms
 * send goes through the host, while the button loads into the thread directly.
 */
import { memo, useMemo } from 'react';
import { linkStore } from '../../../core/links/LinkStore';
import type { Comment } from '../../../core/records/comment';
import { authMgr } from '../../../core/session/authMgr';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { useObservableValue } from '../../../core/slots/ObservableValue';
import { Loader } from '../../../toolkit/loader/Loader';
import { getDisplayAuthor } from '../../post/getDisplayAuthor';
import { CommentEntry } from '../CommentEntry';
import { CommentForm } from '../CommentForm';
import { CommentModel } from '../CommentModel';
import { LoadMoreButton } from '../LoadMoreButton';
import { ParentNote } from '../ParentNote';
import type { CommentThread } from './CommentThread';
import { loadMore } from './loadComments';
import { ThreadHost } from './ThreadHost';

interface CommentListProps {
  thread: CommentThread;
  /** The comments answer one that is hidden. */
  isBelowHidden?: boolean;
}

/** The comments of a list with their replies, the way to more of them, and the form for a new one. */
export function CommentList({ thread, isBelowHidden = false }: CommentListProps) {
  const { options, isAscending } = thread;
  // Each change of the thread sets a new record, and this subscription draws the list again with
  // it.
  const [state] = useObservableValue(thread.state);
  // The host must stay the same between drawings, since it is handed to the memoized comments. A
  // new one each time would draw them all again.
  const host = useMemo(() => new ThreadHost(thread, isBelowHidden), [thread, isBelowHidden]);
  const mayWrite = options.showComposeForm && authMgr.hasRight('CREATE', options.rights ?? []);
  // The option decides whether there is a button, `offersMore` whether it can be seen. It stays
  // mounted after the last page, so it can still move the focus to the comments that came.
  const moreButton = options.showLoadMoreButton && (
    <LoadMoreButton
      listID={options.parentID ?? ''}
      isReplies={options.isReplyThread}
      isAscending={isAscending}
      isOffered={state.offersMore}
      count={state.comments.length}
      onPress={(button) => void loadMore(thread, button)}
    />
  );
  const spinner = state.isLoading && <Loader asRelative className="comments-loader" />;

  // A deleted comment is still among `state.comments`; its ID in `deletedIDs` is what turns it
  // into the placeholder. This is checked first, so its replies and its form go with it.
  const showComment = (comment: Comment) => {
    const { id } = comment;
    if (state.deletedIDs.has(id)) return <DeletedComment key={id} comment={comment} />;
    const isEdited = state.editedID === id;
    return (
      <ListedComment
        key={id}
        comment={comment}
        replies={state.replies.get(id)}
        isEdited={isEdited}
        {...{ thread, host }}
      />
    );
  };
  // An ascending list ends with the newest comment, so older ones arrive at its top, and the
  // button and the spinner stand there. Otherwise both stand at the bottom. The form comes last
  // either way.
  return (
    <>
      {options.showHeadline && <h2>{options.showHeadline}</h2>}
      {isAscending && moreButton}
      <div className="comments-list">
        {isAscending && spinner}
        {options.showBlankSlate && state.isEmpty && <p className="blank-slate">{options.showBlankSlate}</p>}
        {state.comments.map(showComment)}
        {!isAscending && spinner}
      </div>
      {!isAscending && moreButton}
      {mayWrite && (
        <CommentForm
          parentID={options.parentID ?? ''}
          isReply={options.isReplyThread}
          defaultHeight={getFormHeight(thread)}
          accessorLink={options.accessorLink}
          send={host.create}
          fieldRef={(field) => {
            thread.composeField = field;
          }}
        />
      )}
    </>
  );
}

const getFormHeight = ({ options }: CommentThread) => (options.isReplyThread ? 60 : 80);

interface ListedCommentProps {
  comment: Comment;
  thread: CommentThread;
  host: ThreadHost;
  /** The list of answers, if there is one. */
  replies?: CommentThread;
  /**
   * A flag instead of the edited ID: when editing moves from one comment to another, this property
   * changes for those two alone and the rest needn't be drawn again.
   */
  isEdited: boolean;
}

/** A comment with its answers. It is drawn again when one of its properties has changed, not whenever the list has. */
const ListedComment = memo(function ListedComment(props: ListedCommentProps) {
  const { comment, thread, host, replies, isEdited } = props;
  const { id, parent } = comment;
  const { accessorLink, showParentPost } = thread.options;
  // The link of the comment's own parent goes first, because the comments of one list can belong
  // to different posts. The list's link serves where the parent has none.
  const form = isEdited && (
    <CommentForm
      parentID={id}
      edited={comment}
      defaultHeight={getFormHeight(thread)}
      accessorLink={linkStore.getAction(parent, 'accessors') ?? accessorLink}
      send={(written) => host.update(id, written)}
      onCancel={() => host.cancelEdit(comment)}
    />
  );
  // `isBelowHidden` looks at this comment alone, not at those further up. When it changes, the
  // inner list makes itself a new host.
  return (
    <>
      <CommentEntry
        comment={comment}
        host={host}
        form={form}
        parentNote={showParentPost && parent && <ParentNote comment={comment} />}
      />
      {replies && (
        <div className="comment-replies">
          <section className="comments-section sort-asc">
            <CommentList thread={replies} isBelowHidden={!new CommentModel(comment).isPublished} />
          </section>
        </div>
      )}
    </>
  );
});

/** Keeps the place of a comment that was deleted here. */
function DeletedComment({ comment }: { comment: Comment }) {
  const translate = useTranslate();
  const label = translate('rendering.comments.status.deleted', getDisplayAuthor(comment));
  // The negative `tabIndex` lets scripts focus the placeholder, while the Tab key passes it by.
  return (
    <article className="comment deleted" aria-label={label} data-comment-id={comment.id} tabIndex={-1}>
      {label}
    </article>
  );
}
