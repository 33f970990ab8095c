/*
 * Loads one comment unless the news client has it fresh, as it does after `useUserCommentsQuery`
 * has stored it under the same key.
 */
import { useQuery } from '@tanstack/react-query';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { trackFetch } from '../../core/tracking/trackFetch';
import { NewsQueryKey, STALE_TIME } from './NewsQueryKey';
import { useNewsQueryClient } from './useNewsQueryClient';

/** The comment of that id; without one there is nothing to load. */
export function useCommentQuery(id = '') {
  const options = {
    queryKey: [NewsQueryKey.SINGLE_COMMENT, id],
    // Reading the signal lets the query cancel the request when its last component unmounts.
    queryFn: ({ signal }: { signal: AbortSignal }) =>
      trackFetch('fetch_comment', () => postsApi.getComment(id, { signal }), 'news'),
    enabled: Boolean(id),
    staleTime: STALE_TIME,
  };
  return useQuery(options, useNewsQueryClient());
}
