/*
 * Reads and writes comments, replies and likes, each function making one `call` and handing back
 * its pending answer. Reads pass the paging as the second argument, while creating and updating
 * pass the comment there. The `type` option tells calls on one address apart: reading the likes,
 * liking and unliking all go to `comments/…/likes`.
 */
import type { Comment, CommentInput } from '../records/comment';
import type { PagedList, Paging } from '../records/paging';
import type { Likes } from '../records/post';
import type { Reaction } from '../records/reaction';
import { path } from '../requests/path';
import { call } from './call';
import type { PendingCall } from './PendingCall';

/** Comments on a post, newest first. */
export function getArticleComments(postID: string, paging?: Paging): PendingCall<PagedList<Comment>> {
  return call(path`posts/${postID}/comments`, paging);
}

/** Replies to a comment, newest first. */
export function getCommentReplies(commentID: string, paging?: Paging): PendingCall<PagedList<Comment>> {
  return call(path`comments/${commentID}/comments`, paging);
}

/** What a user has written, newest first, each with what it answers. */
export function getUserComments(userID: string, paging?: Paging): PendingCall<PagedList<Comment>> {
  return call(path`users/${userID}/comments`, paging);
}

export function createComment(postID: string, comment: CommentInput): PendingCall<Comment> {
  return call(path`posts/${postID}/comments`, comment, { type: 'POST' });
}

/**
 * A reply is filed under the comment it answers, so the id of the post is not needed here.
 */
export function createCommentReply(commentID: string, comment: CommentInput): PendingCall<Comment> {
  return call(path`comments/${commentID}/comments`, comment, { type: 'POST' });
}

/**
 * Takes the comment's own id, unlike `createComment`, which takes that of the post.
 */
export function updateComment(id: string, comment: CommentInput): PendingCall<Comment> {
  return call(path`comments/${id}`, comment, { type: 'PUT' });
}

export function likeComment(id: string): PendingCall<Likes> {
  // The undefined holds the place of the data, because `call` expects its options third.
  return call(path`comments/${id}/likes`, undefined, { type: 'POST' });
}

export function unlikeComment(id: string): PendingCall<Likes> {
  return call(path`comments/${id}/likes`, undefined, { type: 'DELETE' });
}

export function getCommentLikes(id: string, paging?: Paging): PendingCall<PagedList<Reaction>> {
  return call(path`comments/${id}/likes`, paging);
}
