import { vel } from '../../core/root/vel';
import { openLink } from './openLink';

/**
 * How a link out of the client opens in browsers: as it is written, which can be in place of the client, or in a window of
 * its own. The phone app has one way for all: a tab inside the app on iOS, the device's browser on Android.
 */
export type WayOut = 'as written' | 'new window';

/** Opens a clicked link outside the client; true leaves it to the browser to follow the link. */
export function openOutsideLink(wayOut: WayOut, event: Event, address: string | null): boolean {
  const useDefault = vel.native ? vel.native === 'android' : wayOut === 'as written';
  // In the phone app there is no window that the link itself could open.
  const isAddressNeeded = vel.native && wayOut === 'new window';
  return openLink({ useDefault }, isAddressNeeded && address ? address : event);
}
