import type { FeedEntry } from './FeedEntry';
import { NewsFeedItem } from './NewsFeedItem';

interface FeedRowProps {
  /** Absent while the entry is on its way back into memory. */
  entry?: FeedEntry;
  index: number;
  /** The server's count of all entries. */
  total: number;
}

/** One entry of a feed at its place. */
export function FeedRow({ entry, index, total }: FeedRowProps) {
  if (!entry) return null;
  const isLast = index > 0 && index === total - 1;
  return <NewsFeedItem data={entry} idx={index} isFirst={index === 0} isLast={isLast} />;
}
