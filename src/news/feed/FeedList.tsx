import type { CSSProperties, ReactNode, Ref } from 'react';
import { ErrorBoundary } from '../../toolkit/frame/ErrorBoundary';
import type { FeedEntry } from './FeedEntry';
import { NewsFeedItem } from './NewsFeedItem';

interface FeedListProps {
  ref?: Ref<HTMLDivElement>;
  style?: CSSProperties;
  children: ReactNode;
}

/** The element that holds the rows of a feed. */
export function FeedList({ ref, style, children }: FeedListProps) {
  return (
    <div ref={ref} className="news-feed-list" role="feed" style={style}>
      {children}
    </div>
  );
}

interface FeedRowProps {
  entry: FeedEntry;
  index: number;
  /** The server's count of all entries. */
  total: number;
}

/** One entry of a feed at its place. */
export function FeedRow({ entry, index, total }: FeedRowProps) {
  const isLast = index > 0 && index === total - 1;
  return (
    <ErrorBoundary of={entry}>
      <NewsFeedItem data={entry} idx={index} isFirst={index === 0} isLast={isLast} />
    </ErrorBoundary>
  );
}
