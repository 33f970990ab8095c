import { useEffect, useRef } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { Loader } from '../../toolkit/loader/Loader';
import { useTheme } from '../../toolkit/theme/useTheme';
import { useAction } from '../../toolkit/ui/useAction';
import { EntryLoader } from './EntryLoader';
import { EntryRows, findScroller } from './EntryRows';
import { NotificationCenterConstants } from './NotificationCenterConstants';
import { NotificationsBlankSlate } from './NotificationsBlankSlate';
import { notificationsManager } from './NotificationsManager';
import { notificationThemeColors } from './notificationThemeColors';
import { useNotifications } from './useNotifications';
import './notificationInbox.css';

/** Loads the list for somebody who has it open already, and so sees all that comes. */
async function loadFirst(): Promise<boolean> {
  const isLoaded = await notificationsManager.reload();
  if (isLoaded) void notificationsManager.markAsSeen();
  return isLoaded;
}

/**
 * The list of the user's notifications. On phones the page around it scrolls, elsewhere the list itself. Whoever keeps
 * it while it can't be seen says so with `isOpen`, for only a hidden list may take in new entries by itself.
 */
export function NotificationInbox({ isOpen = true }: { isOpen?: boolean }) {
  const inbox = useRef<HTMLDivElement>(null);
  const entries = useNotifications('entriesUpdated', (manager) => manager.entries);
  const isInitialized = useNotifications('entriesUpdated', (manager) => manager.isInitialized);
  const colours = notificationThemeColors(useTheme());

  useEffect(() => {
    notificationsManager.isInboxActive = isOpen;
    return () => {
      notificationsManager.isInboxActive = false;
    };
  }, [isOpen]);

  const showNew = async () => {
    await notificationsManager.loadNew();
    findScroller(inbox.current)?.scrollTo({ top: 0 });
  };

  return (
    <div ref={inbox} className={NotificationCenterConstants.INBOX_CLASS} style={colours}>
      <NewEntries onShow={showNew} />
      {!isInitialized && <EntryLoader load={loadFirst} rows={5} />}
      {isInitialized && !entries.length && <NotificationsBlankSlate />}
      {entries.length > 0 && <EntryRows entries={entries} />}
    </div>
  );
}

/** Offers what has come while the list is on screen. */
function NewEntries({ onShow }: { onShow: () => Promise<void> }) {
  const translate = useTranslate();
  const hasPendingUpdates = useNotifications('pendingUpdates', (manager) => manager.hasPendingUpdates);
  const [isLoading, show] = useAction(onShow);
  return (
    <div className="new-entries" role="status">
      {hasPendingUpdates && !isLoading && (
        <button type="button" onClick={show}>
          <Icon name="upArrow" />
          {translate('notifications.inbox.new-entries')}
        </button>
      )}
      {isLoading && <Loader className="veil" />}
    </div>
  );
}
