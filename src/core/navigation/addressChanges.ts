import { getMicroFrontends } from '../microFrontends/microFrontends';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { isClient } from '../session/area';
import { hasDialogMarker, hasPhotoMarker, toAppPath, withoutMarkers } from './addresses';
import { beginAttempt } from './attempts';
import { type AddressChange, browserHistory } from './browserHistory';
import { closePanels, closeTopLayer, isLeftByLayer, leaveClosedLayers, markTopDialog } from './layers';
import type { NavigationState } from './NavigationState';
import type { NavigationData } from './PageObject';
import { routePath } from './routing';
import { updateTitle } from './titles';

/** Lets the browser finish its step first. */
const PAUSE_MS = 10;

/** Follows a change of the browser's address: to another page, or to what lies over the current one. */
export function followAddress(
  nav: NavigationState,
  change: AddressChange,
  isCorrection = false,
  given?: NavigationData | null,
): void {
  const path = toAppPath(window.location.pathname);
  const route = withoutMarkers(path);
  const shown = isClient() ? route : route.replace(/\/1$/, '');
  // A link whose page didn't come, for want of a connection perhaps, can be followed again.
  const isRepeated = change !== 'POP' && path === route && Boolean(nav.attempt?.change);
  // Websites that are shown inside the client share an address.
  const isOtherSite = change !== 'POP' && route === 'external';
  const isSamePage = shown === vel.currentURL && !isRepeated && !isOtherSite;
  const isInsideChat =
    Boolean(getMicroFrontends()?.chat) &&
    [shown, vel.currentURL].every((address) => address?.startsWith('content/chat'));
  const pathBefore = nav.addressPath;
  nav.addressPath = path;
  vel.currentURL = shown;
  // The separately built chat routes inside itself.
  if (isInsideChat && !isCorrection) return;

  if (isSamePage || isCorrection) {
    // A dialog that is still open needs its entry, wherever the correction led.
    if (isCorrection) markTopDialog();
    if (isCorrection || matchLayers(pathBefore, path)) updateTitle(nav, nav.page);
    return;
  }
  const { hash } = window.location;
  const data: NavigationData = { ...browserHistory.data, ...given, ...(hash && { hash }) };
  if (change === 'POP') {
    // This concerned the page that people left when the entry was made.
    delete data.ignoreHasChanged;
    closePanels();
  }
  const attempt = beginAttempt(nav, change);
  setTimeout(() => {
    if (nav.attempt === attempt) void routePath(nav, route, Object.keys(data).length ? data : null, attempt);
  }, PAUSE_MS);
}

/** Closes the innermost layer or the image viewer that the address has left; false when the address itself steps back. */
function matchLayers(pathBefore: string, path: string): boolean {
  const gallery = zarn.find('activeGallery');
  if (isLeftByLayer(path)) {
    leaveClosedLayers();
    return false;
  }
  if (hasDialogMarker(pathBefore) && !hasDialogMarker(path)) closeTopLayer();
  if (!hasPhotoMarker(path)) gallery?.close();
  return true;
}
