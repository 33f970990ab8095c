import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';

/** Closes an overlay for whoever asked for it, such as a click on its back button. */
export function closeOverlay(page: PageObject, event?: Event | null, options?: HideOptions): void {
  // The browser of that system would give the click to the page below as well.
  if (appEnvironment.isIOS && !vel.native) event?.stopPropagation?.();
  // Without options, people go back themselves. What they have tapped here and not waited for doesn't come after them.
  if (vel.mobile && !options) navigationMgr.stayHere();
  navigationMgr.hideOverlay(page, options);
}

/** The class of the movement with which overlays come and go on this device. */
export function getOverlayTransition(): 'slide-right' | 'slide-bottom' {
  return appEnvironment.isIOS ? 'slide-right' : 'slide-bottom';
}
