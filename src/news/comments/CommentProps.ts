import type { Comment } from '../../core/records/comment';
import type { CommentThread } from './CommentThread';

/** What the parts of a comment are given. */
export interface CommentProps {
  comment: Comment;
  /** The list that shows the comment. */
  thread: CommentThread;
}
