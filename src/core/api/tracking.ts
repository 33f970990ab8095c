import { vel } from '../root/vel';
import { call } from './call';
import type { PendingCall } from './PendingCall';

/** Reports what the user did. */
export function trackEvent(event: string, data?: object, url?: string): PendingCall<void> {
  return call('event', { event, data, url, client: vel.eventClient }, { type: 'POST', apiPath: 'tracking/' });
}
