import { flushSync } from 'react-dom';
import type { Comment } from '../../../core/records/comment';
import { defaultOnError } from '../../../toolkit/ui/failures';
import { beginToWrite } from '../beginToWrite';
import type { CommentAction, CommentHost } from '../CommentHost';
import { CommentModel } from '../CommentModel';
import { showLostChange, storeChange, storeComment } from '../storeComment';
import type { WrittenComment } from '../unsentComments';
import type { CommentListOptions } from './CommentsRendererOptions';
import type { CommentThread } from './CommentThread';

/** What is done to the comments of a classic list; the owner of the list hears of it. */
export class ThreadHost implements CommentHost {
  readonly keepsMenu = false;
  /** Replies are comments on the post, too, so the owner of the whole list hears of them. */
  private readonly owner: CommentListOptions;

  constructor(
    private readonly thread: CommentThread,
    /** The comments answer one that is hidden. */
    private readonly isBelowHidden: boolean,
  ) {
    this.owner = (thread.outer ?? thread).options;
  }

  get linkProfiles(): boolean {
    return Boolean(this.thread.options.showAuthorLinks);
  }

  getLikesLink({ id }: CommentModel): string {
    return `${this.thread.options.pageLink ?? ''}/comments/${encodeURIComponent(id)}/likes`;
  }

  offers(action: CommentAction, comment: CommentModel): boolean {
    const { options } = this.thread;
    if (!options.showActions?.[action]) return false;
    if (action === 'reply') return !options.isReplyThread;
    if (action === 'edit') return comment.isPublished && !this.isBelowHidden;
    return !this.isBelowHidden || (action !== 'publish' && action !== 'unpublish');
  }

  get(id: string): Comment | undefined {
    return this.thread.get(id);
  }

  replace(comment: Comment, action?: CommentAction): void {
    this.thread.replace(comment);
    if (action === 'publish') this.thread.count(1);
    if (action === 'unpublish') this.thread.count(-1);
    const { showActions, parentID = '' } = this.owner;
    const tellOwner = action && action !== 'delete' && showActions?.[action];
    if (typeof tellOwner === 'function') tellOwner(parentID);
  }

  remove(comment: Comment): void {
    const { deletedIDs, replies } = this.thread.state.get();
    this.thread.change({ deletedIDs: new Set(deletedIDs).add(comment.id) });
    this.thread.count(-1);
    const { showActions, parentID = '' } = this.owner;
    if (typeof showActions?.delete !== 'function') return;
    const stateBeforeDelete = new CommentModel(comment).isPublished ? 'published' : 'unpublished';
    showActions.delete(parentID, { stateBeforeDelete });
    // The replies are gone with it, and each that readers could see was counted on the post, too.
    for (let gone = replies.get(comment.id)?.countVisible() ?? 0; gone > 0; gone--) {
      showActions.delete(parentID, { stateBeforeDelete: 'published' });
    }
  }

  edit({ id }: Comment): void {
    this.thread.change({ editedID: id });
  }

  /** Closes the form that changes a comment, unless another one is changed by now. */
  endEdit(id: string): void {
    if (this.thread.state.get().editedID === id) this.thread.change({ editedID: undefined });
  }

  cancelEdit(comment: Comment): void {
    this.endEdit(comment.id);
    showLostChange(comment, (stored) => this.replace(stored)).catch(defaultOnError);
  }

  reply(comment: Comment): void {
    const replies = flushSync(() => this.thread.openReplies(comment));
    beginToWrite(replies.composeField);
  }

  /** Stores a new comment and shows it. */
  readonly create = async (written: WrittenComment): Promise<Comment> => {
    const { parentID = '', isReplyThread } = this.thread.options;
    const { comments } = this.thread.state.get();
    const comment = await storeComment(isReplyThread ? 'comment' : 'post', parentID, written, comments);
    // One that was stored by an earlier try may have been loaded since.
    if (this.thread.get(comment.id)) return comment;
    this.thread.addWritten(comment);
    const { showComposeForm: tellOwner, parentID: postID = '' } = this.owner;
    if (typeof tellOwner === 'function') tellOwner(postID, isReplyThread ? undefined : comment);
    return comment;
  };

  /** Stores what was made of a comment, and shows it. */
  async update(id: string, written: WrittenComment): Promise<Comment> {
    const comment = await storeChange(id, written);
    this.thread.replace(comment);
    this.endEdit(id);
    return comment;
  }
}
