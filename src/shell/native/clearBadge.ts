import { bridge } from '../../core/bridge/bridge';

/** Takes the number of unread messages off the app's icon. */
export function clearBadge(): void {
  bridge.setBadgeNumber(0).catch((error) => console.warn('The badge could not be cleared', error));
}
