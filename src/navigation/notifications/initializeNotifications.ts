import { unreadCountService } from '../../core/links/UnreadCountService';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isNotificationCenterEnabled } from '../../core/session/enabledFeatures';

let hasStarted = false;

/** Begins to keep the notifications up to date while the client is on screen; nobody waits for the first ones. */
export async function initializeNotifications(): Promise<void> {
  if (hasStarted || !authMgr.hasUser() || !isNotificationCenterEnabled()) return;
  hasStarted = true;
  const { notificationsManager } = await import('./NotificationsManager');
  notificationsManager.on('unseenCount', ({ unseen }) =>
    unreadCountService.toggleUnseenNotifications(unseen > 0),
  );

  let isOnScreen = document.visibilityState !== 'hidden';
  const follow = async () => {
    await notificationsManager.reload();
    // The client may have left the screen meanwhile.
    if (isOnScreen) await notificationsManager.startLiveUpdate();
  };
  vel.addAppResumeListener(() => {
    isOnScreen = true;
    void follow();
  });
  vel.addAppPauseListener(() => {
    isOnScreen = false;
    notificationsManager.stopLiveUpdate();
  });
  void follow();
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    initializeNotifications: typeof initializeNotifications;
  }
}
