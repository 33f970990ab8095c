import { authMgr } from './authMgr';

/** Whether the session shows the notification centre; temporary users have none. */
export function isNotificationCenterEnabled(): boolean {
  return !authMgr.isTemporaryUser() && authMgr.hasFlag('notification_center');
}

/** Whether the session offers the launchpad; temporary users have none. */
export function isLaunchpadEnabled(): boolean {
  return !authMgr.isTemporaryUser() && authMgr.hasFlag('launchpad');
}
