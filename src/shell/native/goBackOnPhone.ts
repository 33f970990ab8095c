import { closeTopLayer, getTopDialog } from '../../core/navigation/layers';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { getRuntime } from '../../core/slots/runtimeSlot';
import { i18n } from '../../core/texts/i18n';

let mayLeave = false;
let lastStep: Promise<void> = Promise.resolve();

/** Answers the phone's back button. While an overlay moves, none can close, so each press waits for the step before. */
export function goBackOnPhone(leaveApp: () => void): Promise<void> {
  lastStep = lastStep
    .catch(() => {})
    .then(navigationMgr.waitForOverlays)
    .then(() => goBack(leaveApp));
  return lastStep;
}

/**
 * Closes what lies on top, else shows the menu, else leaves the app. The menu stays open then; if the button closed it too,
 * nobody would get out.
 */
function goBack(leaveApp: () => void): void {
  if (closeTop()) return;
  navigationMgr.stayHere();
  if (navigationMgr.canOpenSidebar()) void navigationMgr.openSidebar();
  else if (mayLeave) leaveApp();
  else askForSecondPress();
}

/** Closes a viewer, a dialog or what is open in it, an action sheet, the user menu, a search or an overlay; false when there is only a full page. */
function closeTop(): boolean {
  const gallery = zarn.find('activeGallery');
  const modal = [...document.querySelectorAll('[aria-modal="true"]:not(.closing)')].at(-1);
  const top = navigationMgr.getPage();
  if (gallery && !gallery.isCovered()) gallery.close();
  else if (modal && !getTopDialog()?.widget.contains(modal)) pressEscape(modal);
  else if (closeTopLayer()) return true;
  else if (top?._isSearchOpen?.() && top._closeSearch) top._closeSearch();
  else if (top !== navigationMgr.page && top?._onClose) top._onClose();
  else return false;
  return true;
}

/** Action sheets are on no list, but the Escape key closes them, too. */
function pressEscape(modal: Element): void {
  modal.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', code: 'Escape', bubbles: true }));
}

/** The next press leaves the app, unless the user goes on in between. */
function askForSecondPress(): void {
  void getRuntime().toast(i18n.get('native.quit'));
  mayLeave = true;
  const goOn = () => {
    mayLeave = false;
  };
  document.documentElement.addEventListener('click', goOn, { once: true });
}
