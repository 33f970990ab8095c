import { vel } from '../root/vel';
import { call } from './call';
import type { PendingCall } from './PendingCall';

/** Reports what the user did, under an address of its own if one is given. */
export function trackEvent(event: string, data?: object, url = 'tracking/event'): PendingCall<void> {
  return call(url, { event, data, client: vel.eventClient }, { type: 'POST', apiPath: '' });
}
