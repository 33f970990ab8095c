import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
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

/** Shows or hides the mark on a header's button, which is made when it is first needed. */
function toggleBadge(header: Element | null, selector: string, isShown: boolean): void {
  const button = header?.querySelector(selector);
  if (!button) return;
  const attributes = { 'data-label': '', label: '' };
  const badge =
    button.querySelector('.unread-count') ??
    domUtil.createEl('span', 'unread-count hidden', null, attributes, button);
  badge.classList.toggle('hidden', !isShown);
}

/** Marks the header's menu button while something is unread. */
export function updateUnreadBadge(header: Element | null): void {
  const selector = appEnvironment.isAndroid ? '.back' : '.menu-button.right';
  toggleBadge(header, selector, shouldShowUnreadBadge());
}

/** Marks the header's menu button while a newer version of the phone app waits. */
export function updateUpdateBadge(header: Element): void {
  if (vel.native !== 'android') return;
  toggleBadge(header, '.menu-button.right, .public-info-button.right', authMgr.isUpdateAvailable());
}

unreadCountService.on('hasUnreadsChanged', () => {
  if (vel.mobile) updateUnreadBadge(document.querySelector('.page-header'));
});
