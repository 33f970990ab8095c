import { type ReactVirtualizer, useVirtualizer, useWindowVirtualizer } from '@tanstack/react-virtual';
import { type RefObject, useCallback, useEffect, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import type { Feed } from './Feed';
import { FeedList } from './FeedList';
import { FeedRow } from './FeedRow';
import { useNextPage } from './useNextPage';
import { useScrollMargin } from './useScrollMargin';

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
  const rows = useSyncExternalStore(feed.subscribe, feed.getRows);
  return {
    list,
    count: rows.length,
    getItemKey: useCallback((index: number) => rows[index].id, [rows]),
    estimateSize: () => 300,
    overscan: OVERSCAN,
    scrollMargin: useScrollMargin(list, scrollEl),
    // Who is at the top sees new posts come; who reads further down stays where they are.
    anchorTo: feed.isReadFromTop ? ('start' as const) : ('end' as const),
    initialOffset: feed.place?.offset,
    initialMeasurementsCache: feed.place?.sizes,
  };
}

interface RowsProps extends VirtualRowsProps {
  list: RefObject<HTMLDivElement | null>;
  virtualizer: ReactVirtualizer<HTMLElement, HTMLElement> | ReactVirtualizer<Window, HTMLElement>;
}

function Rows({ feed, loadMore, list, virtualizer }: RowsProps) {
  const rows = feed.getRows();
  const { startIndex = 0, endIndex = 0 } = virtualizer.range ?? {};
  const { length } = rows;
  // biome-ignore lint/correctness/useExhaustiveDependencies: rows that have just come are in sight, too.
  useEffect(() => feed.show(startIndex, endIndex), [feed, startIndex, endIndex, length]);
  const isNearEnd = endIndex + OVERSCAN + THRESHOLD >= length;
  useNextPage(isNearEnd && length < feed.total, rows, loadMore);

  useLayoutEffect(
    () => () => {
      feed.place = { offset: virtualizer.scrollOffset ?? 0, sizes: virtualizer.takeSnapshot() };
    },
    [feed, virtualizer],
  );

  const { scrollMargin } = virtualizer.options;
  return (
    <FeedList ref={list} style={{ position: 'relative', height: virtualizer.getTotalSize() }}>
      {virtualizer.getVirtualItems().map(({ key, index, start, size }) => (
        <div
          key={key}
          ref={virtualizer.measureElement}
          data-index={index}
          style={{
            position: 'absolute',
            top: start - scrollMargin,
            width: '100%',
            minHeight: rows[index].entry ? undefined : size,
          }}
        >
          <FeedRow entry={rows[index].entry} index={index} total={feed.total} />
        </div>
      ))}
    </FeedList>
  );
}
