import {
  type Ref,
  Suspense,
  useEffect,
  useImperativeHandle,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react';
import { afterPaint } from '../../core/dom/afterPaint';
import { featureFlags } from '../../core/environment/featureFlags';
import {
  type ChannelDisplayOptions,
  ChannelDisplayOptionsContext,
  defaultChannelDisplayOptions,
} from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { ClientThemeProvider } from '../../toolkit/theme/ClientThemeProvider';
import { lazyPart } from '../../toolkit/ui/lazyPart';
import { Feed } from './Feed';
import { type FeedAnswer, type FeedEntry, findFirstEntry, isNewsChannel } from './FeedEntry';
import { PlainNewsFeed } from './PlainNewsFeed';
import './newsFeedList.css';

const VirtualRows = lazyPart(async () => {
  await afterPaint();
  return (await import('./VirtualRows')).default;
});

/** The first post alone; it stands there while the code that shows the whole list is loaded. */
function getFirstPost(entries: readonly FeedEntry[]): FeedEntry[] {
  const first = findFirstEntry(entries);
  if (!first || !isNewsChannel(first)) return first ? [first] : [];
  return [{ ...first, articles: { data: first.articles?.data?.slice(0, 1) ?? [], total: 0 } }];
}

/** What the owner of a mounted list can do with it. */
export type NewsFeedListHandle = Pick<Feed, 'refresh' | 'reset' | 'loadMore' | 'isLoaded' | 'cachePosts'>;

interface NewsFeedListProps {
  /** The first page. */
  answer?: FeedAnswer;
  /** What scrolls the list; the window without it. */
  scrollEl?: HTMLElement | Window | null;
  options?: Partial<ChannelDisplayOptions>;
  /** Owners that load the pages themselves; `answer` then holds all of them. */
  loadMore?: () => Promise<boolean>;
  /** A feed that the reader comes back to, in place of a first page. */
  feed?: Feed;
  ref?: Ref<NewsFeedListHandle>;
}

const none: FeedAnswer = {};

/** A feed of posts or channels that goes on as the reader scrolls. */
export function NewsFeedList({ answer = none, options, loadMore, ref, ...props }: NewsFeedListProps) {
  const [feed] = useState(() => props.feed ?? new Feed(answer));
  useImperativeHandle(ref, () => feed, [feed]);
  useEffect(() => {
    if (loadMore) feed.replace(answer);
  }, [feed, loadMore, answer]);

  const entries = useSyncExternalStore(feed.subscribe, feed.getEntries);
  const scrollEl = props.scrollEl instanceof HTMLElement ? props.scrollEl : null;
  const isPlain = featureFlags.has('ostrelan_plain_feed');
  const list = { scrollEl, loadMore: loadMore ?? feed.loadMore };
  return (
    <ClientThemeProvider>
      <ChannelDisplayOptionsContext
        value={useMemo(() => ({ ...defaultChannelDisplayOptions, ...options }), [options])}
      >
        <div className="news-feed scroller">
          {isPlain ? (
            <PlainNewsFeed data={entries} total={feed.total} {...list} />
          ) : (
            <Suspense fallback={<PlainNewsFeed data={getFirstPost(entries)} total={feed.total} />}>
              <VirtualRows feed={feed} {...list} />
            </Suspense>
          )}
        </div>
      </ChannelDisplayOptionsContext>
    </ClientThemeProvider>
  );
}
