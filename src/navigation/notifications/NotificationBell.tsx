/*
 * Draws the bell as a real link with the number of unseen notifications, read from the manager
 * through useNotifications. A click marks them as seen and then either calls the caller's
 * `openDropdown` or navigates to the notifications page.
 */
import type { ComponentProps, MouseEvent } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { NotificationCenterConstants } from './NotificationCenterConstants';
import { notificationsManager } from './NotificationsManager';
import { useNotifications } from './useNotifications';
import './notificationBell.css';

const { BADGE_LIMIT, BELL_GLYPH, PAGE_NAME, PAGE_PATH, UNSEEN_COUNT_CLASS } = NotificationCenterConstants;

export interface NotificationBellProps extends ComponentProps<'a'> {
  /** Opens the notifications in place; phones always show them as a page. */
  openDropdown?: (event: MouseEvent<HTMLAnchorElement>) => void;
}

/** Tells how many notifications are new, and leads to them. */
export function NotificationBell({ openDropdown, ...attributes }: NotificationBellProps) {
  const translate = useTranslate();
  const unseen = useNotifications('unseenCount', (manager) => manager.unseen);
  // With a limit of 9, a count of 9 shows as 9 and 10 as "9+". Zero becomes an empty string, since
  // React would print a bare 0 in the markup below; the spoken label drops it too.
  const count = unseen > BADGE_LIMIT ? `${BADGE_LIMIT}+` : unseen || '';

  const open = (event: MouseEvent<HTMLAnchorElement>) => {
    event.preventDefault();
    // What surrounds the bell follows links and closes panels on clicks.
    event.stopPropagation();
    // Not awaited, so the list opens without waiting for this to finish.
    void notificationsManager.markAsSeen();
    if (openDropdown && !vel.mobile) openDropdown(event);
    else navigationMgr.goTo(PAGE_PATH);
  };

  // The caller's attributes are spread first, so the bell's own class, address, label and click
  // handler win over them.
  return (
    <a
      {...attributes}
      className={`${vel.mobile ? 'item ' : ''}clickable notification-bell`}
      href={PAGE_PATH}
      data-menu-item-id={PAGE_NAME}
      data-page-id={PAGE_NAME}
      aria-label={[translate('settings.notifications.title'), count].filter(Boolean).join(', ')}
      onClick={open}
    >
      <Icon char={BELL_GLYPH} />
      {count && <span className={UNSEEN_COUNT_CLASS}>{count}</span>}
    </a>
  );
}
