import { useCallback, useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { useLocation } from 'react-router';
import { unreadCountService } from '../../core/links/UnreadCountService';
import type { PagedList } from '../../core/records/paging';
import type { UnreadMarker } from '../../core/records/unreadMarker';
import { keepAskTime } from '../../core/requests/send';
import { vel } from '../../core/root/vel';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { PageContent } from '../../toolkit/frame/PageContent';
import { Loader } from '../../toolkit/loader/Loader';
import { tellOnce } from '../../toolkit/ui/tellOnce';
import { EmptyFeedNote } from '../feed/EmptyFeedNote';
import type { Feed } from '../feed/Feed';
import { type FeedEntry, hasNoPosts } from '../feed/FeedEntry';
import { keepFeed, takeKeptFeed } from '../feed/keptFeeds';
import { NewsFeedList } from '../feed/NewsFeedList';
import { flattenPageData, type PagedQuery } from '../queries/usePagedQuery';
import { useQueryRefresh } from './useQueryRefresh';

interface RoutedFeedProps<Entry extends FeedEntry> {
  query: PagedQuery<Entry>;
  /** Loads the record that the feed belongs to again. */
  refreshOwner: () => Promise<unknown>;
  /** Says that something is new, until the reader has the feed on screen. */
  unreadMarker?: UnreadMarker;
  /** Says in place of the usual note that there are no posts. */
  emptyText?: string;
}

/** All pages as one. New posts push older ones onto the next page, where they come once more. */
function joinPages<Entry extends FeedEntry>(pages: readonly PagedList<Entry>[]) {
  const entries = flattenPageData(pages) ?? [];
  const data = [...new Map(entries.map((entry) => [entry.id, entry])).values()];
  return keepAskTime({ data, total: pages[0]?.total }, ...pages);
}

/** Leads readers who step back to a page to the place in its feed where they left it. */
function useKeptFeed() {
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

/** A feed that grows page by page, as the body of a view. */
export function RoutedFeed<Entry extends FeedEntry>(props: RoutedFeedProps<Entry>) {
  const { query, refreshOwner, unreadMarker, emptyText } = props;
  const { data: pages, isLoading, isError, refetch, fetchMore } = query;
  const [scrollEl, setScrollEl] = useState<HTMLElement | null>(null);
  const { isReady, ...kept } = useKeptFeed();
  const feed = useMemo(() => pages && joinPages(pages), [pages]);
  const refresh = useQueryRefresh(refetch);
  const loadMore = useMemo(() => tellOnce(fetchMore), [fetchMore]);
  useEffect(() => {
    if (unreadMarker && pages) unreadCountService.markAsRead(unreadMarker);
  }, [unreadMarker, pages]);

  const emptyNote = emptyText ? (
    <ErrorBlankSlate errorMessage={emptyText} onReloadClick={refresh} />
  ) : (
    <EmptyFeedNote />
  );
  return (
    <PageContent
      trackRenderTime
      pluginId="news"
      setScrollerRef={vel.mobile ? setScrollEl : undefined}
      onPullToRefresh={() => refreshOwner().then(refresh)}
      showFeedTypeSwitch={vel.mobile}
    >
      {isLoading && <Loader />}
      {isError && !feed && <ErrorBlankSlate onReloadClick={refresh} />}
      {feed && hasNoPosts(feed.data, feed.total) && emptyNote}
      {feed && isReady && (scrollEl || !vel.mobile) && (
        <NewsFeedList {...kept} answer={feed} scrollEl={scrollEl} loadMore={loadMore} />
      )}
    </PageContent>
  );
}
