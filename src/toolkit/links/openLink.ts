import { sanitizeURL } from '../../core/dom/sanitize';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { getAbsoluteURL, isForOtherApp } from './addresses';
import { mapsValidation } from './linkPatterns';
import type { ClickedLink, OpenLinkOptions } from './OpenLinkOptions';
import { openInApp } from './openInApp';
import { openOutside } from './openOutside';
import { scrollToElementByHash } from './pageScrolling';
import { needsMediaToken, openSecureMedia } from './secureMedia';

/** Whether only the device itself can show what the address leads to. */
function belongsToDevice(address: string): boolean {
  const isMap = vel.mobile && mapsValidation.test(address);
  const isPDF = vel.native === 'android' && /\.pdf(?:[?#]|$)/i.test(address);
  // The in-app view of that version refuses plain connections.
  const isPlainOnOldIOS = vel.native === 'ios' && vel.os_version?.startsWith('9.') && /^http:/i.test(address);
  return isForOtherApp(address) || isMap || isPDF || Boolean(isPlainOnOldIOS);
}

/** Opens a clicked link or an address outside the current page; true leaves it to the browser to follow the link. */
export function openLink(
  options: OpenLinkOptions | null | undefined,
  target: ClickedLink | string | null | undefined,
): boolean {
  if (!target) return false;
  const event = typeof target === 'string' ? undefined : target;
  const element = (event?.target as Partial<Element> | null | undefined)?.closest?.('a') ?? undefined;
  const address = sanitizeURL(typeof target === 'string' ? target : element?.getAttribute('href'));
  const chosen = { ...options };

  const isVetoed = () =>
    navigationMgr.beforeNavigation?.(getAbsoluteURL(address), { options: chosen, event }) === false;
  if (address && !isVetoed()) {
    if (needsMediaToken(address))
      openSecureMedia(address, element, (withToken) => openLink(options, withToken));
    else if (address.startsWith('#')) scrollToElementByHash(address);
    else if (!chosen.useDefault && !belongsToDevice(address)) openInApp(address, chosen, element);
    else if (!openOutside(address, chosen, element)) return true;
  }
  if (element) event?.preventDefault();
  return false;
}
