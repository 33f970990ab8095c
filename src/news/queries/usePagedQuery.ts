import { useInfiniteQuery } from '@tanstack/react-query';
import { useCallback, useRef } from 'react';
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
  /** Sees every page before the list has it. */
  onPage?: (page: PagedList<Entry>) => void;
}

/** A list of the news that is loaded page by page; each page says where the next one is. */
export function usePagedQuery<Entry>(options: PagedQueryOptions<Entry>) {
  const { queryKey, markName, fetchFirstPage, onPage } = options;
  const { data, isPending, isError, status, refetch, fetchNextPage, hasNextPage } = useInfiniteQuery({
    queryKey,
    queryFn: async ({ pageParam: next, signal }) => {
      const page = next
        ? await linkStore.performActionPromise<PagedList<Entry>>({ links: { next } }, 'next')
        : await trackFetch(markName, () => fetchFirstPage(signal), 'news');
      onPage?.(page);
      return page;
    },
    initialPageParam: undefined as LinkRecord | undefined,
    getNextPageParam: ({ links }) => links?.next,
    staleTime: STALE_TIME,
  });
  const pending = useRef<Promise<boolean>>(undefined);
  /** Loads the next page and tells whether there are more; asked again meanwhile, it goes on with the same request. */
  const fetchMore = useCallback(() => {
    pending.current ??= fetchNextPage({ throwOnError: true })
      .then((result) => result.hasNextPage)
      .finally(() => {
        pending.current = undefined;
      });
    return pending.current;
  }, [fetchNextPage]);
  return {
    data: data?.pages,
    isLoading: isPending,
    isError,
    status,
    refetch,
    fetchMore,
    canFetchMore: hasNextPage,
  };
}

export type PagedQuery<Entry> = ReturnType<typeof usePagedQuery<Entry>>;
