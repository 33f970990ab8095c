/*
 * Draws one comment by its id from the shared store, so a change there is drawn again without help
 * from the list. CommentEntry does the drawing and gets from here the host for its actions, the
 * form while the comment is being edited, and a note on what it answers. That note may need the
 * post and the answered comment, which are loaded one after the other.
 */
import { memo, useContext, useEffect, useMemo } from 'react';
import { linkStore } from '../../../core/links/LinkStore';
import type { Comment } from '../../../core/records/comment';
import type { Post } from '../../../core/records/post';
import { isCommentInEdit, selectComment } from '../../../core/store/commentSlice';
import { useAppStore } from '../../../core/store/useAppStore';
import { PerformanceTracker } from '../../../core/tracking/PerformanceTracker';
import { useCommentQuery } from '../../queries/useCommentQuery';
import { usePostQuery } from '../../queries/usePostQuery';
import { CommentEntry } from '../CommentEntry';
import { CommentForm } from '../CommentForm';
import { ParentNote } from '../ParentNote';
import { goToComment } from '../revealComment';
import { CommentListOptionsContext } from './CommentListOptionsContext';
import { cancelEdit, StoreHost, updateComment } from './storeComments';

interface CommentItemProps {
  commentId: string;
  /** The list around the comment shows no answers, so there can't be new ones either. */
  hideChildComments?: boolean;
}

/** A comment as the shared store has it; the list around it shows the answers, and doesn't draw it again. */
export const CommentItem = memo(function CommentItem({ commentId, hideChildComments }: CommentItemProps) {
  const comment = useAppStore((state) => selectComment(state, commentId));
  const isEdited = useAppStore((state) => isCommentInEdit(state, commentId));
  const options = useContext(CommentListOptionsContext);
  const { linkProfiles, showPostLinks } = options;
  // Kept between renders, so that CommentEntry gets the same host until one of these two settings
  // changes.
  const host = useMemo(
    () => new StoreHost(linkProfiles, !hideChildComments),
    [linkProfiles, hideChildComments],
  );
  const isThere = comment !== null;
  useEffect(() => {
    // The id can be known before the comment is. Depending on isThere instead of the comment makes
    // the jump wait for it, and keeps later changes to its text from moving the reader again.
    if (isThere && options.focusTarget === commentId) goToComment(commentId);
  }, [isThere, options, commentId]);

  // Begins in the render itself and ends in the effect below, which has no dependencies and so
  // runs after each render. Without a comment the mark is false and nothing is measured.
  const mark = isThere && PerformanceTracker.start('render-comment');
  useEffect(() => {
    if (mark) PerformanceTracker.finishPaint(mark, { withImage: Boolean(comment?.image) });
  });
  // Has to stay below the hooks, which React needs in the same order each time.
  if (!comment) return null;
  return (
    <CommentEntry
      comment={comment}
      host={host}
      form={isEdited && <EditForm comment={comment} />}
      parentNote={showPostLinks && <LoadedParentNote comment={comment} />}
    />
  );
});

/** Finds people who may read a post, once the post is there. */
export function useAccessorLink(postID?: string) {
  const { data: post } = usePostQuery(postID);
  // Worked out anew when the post arrives or changes; until then getAction is asked with
  // undefined.
  return useMemo(() => linkStore.getAction(post, 'accessors'), [post]);
}

function EditForm({ comment }: { comment: Comment }) {
  const { id, rootID } = comment;
  return (
    <CommentForm
      parentID={id}
      edited={comment}
      defaultHeight={80}
      accessorLink={useAccessorLink(rootID)}
      send={(written) => updateComment(id, written)}
      onCancel={() => cancelEdit(comment)}
    />
  );
}

/** What a comment answers. Lists of somebody's comments bring it with them. */
function LoadedParentNote({ comment }: { comment: Comment }) {
  // A comment that brings its parent doesn't need the post, so no id is given. The hook itself
  // can't be skipped.
  const { data: post } = usePostQuery(comment.parent ? undefined : comment.rootID);
  if (comment.parent) return <ParentNote comment={comment} />;
  if (!post) return null;
  // The answered comment needs a query of its own, and a hook can't stand behind a condition, so a
  // component of its own makes it.
  if (comment.parentType === 'comment' && comment.parentID)
    return <LoadedReplyNote comment={comment} parentID={comment.parentID} post={post} />;
  return <ParentNote comment={{ ...comment, parent: post }} />;
}

function LoadedReplyNote({ comment, parentID, post }: { comment: Comment; parentID: string; post: Post }) {
  const { data: answered } = useCommentQuery(parentID);
  // Until the answered comment is there, the note names the post instead. Afterwards the parents
  // form a chain: this comment, the answered one, the post.
  const parent = answered ? { ...answered, parent: post } : post;
  return <ParentNote comment={{ ...comment, parent, parentType: answered ? 'comment' : 'post' }} />;
}
