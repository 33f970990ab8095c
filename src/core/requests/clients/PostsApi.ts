/*
 * Reads posts, comments, likes and acknowledgements below /api and sets or removes a like. The
 * methods build a path and hand back what the inherited verbs give. The two post lists go through
 * getPosts, which can also pass the page's unread marker to a service from the registry.
 */
import type { Comment } from '../../records/comment';
import type { FeedType } from '../../records/menu';
import type { PagedList, Paging } from '../../records/paging';
import type { ChannelContentType, Likes, Post } from '../../records/post';
import type { PostStats, Reaction } from '../../records/reaction';
import type { UnreadMarker } from '../../records/unreadMarker';
import { zarn } from '../../registry/zarn';
import { ApiClient } from '../ApiClient';
import { path } from '../path';

interface PostsOptions {
  signal?: AbortSignal;
  /** Reading the posts counts as having seen what is new. */
  handleUnreadMarkers?: boolean;
}

/**
 * The marker comes with the page itself, so no second request is needed for it.
 */
type PostPage = PagedList<Post> & { unreadMarker?: UnreadMarker };

/** Reads posts and comments, and what people do with them. */
export class PostsApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api' });
  }

  getPost(
    id: string,
    options?: { signal?: AbortSignal; disableDefaultErrorHandling?: boolean },
  ): Promise<Post> {
    // endpoint comes after the spread, so nothing in options can replace it.
    return this.get({ ...options, endpoint: path`/posts/${id}` });
  }

  getStats(id: string, signal?: AbortSignal): Promise<PostStats> {
    return this.get({ endpoint: path`/posts/${id}/stats`, signal });
  }

  setPostLiked(id: string, isLiked: boolean): Promise<Likes> {
    const endpoint = path`/posts/${id}/likes`;
    // Both directions use the same address: POST adds the like, DELETE takes it away, and either
    // answers with Likes.
    return isLiked ? this.post({ endpoint }) : this.delete({ endpoint });
  }

  getPostLikes(id: string, queryParams?: Paging, signal?: AbortSignal): Promise<PagedList<Reaction>> {
    return this.get({ endpoint: path`/posts/${id}/likes`, queryParams, signal });
  }

  getPostAcknowledgements(
    id: string,
    queryParams?: Paging,
    signal?: AbortSignal,
  ): Promise<PagedList<Reaction>> {
    return this.get({ endpoint: path`/posts/${id}/acknowledgements`, queryParams, signal });
  }

  getChannelPosts(channelID: string, paging?: Paging, options?: PostsOptions): Promise<PostPage> {
    return this.getPosts(path`/installations/${channelID}/articles`, paging, options);
  }

  /** The news of a menu item, only of the given kinds of channel. */
  getNewsPagePosts(
    id: string,
    feedType: FeedType,
    query?: Paging & { postType?: ChannelContentType[] },
    options?: PostsOptions,
  ): Promise<PostPage> {
    // RequestBuilder appends an array entry by entry, so two kinds in postType become two postType
    // parameters, and an empty array adds none.
    return this.getPosts(path`/menu/${id}/newsfeed`, { feedType, ...query }, options);
  }

  getComment(
    id: string,
    options?: { signal?: AbortSignal; disableDefaultErrorHandling?: boolean },
  ): Promise<Comment> {
    return this.get({ ...options, endpoint: path`/comments/${id}` });
  }

  getUserComments(userID: string, queryParams?: Paging, signal?: AbortSignal): Promise<PagedList<Comment>> {
    return this.get({ endpoint: path`/users/${userID}/comments`, queryParams, signal });
  }

  /** Comments on a post, newest first. */
  getPostComments(
    postID: string,
    { signal, ...queryParams }: Paging & { signal?: AbortSignal } = {},
  ): Promise<PagedList<Comment>> {
    // signal is split off in the parameters so that only the paging goes into the query string.
    return this.get({ endpoint: path`/posts/${postID}/comments`, queryParams, signal });
  }

  /** Replies to a comment, newest first. */
  getCommentReplies(
    commentID: string,
    { signal, ...queryParams }: Paging & { signal?: AbortSignal } = {},
  ): Promise<PagedList<Comment>> {
    return this.get({ endpoint: path`/comments/${commentID}/comments`, queryParams, signal });
  }

  /**
   * Options may be left out, in which case unread markers stay untouched.
   */
  private async getPosts(
    endpoint: string,
    queryParams: object | undefined,
    { signal, handleUnreadMarkers }: PostsOptions = {},
  ): Promise<PostPage> {
    const page = await this.get<PostPage>({ endpoint, queryParams, signal });
    // Runs only once the page has arrived, so a failed request never reports anything as seen.
    // Without a registered service nothing happens; a page without a marker still calls
    // handleUnread, with undefined.
    if (handleUnreadMarkers) zarn.find('corvane.unreadCountService')?.handleUnread(page.unreadMarker);
    return page;
  }
}

/** The client of the news. */
export const postsApi = new PostsApi();
