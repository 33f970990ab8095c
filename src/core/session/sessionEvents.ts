import { Emitter } from '../events/Emitter';
import type { MenuNode } from '../records/menu';
import type { NotificationSettings, SessionUser } from '../records/user';

/** What the session manager announces, with what it hands to listeners. */
export interface SessionEvents {
  /** The entries of the menu's top level. */
  menuChanged: MenuNode[];
  /** The menu has been loaded again, changed or not; its root node. */
  menuRefreshed: MenuNode;
  branchChanged: undefined;
  branchConfigChanged: undefined;
  branchLocalesChanged: undefined;
  userLocaleChanged: undefined;
  rightsChanged: undefined;
  userInfoChanged: SessionUser | null;
  userSystemProfileFieldChanged: SessionUser | null;
  notificationSettingsChanged: NotificationSettings;
}

export const sessionEvents = new Emitter<SessionEvents>();
