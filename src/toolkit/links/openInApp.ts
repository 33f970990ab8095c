import { hasNativeSide } from '../../core/bridge/bridge';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { getAbsoluteURL, isAppAddress } from './addresses';
import { parseInternalLink } from './internalLinks';
import type { OpenLinkOptions } from './OpenLinkOptions';

const showFailure = (error: ApiError) => getGrowlAdapter().show(error, { type: 'error' });

/** Opens the address without leaving the page: as a page of the app, in a frame, a tab of the phone app or a new window. */
export function openInApp(address: string, options: OpenLinkOptions, link?: Element): void {
  const url = getAbsoluteURL(address);
  if (options.iframe) {
    navigationMgr._navigate('external', { url, options }).catch(showFailure);
    return;
  }
  // A full address of the client's own site was meant to open beside the page.
  const isPath = address.startsWith('/') || isAppAddress(address);
  const path = isPath && parseInternalLink(link, address);
  if (path) navigationMgr.goTo(path);
  else if (hasNativeSide) openTab(url, options).catch(showFailure);
  else window.open(url, '_blank', 'noopener');
}

/** Only the phone app has tabs, so the start brings no code for them. */
async function openTab(url: string, options: OpenLinkOptions): Promise<void> {
  const { title, useBrandedTab, iosNavbar, basicAuth, callback } = options;
  const { openNativeTab } = await import('./openNativeTab');
  openNativeTab(url, {
    title: title || (useBrandedTab ? i18n.get('app.title') : undefined),
    navigationToolbar: iosNavbar,
    basicAuth,
    onTabClosed: callback && (() => callback()),
  });
}
