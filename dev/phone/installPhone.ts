import type { NativePlatform } from '../../src/core/root/vel';
import { createNativeBridge } from './createNativeBridge';
import { Phone } from './Phone';

/** Lets the client that loads next in this window find itself in the phone app. */
export function installPhone(platform: NativePlatform): Phone {
  window.phone = new Phone(platform);
  window.nativeBridge = createNativeBridge(window.phone);
  return window.phone;
}
