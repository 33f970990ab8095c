import type { Comment } from '../../../core/records/comment';
import type { PagedList } from '../../../core/records/paging';
import type { User } from '../../../core/records/user';
import { ObservableValue } from '../../../core/slots/ObservableValue';
import { CommentModel } from '../CommentModel';
import { isAnswerBegun } from '../unsentComments';
import type { CommentActions, CommentListOptions } from './CommentsRendererOptions';

/** What is known of a list of comments; every change makes another record. */
interface CommentThreadState {
  /** In the order in which they are read. */
  comments: readonly Comment[];
  /** How many comments the whole list has; null until the first page. */
  total: number | null;
  /** Where the next page starts. */
  offset: number;
  isLoading: boolean;
  /** Whether the server has said that there are no comments. */
  isEmpty: boolean;
  /** Whether the button for the next page shows. */
  offersMore: boolean;
  /** The one comment that is being edited. */
  editedID?: string;
  /** Comments that were deleted here; they keep their place. */
  deletedIDs: ReadonlySet<string>;
  /** The open lists of replies by the comment that they answer. */
  replies: ReadonlyMap<string, CommentThread>;
}

const emptyThread: CommentThreadState = {
  comments: [],
  total: null,
  offset: 0,
  isLoading: false,
  isEmpty: false,
  offersMore: false,
  deletedIDs: new Set(),
  replies: new Map(),
};

const usualActions: CommentActions = {
  translate: true,
  like: true,
  edit: true,
  unpublish: true,
  publish: true,
  delete: true,
};

/** One list of comments as far as it is loaded: those of a post, those of a user, or the replies to a comment. */
export class CommentThread {
  readonly state = new ObservableValue<CommentThreadState>(emptyThread);
  /** The field for a new comment, while it is on the page. */
  composeField: HTMLTextAreaElement | null = null;
  /** Comments written here, which `offset` counts already. */
  private readonly writtenIDs = new Set<string>();
  /** The end of what is being loaded. */
  private lastTurn: Promise<unknown> = Promise.resolve();

  readonly options: CommentListOptions;

  constructor(
    options: CommentListOptions,
    /** The list that holds the answered comment. */
    readonly outer?: CommentThread,
  ) {
    this.options = { ...options, showActions: options.showActions ?? usualActions };
  }

  get isAscending(): boolean {
    return this.options.sort === 'ASC';
  }

  /** The comment of that id, unless it was deleted. */
  get(id?: string): Comment | undefined {
    const { comments, deletedIDs } = this.state.get();
    return comments.find((comment) => comment.id === id && !deletedIDs.has(comment.id));
  }

  change(changes: Partial<CommentThreadState>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }

  hasMore(): boolean {
    const { total, offset } = this.state.get();
    return total !== null && total > offset;
  }

  /** How many comments readers can see, those that aren't loaded included. Editors' lists hold hidden ones, too. */
  countVisible(): number {
    const { comments, deletedIDs, total, offset } = this.state.get();
    const isVisible = (comment: Comment) =>
      !deletedIDs.has(comment.id) && new CommentModel(comment).isPublished;
    return comments.filter(isVisible).length + Math.max(0, (total ?? 0) - offset);
  }

  /** Takes over what the comments of that person say of them, answers too. */
  updateAuthor(user: User): void {
    const { comments, replies } = this.state.get();
    // Who has removed their picture has no `avatar` any more.
    const update = (comment: Comment) =>
      comment.author?.id === user.id
        ? { ...comment, author: { ...comment.author, avatar: undefined, ...user } }
        : comment;
    this.change({ comments: comments.map(update) });
    for (const thread of replies.values()) thread.updateAuthor(user);
  }

  /** Loads more once all is there that was asked for before: two who ask at the same time would get the same page. */
  inTurn<Result>(load: () => Promise<Result>): Promise<Result> {
    const turn = this.lastTurn.then(load);
    this.lastTurn = turn.catch(() => {});
    return turn;
  }

  /** Adds a page, which the server sends with the newest comment first. One that doesn't count them all is the last. */
  addPage(page?: Partial<PagedList<Comment>> | null): void {
    const { data = [], total = this.state.get().offset + data.length } = page ?? {};
    if (!total || data.length === 0) {
      this.change({ isEmpty: this.state.get().comments.length === 0 });
      return;
    }
    const counted = data.filter((comment) => !this.writtenIDs.has(comment?.id)).length;
    this.add(data);
    this.change({ total, offset: this.state.get().offset + counted });
    this.change({ offersMore: Boolean(this.options.showLoadMoreButton) && this.hasMore() });
  }

  /**
   * Adds comments that aren't shown yet; the first may have its own end of the list, the others follow the order. Where
   * others have written meanwhile, a page begins with comments that are newer than some of the shown ones.
   */
  add(records: readonly Comment[], isFirstAtTop = this.isAscending): void {
    const comments = [...this.state.get().comments];
    const shown = new Set(comments.map(({ id }) => id));
    const known = new Set(shown);
    const added = records.filter((comment) => comment?.id && !known.has(comment.id) && known.add(comment.id));
    for (const comment of added) {
      const older = records.slice(records.indexOf(comment)).find((record) => shown.has(record?.id));
      const isAtTop = comment === records[0] ? isFirstAtTop : this.isAscending;
      const end = isAtTop ? 0 : comments.length;
      const place = older ? comments.findIndex(({ id }) => id === older.id) + Number(this.isAscending) : end;
      comments.splice(place, 0, comment);
    }
    this.change({ comments, isEmpty: false });
    added.forEach(this.showReplies);
  }

  /** Adds a comment that the reader has just written. */
  addWritten(comment: Comment): void {
    this.writtenIDs.add(comment.id);
    this.add([comment], !this.isAscending);
    this.count(1);
  }

  /** Shows another state of a comment in its place; answers of the server don't repeat what it belongs to. */
  replace(comment: Comment): void {
    const known = this.get(comment.id);
    if (!known) return;
    const { parent, parentType } = known;
    const changed = { parent, parentType, ...comment };
    this.change({ comments: this.state.get().comments.map((shown) => (shown === known ? changed : shown)) });
    this.showReplies(changed);
  }

  /** Takes over how many comments the list has gained or lost. How many it has is unknown before the first page. */
  count(difference: number): void {
    const { total, offset } = this.state.get();
    this.change({ total: total === null ? null : total + difference, offset: offset + difference });
  }

  /** The list of replies to a comment, opened if it wasn't. */
  openReplies(comment: Comment): CommentThread {
    const { replies } = this.state.get();
    const open = replies.get(comment.id);
    if (open) return open;
    const { pageLink, accessorLink } = this.options;
    const thread = new CommentThread(
      {
        isReplyThread: true,
        showAuthorLinks: true,
        showLoadMoreButton: true,
        showComposeForm: true,
        sort: 'ASC',
        parentID: comment.id,
        pageLink,
        accessorLink,
        rights: comment.comments?.rights,
      },
      this,
    );
    thread.addPage(comment.comments);
    this.change({ replies: new Map(replies).set(comment.id, thread) });
    return thread;
  }

  private readonly showReplies = (comment: Comment): void => {
    const hasReplies = comment.comments?.total && comment.comments.data?.length;
    const isAnswered = this.options.showActions?.reply && isAnswerBegun(comment.id);
    if (hasReplies || isAnswered) this.openReplies(comment);
  };
}
