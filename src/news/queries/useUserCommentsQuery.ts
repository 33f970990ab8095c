import type { Comment } from '../../core/records/comment';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { askTimes } from '../../core/requests/send';
import { AppStore } from '../../core/store/AppStore';
import { commentCacheBulk } from '../../core/store/commentSlice';
import { NewsQueryKey } from './NewsQueryKey';
import { useNewsQueryClient } from './useNewsQueryClient';
import { type PagedQuery, usePagedQuery } from './usePagedQuery';

/** What a user has commented, newest first. The records are in the shared store, too, and need no request of their own. */
export function useUserCommentsQuery(userID: string): PagedQuery<Comment> {
  const queryClient = useNewsQueryClient();
  return usePagedQuery({
    queryKey: [NewsQueryKey.USER_COMMENTS_LIST, userID],
    markName: 'fetch_user_comments',
    fetchFirstPage: (signal) => postsApi.getUserComments(userID, undefined, signal),
    onPage(page) {
      const { data = [] } = page;
      AppStore.dispatch(commentCacheBulk(data, askTimes.get(page)));
      for (const comment of data)
        queryClient.setQueryData([NewsQueryKey.SINGLE_COMMENT, comment.id], comment);
    },
  });
}
