import { useCallback, useSyncExternalStore } from 'react';
import { type NotificationsManager, notificationsManager } from './NotificationsManager';

type EventName = Parameters<NotificationsManager['on']>[0];

/** What the manager knows, read again after each event of that name. */
export function useNotifications<Value>(
  event: EventName,
  read: (manager: NotificationsManager) => Value,
): Value {
  const follow = useCallback((listener: () => void) => notificationsManager.on(event, listener), [event]);
  return useSyncExternalStore(follow, () => read(notificationsManager));
}
