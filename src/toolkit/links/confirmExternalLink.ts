import { appEnvironment } from '../../core/environment/appEnvironment';
import { isBackendFile } from '../../core/navigation/addresses';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { defaultOnError } from '../ui/failures';
import { openOutsideLink } from './openOutsideLink';

/** Asks before the user leaves the client, if the edition wants that; false when it doesn't ask for this link. */
export function confirmExternalLink(anchor: HTMLAnchorElement): boolean {
  const isExempt =
    !appEnvironment.getWhitelabelOption('showExternalLinkWarning') ||
    // Without an address, or with that of a place on the page, nobody leaves.
    /^(#|$)/.test(anchor.getAttribute('href') ?? '') ||
    anchor.matches('.default-link-handling, .default-link-handling > a') ||
    anchor.href.startsWith('mailto:') ||
    isOwnFile(anchor);
  if (isExempt) return false;
  ask(anchor.href).catch(defaultOnError);
  return true;
}

/** Whether the link leads to a file of the backend, which has several addresses. */
function isOwnFile({ origin, pathname }: HTMLAnchorElement): boolean {
  const { baseURL, webURLs } = appEnvironment.system;
  const servers = [window.location.origin, authMgr.getWebURL(), baseURL, webURLs.media];
  return isBackendFile(pathname) && servers.some((server) => `${server}/`.startsWith(`${origin}/`));
}

async function ask(address: string): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const text = (part: string) => i18n.get(`post.link.external.warning.${part}`);
  new Dialog(
    {
      type: 'confirm',
      headline: text('headline'),
      content: text('text'),
      cancelButtonText: text('cancel'),
      okButtonText: text('ok'),
      okButtonLink: address,
    },
    (event) => openOutsideLink('new window', event, address),
  );
}
