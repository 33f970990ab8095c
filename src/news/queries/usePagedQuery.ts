import { useInfiniteQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import { linkStore } from '../../core/links/LinkStore';
import type { LinkRecord } from '../../core/records/link';
import type { PagedList } from '../../core/records/paging';
import { trackFetch } from '../../core/tracking/trackFetch';
import { STALE_TIME } from './NewsQueryKey';

interface PagedQueryOptions<Entry> {
  queryKey: unknown[];
  /** Under which name the duration of the first page's request is reported. */
  markName: string;
  fetchFirstPage: (signal: AbortSignal) => Promise<PagedList<Entry>>;
}

/** A list of the news that is loaded page by page; each page says where the next one is. */
export function usePagedQuery<Entry>({ queryKey, markName, fetchFirstPage }: PagedQueryOptions<Entry>) {
  const { data, isLoading, isError, status, refetch, fetchNextPage, hasNextPage } = useInfiniteQuery({
    queryKey,
    queryFn: ({ pageParam: next, signal }) =>
      next
        ? linkStore.performActionPromise<PagedList<Entry>>({ links: { next } }, 'next')
        : trackFetch(markName, () => fetchFirstPage(signal), 'news'),
    initialPageParam: undefined as LinkRecord | undefined,
    getNextPageParam: ({ links }) => links?.next,
    staleTime: STALE_TIME,
  });
  /** Loads the next page and tells whether there are more. */
  const fetchMore = useCallback(async () => (await fetchNextPage()).hasNextPage, [fetchNextPage]);
  return { data: data?.pages, isLoading, isError, status, refetch, fetchMore, canFetchMore: hasNextPage };
}

export type PagedQuery<Entry> = ReturnType<typeof usePagedQuery<Entry>>;
