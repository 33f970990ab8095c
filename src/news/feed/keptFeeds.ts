import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { FeedType } from '../../core/records/menu';
import type { Feed } from './Feed';

interface KeptFeed {
  feedType: FeedType;
  feed: Feed;
}

const left = new Map<string, KeptFeed>();

/** Keeps the feed of a news page that the reader leaves. */
export function keepFeed(menuItemID: string, kept: KeptFeed): void {
  left.set(menuItemID, kept);
}

/** The feed as it was left, for a reader who steps back in the browser's history; others begin with what is new. */
export function takeKeptFeed(menuItemID: string): KeptFeed | undefined {
  const kept = left.get(menuItemID);
  left.delete(menuItemID);
  return navigationMgr.attempt?.change === 'POP' ? kept : undefined;
}
