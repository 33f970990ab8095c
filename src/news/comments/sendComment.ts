/*
 * Sends new and edited comments to the server and enters the result in a `CommentThread`. The
 * thread is touched only after the answer, so a failed call rejects and leaves it unchanged.
 */
import { api } from '../../core/api/api';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import type { CommentThread } from './CommentThread';

export interface WrittenComment {
  text: string;
  image: MediaImage | null;
}

/** Sends a new comment or reply and shows it. */
export async function createComment(
  thread: CommentThread,
  { text, image }: WrittenComment,
): Promise<Comment> {
  const { parentID = '', isReplyThread } = thread.options;
  const create = isReplyThread ? api.createCommentReply : api.createComment;
  const comment = await create(parentID, image ? { text, image } : { text });
  thread.addWritten(comment);
  // The option can hold something other than a function, hence the check. For a reply the owner
  // gets no comment.
  const { showComposeForm: tellOwner, parentID: postID = '' } = thread.ownedList.options;
  if (typeof tellOwner === 'function') tellOwner(postID, isReplyThread ? undefined : comment);
  return comment;
}

/** Saves a comment that was edited and shows it in its place. */
export async function updateComment(
  thread: CommentThread,
  edited: Comment,
  written: WrittenComment,
): Promise<void> {
  const answer = await api.updateComment(edited.id, written);
  const { parent, parentType } = edited;
  // The answer is spread last and wins; the old parent fills in only what it leaves out.
  thread.replace({ parent, parentType, ...answer });
  // Another comment may be in editing by now, and its form has to stay open.
  if (thread.state.get().editedID === edited.id) thread.change({ editedID: undefined });
}
