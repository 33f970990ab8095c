/** How long loaded news count as new, in milliseconds. */
export const STALE_TIME = 300_000;

/** What the keys of news in the cache begin with. */
export enum NewsQueryKey {
  SINGLE_POST = 'news/posts',
  SINGLE_COMMENT = 'news/comments',
  USER_COMMENTS_LIST = 'news/comments/user',
  CHANNEL_POST_LIST = 'news/posts/channel',
  DASHBOARD = 'news/dashboard',
  RECENT = 'news/recent',
}
