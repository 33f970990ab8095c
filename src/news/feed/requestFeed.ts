import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import type { FeedType } from '../../core/records/menu';
import { authMgr } from '../../core/session/authMgr';
import type { FeedAnswer } from './FeedEntry';

let prepared: { key: string; call: PendingCall<FeedAnswer> } | undefined;

/** A feed that was asked for with a session that has ended meanwhile is nobody's. */
const keyOf = (menuItemID: string, feedType: FeedType) => `${authMgr.getUserId()} ${menuItemID} ${feedType}`;

function load(menuItemID: string, feedType: FeedType): PendingCall<FeedAnswer> {
  return api.getMenuItemNewsfeed(menuItemID, feedType, { limit: 15, offset: 0 });
}

/** Asks for the first page of a feed before its news page is there, which then gets the same call. */
export function prepareFeed(menuItemID: string, feedType: FeedType): PendingCall<FeedAnswer> {
  const call = load(menuItemID, feedType);
  prepared = { key: keyOf(menuItemID, feedType), call };
  return call;
}

/** Whether a news page is there that waits for the feed and will show it. */
export const isFeedAwaited = (): boolean => prepared === undefined;

/** The first page of a feed: the one that was asked for early, unless that has failed, else a new one. */
export function requestFeed(menuItemID: string, feedType: FeedType): PendingCall<FeedAnswer> {
  const early = prepared;
  prepared = undefined;
  const isUseful = early?.key === keyOf(menuItemID, feedType) && early.call.state() !== 'rejected';
  return isUseful ? early.call : load(menuItemID, feedType);
}
