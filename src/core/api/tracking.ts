import { call } from './call';
import type { PendingCall } from './PendingCall';

/** Reports what the user did. */
export function trackEvent(event: string, data?: object, url?: string): PendingCall<void> {
  return call('event', { event, data, url }, { type: 'POST', apiPath: 'tracking/' });
}
