import { useQuery } from '@tanstack/react-query';
import type { Post } from '../../core/records/post';
import { trackFetch } from '../../core/tracking/trackFetch';
import { postsApi } from '../post/postsApi';
import { NewsQueryKey, STALE_TIME } from './NewsQueryKey';
import { storePosts } from './storePosts';

async function fetchPost(id: string, signal: AbortSignal): Promise<Post> {
  const post = await trackFetch('fetch_news_post', () => postsApi.getPost(id, { signal }), 'news');
  storePosts([post]);
  return post;
}

/** The post of that id; without one there is nothing to load. */
export function usePostQuery(id = '') {
  return useQuery({
    queryKey: [NewsQueryKey.SINGLE_POST, id],
    queryFn: ({ signal }) => fetchPost(id, signal),
    enabled: Boolean(id),
    staleTime: STALE_TIME,
  });
}
