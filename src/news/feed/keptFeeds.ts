import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { FeedType } from '../../core/records/menu';
import type { Feed } from './Feed';

interface KeptFeed {
  /** Absent where the page finds the type by itself. */
  feedType?: FeedType;
  feed: Feed;
}

const keptFeeds = new Map<string, KeptFeed>();

/** Keeps the feed of a page that the reader leaves. */
export function keepFeed(page: string, kept: KeptFeed): void {
  keptFeeds.set(page, kept);
}

/** The feed as it was left, for a reader who steps back in the browser's history; others begin with what is new. */
export function takeKeptFeed(page: string): KeptFeed | undefined {
  const kept = keptFeeds.get(page);
  keptFeeds.delete(page);
  return navigationMgr.attempt?.change === 'POP' ? kept : undefined;
}
