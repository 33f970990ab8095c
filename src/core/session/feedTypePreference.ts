import type { FeedType } from '../records/menu';
import { changeSession, getSessionInfo } from './sessionRecord';

/** The kind of feed that the user last chose for a news page. */
export function getFeedTypePreference(menuItemID: string): FeedType | undefined {
  return getSessionInfo().feedTypes?.[menuItemID];
}

export function setFeedTypePreference(menuItemID: string, type: FeedType): void {
  changeSession({ feedTypes: { ...getSessionInfo().feedTypes, [menuItemID]: type } });
}
