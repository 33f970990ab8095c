import type { Channel } from '../../core/records/post';
import { menuApi } from '../../core/requests/clients/MenuApi';
import { NewsQueryKey } from './NewsQueryKey';
import { type PagedQuery, usePagedQuery } from './usePagedQuery';

/** The channels of a news page, each with its newest posts, up to the limit. */
export function useNewsDashboardQuery(menuItemID: string, postLimit: number): PagedQuery<Channel> {
  return usePagedQuery({
    queryKey: [NewsQueryKey.DASHBOARD, menuItemID, postLimit],
    markName: 'fetch-menuitem-channels',
    fetchFirstPage: (signal) => menuApi.getNewsPageDashboard(menuItemID, { postLimit }, signal),
  });
}
