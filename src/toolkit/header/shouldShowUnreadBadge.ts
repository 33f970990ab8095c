import { unreadCountService } from '../../core/links/UnreadCountService';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';

/** Whether the button that opens the sidebar points to something new there. */
export function shouldShowUnreadBadge(): boolean {
  return (
    Boolean(unreadCountService.getGlobalUnreadCount()) ||
    unreadCountService.hasUnseenNotifications() ||
    (vel.native === 'ios' && authMgr.isUpdateAvailable())
  );
}
