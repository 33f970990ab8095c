/*
 * Reads and changes posts with their likes and acknowledgements, and lists and adds bookmarks,
 * each function through one `call`. A post is created and listed under the installation that is
 * its channel, but read, saved and deleted under its own id. Where an action and its list share an
 * address, the `type` option alone decides which of them is meant.
 */
import type { PagedList, Paging } from '../records/paging';
import type { Acknowledgements, ChannelStructureItem, Likes, Post, PostInput } from '../records/post';
import type { Bookmark, Reaction } from '../records/reaction';
import { path } from '../requests/path';
import { call } from './call';
import type { PendingCall } from './PendingCall';

export function getArticle(id: string): PendingCall<Post> {
  return call(path`posts/${id}`);
}

/**
 * The channel's id goes into the address as an installation's id; the answer is the stored post,
 * whose own id the later calls need.
 */
export function createArticle(channelID: string, post: PostInput): PendingCall<Post> {
  return call(path`installations/${channelID}/articles`, post, { type: 'POST' });
}

/** Saves a post; fields that are not given stay, another `channelID` moves it. */
export function updateArticle(id: string, post: PostInput): PendingCall<Post> {
  return call(path`posts/${id}`, post, { type: 'PUT' });
}

export function deleteArticle(id: string): PendingCall<void> {
  return call(path`posts/${id}`, undefined, { type: 'DELETE' });
}

export function getChannelArticles(channelID: string, paging?: Paging): PendingCall<PagedList<Post>> {
  return call(path`installations/${channelID}/articles`, paging);
}

/** The channels that the user may follow, in their folders. */
export function getChannelStructure(): PendingCall<ChannelStructureItem[]> {
  const structure = call<(ChannelStructureItem | null)[]>('channels/structure');
  // The server's list may hold null between its items. Callers get it without these gaps, so `[a,
  // null, b]` becomes `[a, b]`; only the outer list is filtered, not what lies inside an item.
  return structure.map((items) => items.filter((item) => item !== null));
}

export function getBookmarks(paging?: Paging): PendingCall<PagedList<Bookmark>> {
  return call('bookmarks', paging);
}

/**
 * Needs both the id and the type of the target, since the address says nothing about what is
 * bookmarked.
 */
export function bookmark(target: Pick<Bookmark, 'targetID' | 'targetType'>): PendingCall<Bookmark> {
  return call('bookmarks', target, { type: 'POST' });
}

export function acknowledgePost(id: string): PendingCall<Acknowledgements> {
  return call(path`posts/${id}/acknowledgements`, undefined, { type: 'POST' });
}

export function getPostAcknowledges(id: string, paging?: Paging): PendingCall<PagedList<Reaction>> {
  return call(path`posts/${id}/acknowledgements`, paging);
}

export function likePost(id: string): PendingCall<Likes> {
  return call(path`posts/${id}/likes`, undefined, { type: 'POST' });
}

export function unlikePost(id: string): PendingCall<Likes> {
  return call(path`posts/${id}/likes`, undefined, { type: 'DELETE' });
}

export function getPostLikes(id: string, paging?: Paging): PendingCall<PagedList<Reaction>> {
  return call(path`posts/${id}/likes`, paging);
}
