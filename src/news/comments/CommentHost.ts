import type { Comment } from '../../core/records/comment';
import type { CommentModel } from './CommentModel';

/** What people can do with a comment. */
export type CommentAction =
  'translate' | 'retranslate' | 'like' | 'reply' | 'edit' | 'unpublish' | 'publish' | 'delete';

/** What a comment asks of the list that it stands in. */
export interface CommentHost {
  /** The names of authors lead to their profiles. */
  readonly linkProfiles: boolean;
  /** The menu of a comment stays below the question before a deletion. */
  readonly keepsMenu: boolean;
  /** Whether the list lets its readers do what the server allows. */
  offers(action: CommentAction, comment: CommentModel): boolean;
  /** Where the people stand who like the comment. */
  getLikesLink(comment: CommentModel): string;
  /** The comment as it is now, unless it is gone. */
  get(id: string): Comment | undefined;
  /** Shows another state of a comment, which came of that action, unless it is gone. */
  replace(comment: Comment, action?: CommentAction): void;
  /** Takes over that a comment was deleted. */
  remove(comment: Comment): void;
  /** Opens the form that changes a comment. */
  edit(comment: Comment): void;
  /** Brings the reader to the field for an answer. */
  reply(comment: Comment): void;
}

/** What the parts of a comment are given. */
export interface CommentProps {
  comment: CommentModel;
  host: CommentHost;
}
