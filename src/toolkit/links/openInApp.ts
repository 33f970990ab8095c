import { hasNativeSide } from '../../core/bridge/bridge';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { getAbsoluteURL, isAppAddress } from './addresses';
import { parseInternalLink } from './internalLinks';
import type { OpenLinkOptions } from './OpenLinkOptions';
import { openNativeTab } from './openNativeTab';

/** Opens the address without leaving the page: as a page of the app, in a frame, a tab of the phone app or a new window. */
export function openInApp(address: string, options: OpenLinkOptions, link?: Element): void {
  const url = getAbsoluteURL(address);
  if (options.iframe) {
    navigationMgr
      ._navigate('external', { url, options })
      .catch((error) => getGrowlAdapter().show(error, { type: 'error' }));
    return;
  }
  // A full address of the client's own site was meant to open beside the page.
  const isPath = address.startsWith('/') || isAppAddress(address);
  const path = isPath && parseInternalLink(link, address);
  if (path) navigationMgr.goTo(path);
  else if (hasNativeSide) openNativeTab(url, toTabOptions(options));
  else window.open(url, '_blank', 'noopener');
}

function toTabOptions({ title, useBrandedTab, iosNavbar, basicAuth, callback }: OpenLinkOptions) {
  return {
    title: title || (useBrandedTab ? i18n.get('app.title') : undefined),
    navigationToolbar: iosNavbar,
    basicAuth,
    onTabClosed: callback && (() => callback()),
  };
}
