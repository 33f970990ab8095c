import type { RegistryModules } from '../registry/modules';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { isClient } from '../session/area';
import { ignoreMissing } from './ignoreMissing';
import type { NavigationState } from './NavigationState';
import { isSignInPage } from './signInPages';

/** Only the client on iOS colours the phone's status bar. */
function changeStatusBar(change: (ui: RegistryModules['vel.util.ui']) => void): void {
  if (isClient() && vel.native === 'ios') zarn.load('vel.util.ui').then(change).catch(ignoreMissing);
}

/** Gives the status bar the branch's style over an overlay that covers the bare sign-in page. */
export function adaptStatusBar(nav: NavigationState): void {
  if (!isSignInPage(nav.page) || nav.page?.header) return;
  changeStatusBar((ui) => ui.setStatusBarStyle(ui.getBranchStatusBarStyle()));
}

/** Takes the style back when the last overlay over the sign-in page closes. */
export function resetStatusBar(nav: NavigationState): void {
  if (nav.history.length === 2 && isSignInPage(nav.history[0])) {
    changeStatusBar((ui) => ui.resetStatusBarStyle());
  }
}
