import type { FeedType, MenuNode } from '../../core/records/menu';
import { authMgr } from '../../core/session/authMgr';

/** The types of feed that a news page offers. */
export function getFeedTypes(item?: MenuNode | null): FeedType[] {
  return item?.feedTypes?.length ? item.feedTypes : ['dashboard'];
}

/** The type to show: the present one if the page still offers it, else the one chosen last, else the channels. */
export function chooseFeedType(item: MenuNode, present?: FeedType): FeedType {
  const types = getFeedTypes(item);
  const wanted = [present, authMgr.getFeedTypePreference(item.id), 'dashboard'] as const;
  return wanted.find((type) => type && types.includes(type)) ?? types[0];
}
