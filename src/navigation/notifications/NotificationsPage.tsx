/*
 * Puts the inbox on a page with a close button in its header. The page holds no notifications
 * itself: `NotificationInbox` draws them, and a pull goes to the shared `notificationsManager`.
 */
import { vel } from '../../core/root/vel';
import { withCloseButton } from '../../toolkit/header/createCloseButton';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { NotificationCenterConstants } from './NotificationCenterConstants';
import { NotificationInbox } from './NotificationInbox';
import { notificationsManager } from './NotificationsManager';

/** The notifications on phones; desktops show them in their header. */
class NotificationsPage extends ComponentPage {
  protected override readonly titleKey = 'notifications.title';
  protected override readonly transition = 'slide-bottom';

  protected override getIsOverlay({ asPage }: PageData): boolean {
    return vel.mobile && !asPage;
  }

  protected override getHeader(usual: HeaderOptions): HeaderOptions {
    return withCloseButton(usual, (event) => this._onClose(event));
  }

  /**
   * Resolves even when loading fails, because `loadNew` reports that itself. It does nothing
   * unless the inbox is marked as active, and after a successful load it marks all as seen.
   */
  refreshOnPull(): Promise<void> {
    return notificationsManager.loadNew();
  }

  override render() {
    return <NotificationInbox />;
  }
}

export const notificationsPage = new NotificationsPage(NotificationCenterConstants.PAGE_NAME);

declare module '../../core/registry/modules' {
  interface RegistryModules {
    NotificationsPage: NotificationsPage;
  }
}
