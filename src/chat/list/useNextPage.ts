import { type RefObject, useEffect, useRef } from 'react';
import { EndlessScrolling } from '../../toolkit/lists/EndlessScrolling';

/** A list that comes page by page. */
export interface Pages {
  readonly hasMore: boolean;
  readonly isLoading: boolean;
  /** The last page asked for didn't come. Its reader asks again by scrolling. */
  readonly hasFailed: boolean;
  loadMore(): void;
}

/** Asks for the next page when the end of a list comes into view. */
export function useNextPage(list: RefObject<HTMLElement | null>, pages: Pages): void {
  const latest = useRef(pages);
  latest.current = pages;
  const scrolling = useRef<EndlessScrolling>(undefined);
  useEffect(() => {
    const endless = new EndlessScrolling({
      scroller: list.current,
      callback: () => latest.current.loadMore(),
      hasMore: () => latest.current.hasMore,
      getApiCall: () => latest.current.isLoading,
    });
    scrolling.current = endless;
    return () => endless._removeScrollHandler();
  }, [list]);
  useEffect(() => {
    const { isLoading, hasFailed } = latest.current;
    if (!isLoading && !hasFailed) scrolling.current?.addScrollHandler();
  });
}
