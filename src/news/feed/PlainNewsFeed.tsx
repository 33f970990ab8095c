import { useEffect, useRef, useState } from 'react';
import type { FeedEntry } from './FeedEntry';
import { FeedList, FeedRow } from './FeedList';
import { useNextPage } from './useNextPage';

interface PlainNewsFeedProps {
  data: readonly FeedEntry[];
  /** The server's count of all entries. */
  total: number;
  /** What scrolls the list; the window without it. */
  scrollEl?: HTMLElement | null;
  /** Loads the next page and tells whether there are more. */
  loadMore?: () => Promise<boolean>;
}

/** A feed with all its loaded entries in the page, for branches whose scripts expect to find them there. */
export function PlainNewsFeed({ data, total, scrollEl, loadMore }: PlainNewsFeedProps) {
  const end = useRef<HTMLDivElement>(null);
  const [isNearEnd, setNearEnd] = useState(false);
  useEffect(() => {
    if (!end.current || !loadMore) return;
    const options = { root: scrollEl, rootMargin: '0px 0px 1800px' };
    const observer = new IntersectionObserver(([entry]) => setNearEnd(entry.isIntersecting), options);
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [scrollEl, loadMore]);
  useNextPage(isNearEnd && data.length < total, data, loadMore);
  return (
    <>
      <FeedList>
        {data.map((entry, index) => (
          <FeedRow key={entry.id} entry={entry} index={index} total={total} />
        ))}
      </FeedList>
      <div ref={end} />
    </>
  );
}
