import type { PagedList } from '../../core/records/paging';
import type { Post } from '../../core/records/post';
import { postsApi } from '../post/postsApi';
import { NewsQueryKey } from './NewsQueryKey';
import { storePosts } from './storePosts';
import { type PagedQuery, usePagedQuery } from './usePagedQuery';

/** The posts of a channel, newest first, without the first ones if an offset is given. */
export function useChannelPostsQuery(channelID: string, limit: number, offset: number): PagedQuery<Post> {
  return usePagedQuery({
    queryKey: [NewsQueryKey.CHANNEL_POST_LIST, channelID, { limit, offset }],
    markName: 'fetch_news_posts',
    async fetchFirstPage(signal): Promise<PagedList<Post>> {
      const page = await postsApi.getChannelPosts(channelID, { limit, offset }, { signal });
      storePosts(page.data);
      return page;
    },
  });
}
