import type { Comment } from '../records/comment';
import { type RecordMap, stored, withoutRecord, withRecords } from './stored';

export const CommentActionType = {
  CACHE: 'COMMENT_CACHE',
  CACHE_BULK: 'COMMENT_CACHE_BULK',
  FLUSH: 'COMMENT_FLUSH',
  REMOVE: 'COMMENT_REMOVE',
  SET_EDITABLE: 'COMMENT_SET_EDITABLE',
  SET_REPLIABLE: 'COMMENT_SET_REPLYABLE',
} as const;

/** Keeps a comment that its reader has written or changed, in place of an earlier copy. */
export const commentCache = (item: Comment) => ({ type: CommentActionType.CACHE, item });

/** Keeps many comments at once. Of those from an answer, `askedAt` says when that was asked for. */
export const commentCacheBulk = (items: readonly Comment[], askedAt?: number) => ({
  type: CommentActionType.CACHE_BULK,
  items,
  askedAt,
});

/** Forgets the comment of that id. */
export const commentRemove = (commentId: string) => ({ type: CommentActionType.REMOVE, commentId });

/** Opens the form that edits a comment, or closes it. */
export const commentSetEditable = (commentId: string, editable: boolean) => ({
  type: CommentActionType.SET_EDITABLE,
  commentId,
  editable,
});

/** Opens the form that replies to a comment, or closes it. */
export const commentSetRepliable = (commentId: string, editable: boolean) => ({
  type: CommentActionType.SET_REPLIABLE,
  commentId,
  editable,
});

export type CommentAction =
  | ReturnType<
      | typeof commentCache
      | typeof commentCacheBulk
      | typeof commentRemove
      | typeof commentSetEditable
      | typeof commentSetRepliable
    >
  | { type: typeof CommentActionType.FLUSH };

export interface CommentSlice {
  items: RecordMap<Comment>;
  /** When the reader last changed or removed a comment, by its id. */
  changeTimes: { [id: string]: number };
  /** The one comment whose edit form is open; "" for none. */
  editCommentId?: string;
  /** The one comment whose reply form is open; "" for none. */
  replyCommentId?: string;
}

/** The comment whose form is open afterwards; closing one comment's form leaves that of another open. */
function openForm(
  open: string | undefined,
  { commentId, editable }: { commentId: string; editable: boolean },
) {
  if (editable) return commentId;
  return open === commentId ? '' : open;
}

/** The same text in the reader's language, if that is being read and its author hasn't changed it since. */
function keepTranslation(comment: Comment, known?: Comment): Comment {
  const retranslate = known?.links?.retranslate;
  if (!retranslate || !comment.links?.translate || comment.updated !== known.updated) return comment;
  const { translate: _, ...links } = comment.links;
  return { ...comment, text: known.text, links: { ...links, retranslate } };
}

/** What readers have changed or removed outlives an answer that was asked for before. */
function keep({ items, changeTimes }: CommentSlice, added: readonly Comment[], askedAt = Infinity) {
  const current = added.filter(({ id }) => !(changeTimes[id] > askedAt));
  return withRecords(
    items,
    current.map((comment) => keepTranslation(comment, stored(items, comment.id))),
  );
}

const noteChange = ({ changeTimes }: CommentSlice, id: string) => ({
  ...changeTimes,
  [id]: performance.now(),
});

const nothing: CommentSlice = { items: {}, changeTimes: {} };

/** Applies what happened to the comments. */
export function commentReducer(slice: CommentSlice = nothing, action: CommentAction): CommentSlice {
  switch (action.type) {
    case CommentActionType.CACHE: {
      const { item } = action;
      return {
        ...slice,
        items: withRecords(slice.items, [item]),
        changeTimes: noteChange(slice, item.id),
      };
    }
    case CommentActionType.CACHE_BULK:
      return { ...slice, items: keep(slice, action.items, action.askedAt) };
    case CommentActionType.FLUSH:
      return { ...slice, items: {} };
    case CommentActionType.REMOVE:
      return {
        ...slice,
        items: withoutRecord(slice.items, action.commentId),
        changeTimes: noteChange(slice, action.commentId),
      };
    case CommentActionType.SET_EDITABLE:
      return { ...slice, editCommentId: openForm(slice.editCommentId, action) };
    case CommentActionType.SET_REPLIABLE:
      return { ...slice, replyCommentId: openForm(slice.replyCommentId, action) };
    default:
      return slice;
  }
}

type State = { comment: CommentSlice };

/** The comment of that id, null when the store doesn't have it. */
export function selectComment(state: State, id?: string | null): Comment | null {
  return stored(state.comment.items, id) ?? null;
}

/** Whether the form that edits this comment is open. */
export function isCommentInEdit(state: State, id?: string | null): boolean {
  return Boolean(id) && state.comment.editCommentId === id;
}

/** Whether the form that replies to this comment is open. */
export function isCommentInReply(state: State, id?: string | null): boolean {
  return Boolean(id) && state.comment.replyCommentId === id;
}
