/*
 * Puts the shared CommentForm under a post or under a comment, and sends what was written through
 * createComment with the matching kind of parent. Both components draw nothing until their parent
 * is loaded and the reader may write there.
 */
import { useContext, useEffect, useRef } from 'react';
import { authMgr } from '../../../core/session/authMgr';
import { selectComment } from '../../../core/store/commentSlice';
import { useAppStore } from '../../../core/store/useAppStore';
import { usePostQuery } from '../../queries/usePostQuery';
import { CommentForm } from '../CommentForm';
import { CommentModel } from '../CommentModel';
import { useAccessorLink } from './CommentItem';
import { CommentListOptionsContext } from './CommentListOptionsContext';
import { createComment } from './storeComments';

interface ComposerProps {
  parentId: string;
}

/** Writes a comment on a post, where the reader may. */
export function PostCommentForm({ parentId }: ComposerProps) {
  const { data: post } = usePostQuery(parentId);
  const accessorLink = useAccessorLink(parentId);
  const options = useContext(CommentListOptionsContext);
  const field = useRef<HTMLTextAreaElement>(null);
  const mayWrite = authMgr.hasRight('CREATE', post?.comments?.rights ?? []);
  useEffect(() => {
    // The field exists only once mayWrite is true, so the effect has to run again when the post
    // has come and the form is drawn.
    if (!mayWrite || options.focusTarget !== 'create') return;
    field.current?.form?.scrollIntoView({ block: 'nearest' });
    // The line before has brought the whole form into view; without preventScroll the browser
    // could scroll once more for the field alone.
    field.current?.focus({ preventScroll: true });
  }, [mayWrite, options]);
  if (!mayWrite) return null;
  return (
    <CommentForm
      parentID={parentId}
      defaultHeight={60}
      accessorLink={accessorLink}
      fieldRef={field}
      send={(written) => createComment('post', parentId, written)}
    />
  );
}

/** Answers a comment, where the reader may. */
export function ReplyCommentForm({ parentId }: ComposerProps) {
  const answered = useAppStore((state) => selectComment(state, parentId));
  // Hooks have to run in each render, so this one comes before the return and gets undefined while
  // the answered comment isn't in the store.
  const accessorLink = useAccessorLink(answered?.rootID);
  if (!answered || !new CommentModel(answered).allowsReplies) return null;
  return (
    <CommentForm
      isReply
      parentID={parentId}
      defaultHeight={80}
      accessorLink={accessorLink}
      send={(written) => createComment('comment', parentId, written)}
    />
  );
}
