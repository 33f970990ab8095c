import type { FeedType } from '../records/menu';
import type { NotificationSettings, UserConfig } from '../records/user';
import { changeSession, getSessionInfo } from './sessionRecord';
import { getUser } from './user';

/** The user's own settings, empty for visitors. */
export function getUserConfig(): UserConfig {
  return getUser()?.config ?? {};
}

export function getNotificationSettings(): NotificationSettings {
  return getUserConfig().notificationSettings ?? {};
}

/** Whether the user has switched chat off. */
export function isChatOptOut(): boolean {
  return Boolean(getUserConfig().chatOptOut);
}

/** Whether the user forbids the tracking of usage. */
export function hasPreventTracking(): boolean {
  return Boolean(getUserConfig().preventTracking);
}

/** The kind of feed that the user last chose for a news page. */
export function getFeedTypePreference(menuItemID: string): FeedType | undefined {
  return getSessionInfo().feedTypes?.[menuItemID];
}

export function setFeedTypePreference(menuItemID: string, type: FeedType): void {
  changeSession({ feedTypes: { ...getSessionInfo().feedTypes, [menuItemID]: type } });
}
