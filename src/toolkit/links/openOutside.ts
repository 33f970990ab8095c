import { bridge, hasNativeSide } from '../../core/bridge/bridge';
import { callNative, nativeModule } from '../../core/bridge/nativeBridge';
import { vel } from '../../core/root/vel';
import { decodeURLPart } from '../../core/util/decodeURLPart';
import { getAbsoluteURL } from './addresses';
import { mapsValidation } from './linkPatterns';
import type { OpenLinkOptions } from './OpenLinkOptions';

/** Opens the mail app with what the address says. */
function composeMail(address: string): void {
  const [, to, query = ''] = /^mailto:([^?]*)\??(.*)/is.exec(address) as RegExpExecArray;
  // In mail addresses a plus sign is no space.
  const fields = new URLSearchParams(query.replaceAll('+', '%2B'));
  const [subject, body] = ['subject', 'body'].map((name) => fields.get(name) ?? '');
  void bridge.composeMail({ to: decodeURLPart(to), subject, body });
}

/** Opens the map app that the phone has. */
async function openMap(address: string): Promise<void> {
  const query = address.replace(mapsValidation, '');
  const utils = nativeModule('utils');
  const preferred = 'comgooglemaps://';
  const hasPreferred = await callNative((...ends) => utils.canOpenURL(preferred, ...ends)).then(
    () => true,
    () => false,
  );
  window.location.href = `${hasPreferred ? preferred : 'maps://'}?${query}`;
}

/** Hands the address to the device; false when the browser does that best by following the clicked link. */
export function openOutside(
  address: string,
  { title }: OpenLinkOptions,
  link: HTMLAnchorElement | undefined,
): boolean {
  const isMail = /^mailto:/i.test(address);
  const isWeb = /^https?:/i.test(getAbsoluteURL(address));
  if (vel.native === 'ios' && hasNativeSide) {
    if (isMail) composeMail(address);
    else if (mapsValidation.test(address)) void openMap(address);
    else nativeModule('utils').openURL(getAbsoluteURL(address));
  } else if (isMail && !vel.native && !vel.mobile) {
    // Mail programs on the web would take the place of the client.
    window.open(`/mail/mail.html#${address}`, title);
  } else if (link) {
    return false;
  } else if (vel.native || !isWeb) {
    window.location.href = address;
  } else {
    window.open(address, '_blank', 'noopener');
  }
  return true;
}
