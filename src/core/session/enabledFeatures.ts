import { featureFlags } from '../environment/featureFlags';
import { vel } from '../root/vel';
import { authMgr } from './authMgr';

/** Whether the session shows the notification centre; temporary users have none. */
export function isNotificationCenterEnabled(): boolean {
  return !authMgr.isTemporaryUser() && featureFlags.has('notification_center');
}

/** Whether the session offers the launchpad; temporary users have none. */
export function isLaunchpadEnabled(): boolean {
  return !authMgr.isTemporaryUser() && featureFlags.has('launchpad');
}

/** Whether phones show the toolbar, which the branch chooses for its people and for visitors each. */
export function isToolbarEnabled(): boolean {
  const isForUser = authMgr.hasUser() && featureFlags.has('preview_client_toolbar');
  return isForUser || (Boolean(vel.isPublic) && featureFlags.has('preview_client_toolbar_public'));
}

/** Whether the menu stands across the top of the pages, as the branch can choose for desktops, and not beside them. */
export function isMegaMenuEnabled(): boolean {
  return authMgr.hasUser() && !vel.native && !vel.mobile && featureFlags.has('mega_menu');
}

/** Classes by which styles leave room for the menu. */
export const getMenuClasses = (): string[] =>
  isMegaMenuEnabled() ? ['with-mega-menu', 'without-sidebar'] : [];
