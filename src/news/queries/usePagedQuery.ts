import {
  type InfiniteData,
  infiniteQueryOptions,
  replaceEqualDeep,
  useInfiniteQuery,
} from '@tanstack/react-query';
import { useCallback, useRef } from 'react';
import { linkStore } from '../../core/links/LinkStore';
import type { LinkRecord } from '../../core/records/link';
import type { PagedList } from '../../core/records/paging';
import { keepAskTime } from '../../core/requests/send';
import { trackFetch } from '../../core/tracking/trackFetch';
import { STALE_TIME } from './NewsQueryKey';
import { useNewsQueryClient } from './useNewsQueryClient';

interface PagedQueryOptions<Entry> {
  queryKey: unknown[];
  /** Under which name the duration of the first page's request is reported. */
  markName: string;
  fetchFirstPage: (signal: AbortSignal) => Promise<PagedList<Entry>>;
  /** Sees every page before the list has it. */
  onPage?: (page: PagedList<Entry>) => void;
}

/** Keeps the records that a new answer repeats, as queries usually do. The pages made of both know when they were asked for. */
function keepSame(before: unknown, after: unknown): unknown {
  const kept = replaceEqualDeep(before, after) as InfiniteData<object>;
  const { pages } = after as typeof kept;
  for (const [index, page] of kept.pages.entries()) keepAskTime(page, pages[index]);
  return kept;
}

/** A list of the news that is loaded page by page; each page says where the next one is. */
export function usePagedQuery<Entry>(options: PagedQueryOptions<Entry>) {
  const { queryKey, markName, fetchFirstPage, onPage } = options;
  const query = infiniteQueryOptions({
    queryKey,
    queryFn: async ({ pageParam: next, signal }) => {
      const page = next
        ? await linkStore.performActionPromise<PagedList<Entry>>({ links: { next } }, 'next')
        : await trackFetch(markName, () => fetchFirstPage(signal), 'news');
      onPage?.(page);
      return page;
    },
    initialPageParam: undefined as LinkRecord | undefined,
    // An empty page is the last one, even if it links to another.
    getNextPageParam: ({ data, links }) => (data?.length ? links?.next : undefined),
    staleTime: STALE_TIME,
    structuralSharing: keepSame,
  });
  const { data, isPending, isError, status, refetch, fetchNextPage, hasNextPage } = useInfiniteQuery(
    query,
    useNewsQueryClient(),
  );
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

/** The entries of all pages in their order; nothing without pages. */
export function flattenPageData<Entry>(pages?: readonly { data?: Entry[] }[]): Entry[] | undefined {
  return pages?.flatMap(({ data = [] }) => data);
}
