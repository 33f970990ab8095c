import { appSchemePattern } from '../../core/dom/urlPatterns';
import { isBackendFile, splitAnchorLink, toSitePath } from '../../core/navigation/addresses';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { tryMakingRelativeLink } from './addresses';
import { scrollToElementByHash } from './pageScrolling';

export { splitAnchorLink };

/** Whether the path leads out of the area that is shown: the client, or the administration. */
function leavesArea(path: string): boolean {
  const isPrivileged = /^\/(?:admin|control)/.test(path);
  return isPrivileged ? authMgr.isClient() : authMgr.isPrivilegedArea();
}

/**
 * The in-app path of a link, by default of the element's own address; null for one that leads out of the app, and for
 * one into another area unless that is allowed.
 */
export function parseInternalLink(
  element?: Element | null,
  address = element?.getAttribute('href'),
  anyArea?: boolean,
): string | null {
  if (!address) return null;
  // What follows the path may hold codes whose case matters.
  const link = tryMakingRelativeLink(address.trim()).replace(/^[^?#]*/, (path) => path.toLowerCase());
  const appPath = link.replace(appSchemePattern(), '');
  const path = (appPath === link ? link : toSitePath(appPath)).replace(/^\/openlink\//, '/');
  // Browsers read two slashes as the start of another site's address.
  if (/^[\\/]{2}/.test(path) || path.includes('/external/') || isBackendFile(path)) return null;
  if (!path.startsWith('/') && !element?.classList.contains('internal-link')) return null;
  return anyArea === true || !leavesArea(path) ? path : null;
}

/** Whether the address is an anchor into the page that is shown. */
export function isLocalAnchorLink(address: string): boolean {
  const { link, hash } = splitAnchorLink(address);
  const { origin, pathname, search } = window.location;
  const { menuId } = document.documentElement.dataset;
  const shown = [pathname, pathname + search];
  // On mobile the address bar doesn't name the page.
  if (vel.mobile) shown.push(`/${navigationMgr.getCurrentURL()}`);
  const isShownMenuItem = Boolean(vel.mobile && menuId && link.endsWith(menuId));
  const isShown = !link || shown.some((path) => [path, origin + path].includes(link));
  return Boolean(hash) && (isShown || isShownMenuItem);
}

/** Scrolls to the element that the address's anchor names. */
export function handleLocalAnchorLink(address: string): void {
  scrollToElementByHash(splitAnchorLink(address).hash);
}
