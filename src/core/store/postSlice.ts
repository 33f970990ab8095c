import type { Acknowledgements, Likes, Post } from '../records/post';
import { type RecordMap, stored, withoutRecord, withRecords } from './stored';
import { endTranslation, getOriginals, keepTranslation } from './translations';

export const PostActionType = {
  UPDATE_ACKNOWLEDGEMENT: 'POST_UPDATE_ACKNOWLEDGEMENT',
  UPDATE_LIKE: 'POST_UPDATE_LIKE',
  UPDATE: 'POST_UPDATE',
  UPDATE_BULK: 'POST_UPDATE_BULK',
  CLEAR_CACHE: 'POST_CLEAR_CACHE',
  REMOVE: 'POST_REMOVE',
  RESET_TRANSLATION: 'POST_RESET_TRANSLATION',
  ADD_COMMENT: 'POST_ADD_COMMENT',
  REMOVE_COMMENT: 'POST_REMOVE_COMMENT',
} as const;

/** Keeps a post, in place of an earlier copy. Of one from an answer, `askedAt` says when that was asked for. */
export const postUpdate = (payload: Post, askedAt?: number) => ({
  type: PostActionType.UPDATE,
  payload,
  askedAt,
});

/** Keeps many posts at once, which takes as long as keeping one. */
export const postUpdateBulk = (payload: readonly Post[], askedAt?: number) => ({
  type: PostActionType.UPDATE_BULK,
  payload,
  askedAt,
});

/** Tells who likes a post. */
export const postUpdateLike = (postId: string, likes: Likes) => ({
  type: PostActionType.UPDATE_LIKE,
  payload: { postId, likes },
});

/** Tells who has acknowledged a post. */
export const postUpdateAcknowledgement = (postId: string, acknowledgements: Acknowledgements) => ({
  type: PostActionType.UPDATE_ACKNOWLEDGEMENT,
  payload: { postId, acknowledgements },
});

/** Forgets a post. */
export const postRemove = (payload: Post) => ({ type: PostActionType.REMOVE, payload });

/** Forgets all posts. */
export const postClearCache = () => ({ type: PostActionType.CLEAR_CACHE });

/** Drops the translated texts of a post. */
export const postResetTranslation = (payload: string) => ({
  type: PostActionType.RESET_TRANSLATION,
  payload,
});

/** Counts one comment more on the post of that id. */
export const postAddComment = ({ id }: { id: string }) => ({
  type: PostActionType.ADD_COMMENT,
  payload: { postId: id, difference: 1 },
});

/** Counts one comment less on the post of that id. */
export const postRemoveComment = ({ id }: { id: string }) => ({
  type: PostActionType.REMOVE_COMMENT,
  payload: { postId: id, difference: -1 },
});

export type PostAction = ReturnType<
  | typeof postUpdate
  | typeof postUpdateBulk
  | typeof postUpdateLike
  | typeof postUpdateAcknowledgement
  | typeof postRemove
  | typeof postClearCache
  | typeof postResetTranslation
  | typeof postAddComment
  | typeof postRemoveComment
>;

export interface PostSlice {
  posts: RecordMap<Post>;
  /** When the reader last changed a field of a post, by its id. */
  changeTimes: { [id: string]: { [field: string]: number } };
}

/** An abridged post, as lists have it, brings what is new and leaves the texts that are known already. */
function completeTexts(post: Post, known?: Post): Post {
  if (!post.short || !known?.contents || known.short) return post;
  const contents = getOriginals(known);
  for (const [locale, content] of Object.entries(post.contents ?? {})) {
    contents[locale] = { content: contents[locale]?.content, ...content };
  }
  // The texts of a post that has changed since are still to be loaded.
  return { ...post, contents, short: post.updated !== known.updated };
}

/** Keeps posts under their ids. What readers have done with one outlives an answer that was asked for before. */
function keep(slice: PostSlice, added: readonly Post[], askedAt = Number.POSITIVE_INFINITY): PostSlice {
  const renew = (post: Post) => {
    const known = stored(slice.posts, post.id);
    const renewed = keepTranslation(completeTexts(post, known), known);
    const changes = Object.entries(slice.changeTimes[post.id] ?? {}).filter(([, time]) => time > askedAt);
    if (!known || !changes.length) return renewed;
    return {
      ...renewed,
      ...Object.fromEntries(changes.map(([field]) => [field, known[field as keyof Post]])),
    };
  };
  return { ...slice, posts: withRecords(slice.posts, added.map(renew)) };
}

function noteChange(
  { posts, changeTimes }: PostSlice,
  id: string,
  fields: string[],
  time: number,
): PostSlice {
  const times = Object.fromEntries(fields.map((field) => [field, time]));
  return { posts, changeTimes: { ...changeTimes, [id]: { ...changeTimes[id], ...times } } };
}

/** Puts a changed copy of a post in its place; a change of nothing leaves everything as it is. */
function change(slice: PostSlice, id: string, changes: (post: Post) => Partial<Post> | undefined): PostSlice {
  const post = stored(slice.posts, id);
  const changed = post && changes(post);
  if (!changed) return slice;
  const posts = withRecords(slice.posts, [{ ...post, ...changed }]);
  return noteChange({ ...slice, posts }, id, Object.keys(changed), performance.now());
}

/** Changes the count in the summary that all copies of the post share. */
function countComments({ comments }: Post, difference: number): Partial<Post> | undefined {
  if (!comments) return undefined;
  comments.total = Math.max(0, comments.total + difference);
  return { comments };
}

const nothing: PostSlice = { posts: {}, changeTimes: {} };

/** Applies what happened to the posts. */
export function postReducer(slice: PostSlice = nothing, action: PostAction): PostSlice {
  switch (action.type) {
    case PostActionType.UPDATE: {
      const { payload, askedAt } = action;
      if (!payload.id) return slice;
      const kept = keep(slice, [payload], askedAt);
      // Its links tell whether it has a bookmark.
      return askedAt === undefined ? kept : noteChange(kept, payload.id, ['links'], askedAt);
    }
    case PostActionType.UPDATE_BULK: {
      const posts = action.payload.filter((post) => post.id);
      return posts.length ? keep(slice, posts, action.askedAt) : slice;
    }
    case PostActionType.UPDATE_LIKE:
      return change(slice, action.payload.postId, () => ({ likes: action.payload.likes }));
    case PostActionType.UPDATE_ACKNOWLEDGEMENT: {
      const { postId, acknowledgements } = action.payload;
      return change(slice, postId, () => ({ acknowledgements }));
    }
    case PostActionType.REMOVE: {
      const { id } = action.payload;
      return stored(slice.posts, id) ? { ...slice, posts: withoutRecord(slice.posts, id) } : slice;
    }
    case PostActionType.RESET_TRANSLATION:
      return change(slice, action.payload, (post) => (endTranslation(post) ? {} : undefined));
    case PostActionType.ADD_COMMENT:
    case PostActionType.REMOVE_COMMENT: {
      const { postId, difference } = action.payload;
      return change(slice, postId, (post) => countComments(post, difference));
    }
    case PostActionType.CLEAR_CACHE:
      return nothing;
    default:
      return slice;
  }
}

/** The post of that id, if the store has it. */
export function selectPost(state: { post: PostSlice }, id?: string | null): Post | undefined {
  return stored(state.post.posts, id);
}
