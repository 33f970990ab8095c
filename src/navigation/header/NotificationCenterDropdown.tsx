import { useState } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { NotificationBell } from '../notifications/NotificationBell';
import { NotificationInbox } from '../notifications/NotificationInbox';
import { useNotifications } from '../notifications/useNotifications';
import { useHeaderPanel } from './useHeaderPanel';

/** Whether a click closes the notifications: one on a notification does, and one outside of the list. */
export function shouldCloseNotificationDropdown({ target }: Event): boolean {
  const element = target as Element;
  if (element.closest('.tooltip-trigger')) return false;
  return !element.closest('.notification-dropdown') || element.closest('a[role="article"]') !== null;
}

/** The bell, and the notifications that it opens below itself. */
export function NotificationCenterDropdown() {
  const translate = useTranslate();
  const isLoaded = useNotifications('entriesUpdated', (manager) => manager.isInitialized);
  const { button, isOpen, toggle, holder } = useHeaderPanel<HTMLAnchorElement>(
    { shouldClose: shouldCloseNotificationDropdown },
    isLoaded,
  );
  // The list loads what it shows, so it waits until somebody wants to see it.
  const [wasOpened, setWasOpened] = useState(false);
  if (isOpen && !wasOpened) setWasOpened(true);
  return (
    <div {...holder}>
      <NotificationBell ref={button} aria-expanded={isOpen} openDropdown={toggle} />
      <section
        className={`header-panel menu-list notification-dropdown${isOpen ? ' open' : ''}`}
        aria-label={translate('notifications.title')}
        aria-live="polite"
      >
        {wasOpened && <NotificationInbox isOpen={isOpen} />}
      </section>
    </div>
  );
}
