import { useQuery } from '@tanstack/react-query';
import type { Post } from '../../core/records/post';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { askTimes } from '../../core/requests/send';
import { AppStore } from '../../core/store/AppStore';
import { installationCache } from '../../core/store/installationSlice';
import { postUpdateBulk } from '../../core/store/postSlice';
import { trackFetch } from '../../core/tracking/trackFetch';
import { keepReadersPlace, whenFilmEnds } from '../detail/keepReadersPlace';
import { NewsQueryKey, STALE_TIME } from './NewsQueryKey';
import { useNewsQueryClient } from './useNewsQueryClient';

/** Puts the posts of an answer and their channels into the shared store, from which every view reads them. */
export function storePosts(answer: object, posts: readonly Post[] = []): void {
  AppStore.dispatch(postUpdateBulk(posts, askTimes.get(answer)));
  for (const { channel } of posts) if (channel) AppStore.dispatch(installationCache(channel));
}

async function fetchPost(id: string, signal: AbortSignal, isKnown: boolean): Promise<Post> {
  // Who reads a known post hasn't asked for it.
  const options = { signal, disableDefaultErrorHandling: isKnown };
  const post = await trackFetch('fetch_news_post', () => postsApi.getPost(id, options), 'news');
  whenFilmEnds(id, () => keepReadersPlace(id, () => storePosts(post, [post])));
  return post;
}

/**
 * The post of that id; without one there is nothing to load. The post's own page always asks the server when it opens, and
 * shows meanwhile what is known.
 */
export function usePostQuery(id = '', refetchOnMount: 'always' | true = true) {
  const client = useNewsQueryClient();
  const queryKey = [NewsQueryKey.SINGLE_POST, id];
  const options = {
    queryKey,
    queryFn: ({ signal }: { signal: AbortSignal }) =>
      fetchPost(id, signal, client.getQueryData(queryKey) !== undefined),
    enabled: Boolean(id),
    staleTime: STALE_TIME,
    refetchOnMount,
  };
  return useQuery(options, client);
}
