import type { Comment } from '../../core/records/comment';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { NewsQueryKey } from './NewsQueryKey';
import { useNewsQueryClient } from './useNewsQueryClient';
import { type PagedQuery, usePagedQuery } from './usePagedQuery';

/** What a user has commented, newest first. Views of single comments find theirs without a request. */
export function useUserCommentsQuery(userID: string): PagedQuery<Comment> {
  const queryClient = useNewsQueryClient();
  return usePagedQuery({
    queryKey: [NewsQueryKey.USER_COMMENTS_LIST, userID],
    markName: 'fetch_user_comments',
    fetchFirstPage: (signal) => postsApi.getUserComments(userID, undefined, signal),
    onPage({ data = [] }) {
      for (const comment of data)
        queryClient.setQueryData([NewsQueryKey.SINGLE_COMMENT, comment.id], comment);
    },
  });
}
