import type { PagedList } from '../../core/records/paging';
import type { Channel, Post } from '../../core/records/post';
import { menuApi } from '../../core/requests/clients/MenuApi';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { NewsQueryKey } from './NewsQueryKey';
import { type PagedQuery, usePagedQuery } from './usePagedQuery';
import { storePosts } from './usePostQuery';

/** The posts of a channel, newest first, without the first ones if an offset is given. */
export function useChannelPostsQuery(channelID: string, limit: number, offset: number): PagedQuery<Post> {
  return usePagedQuery({
    queryKey: [NewsQueryKey.CHANNEL_POST_LIST, channelID, { limit, offset }],
    markName: 'fetch_news_posts',
    async fetchFirstPage(signal): Promise<PagedList<Post>> {
      const page = await postsApi.getChannelPosts(channelID, { limit, offset }, { signal });
      storePosts(page, page.data);
      return page;
    },
  });
}

/** The channels of a news page, each with its newest posts, up to the limit. */
export function useNewsDashboardQuery(menuItemID: string, postLimit: number): PagedQuery<Channel> {
  return usePagedQuery({
    queryKey: [NewsQueryKey.DASHBOARD, menuItemID, postLimit],
    markName: 'fetch-menuitem-channels',
    fetchFirstPage: (signal) => menuApi.getNewsPageDashboard(menuItemID, { postLimit }, signal),
  });
}

/** The posts of all channels of a news page, newest first. */
export function useRecentPostsQuery(menuItemID: string, limit: number): PagedQuery<Post> {
  return usePagedQuery({
    queryKey: [NewsQueryKey.RECENT, menuItemID, { limit }],
    markName: 'fetch-menuitem-posts',
    fetchFirstPage: (signal) => menuApi.getNewsPagePosts(menuItemID, { limit }, signal),
  });
}
