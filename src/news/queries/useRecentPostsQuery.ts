import type { Post } from '../../core/records/post';
import { menuApi } from '../../core/requests/clients/MenuApi';
import { NewsQueryKey } from './NewsQueryKey';
import { type PagedQuery, usePagedQuery } from './usePagedQuery';

/** The posts of all channels of a news page, newest first. */
export function useRecentPostsQuery(menuItemID: string, limit: number): PagedQuery<Post> {
  return usePagedQuery({
    queryKey: [NewsQueryKey.RECENT, menuItemID, { limit }],
    markName: 'fetch-menuitem-posts',
    fetchFirstPage: (signal) => menuApi.getNewsPagePosts(menuItemID, { limit }, signal),
  });
}
