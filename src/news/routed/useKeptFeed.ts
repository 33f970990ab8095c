import { useCallback, useLayoutEffect, useState } from 'react';
import { useLocation } from 'react-router';
import type { Feed } from '../feed/Feed';
import { keepFeed, takeKeptFeed } from '../feed/keptFeeds';

/** Leads readers who step back to a page to the place in its feed where they left it. */
export function useKeptFeed() {
  const { pathname } = useLocation();
  const [feed] = useState(() => takeKeptFeed(pathname)?.feed);
  const [isReady, setReady] = useState(!feed);
  // The window can scroll there once it holds the page, which is put into it right after the first rendering.
  useLayoutEffect(() => queueMicrotask(() => setReady(true)), []);
  const ref = useCallback(
    (list: Feed | null) => {
      if (list) keepFeed(pathname, { feed: list });
    },
    [pathname],
  );
  return { isReady, feed, ref };
}
