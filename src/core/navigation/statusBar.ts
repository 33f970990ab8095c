import type { StatusBarStyle } from '../environment/StatusBarStyle';
import { vel } from '../root/vel';
import { isClient } from '../session/area';
import type { NavigationState } from './NavigationState';

/** The part of `vel.util.ui` that colours the phone's status bar. */
interface StatusBar {
  setStatusBarStyle(style: StatusBarStyle): void;
  getBranchStatusBarStyle(): StatusBarStyle;
  resetStatusBarStyle(): void;
}

function findStatusBar(): Partial<StatusBar> | undefined {
  const { util } = vel as { util?: { ui?: Partial<StatusBar> } };
  return isClient() && vel.platform === 'ios' ? util?.ui : undefined;
}

/** Gives the status bar the branch's style over an overlay that covers the bare sign-in page. */
export function adaptStatusBar(nav: NavigationState): void {
  if (nav.page?.id !== 'login' || nav.page.header) return;
  const statusBar = findStatusBar();
  const style = statusBar?.getBranchStatusBarStyle?.();
  if (style) statusBar?.setStatusBarStyle?.(style);
}

/** Takes the style back when the last overlay over the sign-in page closes. */
export function resetStatusBar(nav: NavigationState): void {
  if (nav.history.length === 2 && nav.history[0].id === 'login') findStatusBar()?.resetStatusBarStyle?.();
}
