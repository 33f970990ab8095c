import { type ReactVirtualizer, useVirtualizer, useWindowVirtualizer } from '@tanstack/react-virtual';
import {
  type RefObject,
  useCallback,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { debounce } from '../../core/util/common';
import { getScrollOffset } from '../../toolkit/links/scrolling';
import type { Feed } from './Feed';
import { FeedList, FeedRow } from './FeedList';
import { useNextPage } from './useNextPage';

interface VirtualRowsProps {
  feed: Feed;
  /** What scrolls the list; the window without it. */
  scrollEl?: HTMLElement | null;
  /** Loads the next page and tells whether there are more. */
  loadMore: () => Promise<boolean>;
}

/** So many rows are rendered above and below those in sight. */
const OVERSCAN = 10;
/** The next page is asked for when the rendered rows come that near to the last one. */
const THRESHOLD = 6;

/** The rows of a feed around the visible part of the page; the others only keep their room. */
export default function VirtualRows(props: VirtualRowsProps) {
  return props.scrollEl ? <RowsInElement {...props} /> : <RowsInWindow {...props} />;
}

function RowsInElement(props: VirtualRowsProps) {
  const { list, ...options } = useRowOptions(props);
  const getScrollElement = () => props.scrollEl ?? null;
  const virtualizer = useVirtualizer<HTMLElement, HTMLElement>({ ...options, getScrollElement });
  return <Rows {...props} list={list} virtualizer={virtualizer} />;
}

function RowsInWindow(props: VirtualRowsProps) {
  const { list, ...options } = useRowOptions(props);
  return <Rows {...props} list={list} virtualizer={useWindowVirtualizer<HTMLElement>(options)} />;
}

function useRowOptions({ feed, scrollEl }: VirtualRowsProps) {
  const list = useRef<HTMLDivElement>(null);
  const entries = useSyncExternalStore(feed.subscribe, feed.getEntries);
  return {
    list,
    count: entries.length,
    getItemKey: useCallback((index: number) => entries[index].id, [entries]),
    estimateSize: () => 300,
    overscan: OVERSCAN,
    scrollMargin: useScrollMargin(list, scrollEl),
    // Who is at the top sees new posts come; who reads further down stays where they are.
    anchorTo: feed.isReadFromTop ? ('start' as const) : ('end' as const),
    initialOffset: feed.place?.offset,
    initialMeasurementsCache: feed.place?.sizes,
  };
}

/** How far below the start of what scrolls the list begins. */
function useScrollMargin(list: RefObject<HTMLElement | null>, scrollEl?: HTMLElement | null): number {
  const [margin, setMargin] = useState(0);
  useLayoutEffect(() => {
    const measure = () => {
      if (!list.current) return;
      const top = list.current.getBoundingClientRect().top - (scrollEl?.getBoundingClientRect().top ?? 0);
      setMargin(Math.round(top + getScrollOffset(scrollEl ?? window)));
    };
    measure();
    // On pages that hold more than the feed, what stands above it can change its height.
    const page = list.current?.closest('#content.scroller');
    const observer = new ResizeObserver(debounce(measure, 200));
    if (page) observer.observe(page);
    return () => observer.disconnect();
  }, [list, scrollEl]);
  return margin;
}

interface RowsProps extends VirtualRowsProps {
  list: RefObject<HTMLDivElement | null>;
  virtualizer: ReactVirtualizer<HTMLElement, HTMLElement> | ReactVirtualizer<Window, HTMLElement>;
}

function Rows({ feed, loadMore, list, virtualizer }: RowsProps) {
  const entries = feed.getEntries();
  const { startIndex = 0, endIndex = 0 } = virtualizer.range ?? {};
  const { length } = entries;
  useEffect(() => feed.show(startIndex, endIndex), [feed, startIndex, endIndex]);
  const isNearEnd = endIndex + OVERSCAN + THRESHOLD >= length;
  useNextPage(isNearEnd && length < feed.total, entries, loadMore);

  useLayoutEffect(() => {
    feed.redraw = (withNewHeights) => {
      virtualizer.measure({ keepMeasured: !withNewHeights });
      for (const row of virtualizer.elementsCache.values()) virtualizer.measureElement(row);
    };
    return () => {
      feed.redraw = undefined;
      feed.place = { offset: virtualizer.scrollOffset ?? 0, sizes: virtualizer.takeSnapshot() };
    };
  }, [feed, virtualizer]);

  const { scrollMargin } = virtualizer.options;
  return (
    <FeedList ref={list} style={{ position: 'relative', height: virtualizer.getTotalSize() }}>
      {virtualizer.getVirtualItems().map(({ key, index, start }) => (
        <div
          key={key}
          ref={virtualizer.measureElement}
          data-index={index}
          style={{ position: 'absolute', top: start - scrollMargin, width: '100%' }}
        >
          <FeedRow entry={entries[index]} index={index} total={feed.total} />
        </div>
      ))}
    </FeedList>
  );
}
