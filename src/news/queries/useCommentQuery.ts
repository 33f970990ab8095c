import { useQuery } from '@tanstack/react-query';
import { trackFetch } from '../../core/tracking/trackFetch';
import { postsApi } from '../post/postsApi';
import { NewsQueryKey, STALE_TIME } from './NewsQueryKey';

/** The comment of that id. */
export function useCommentQuery(id: string) {
  return useQuery({
    queryKey: [NewsQueryKey.SINGLE_COMMENT, id],
    queryFn: ({ signal }) => trackFetch('fetch_comment', () => postsApi.getComment(id, { signal }), 'news'),
    staleTime: STALE_TIME,
  });
}
