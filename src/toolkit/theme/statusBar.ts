import { bridge } from '../../core/bridge/bridge';
import { StatusBarStyle } from '../../core/environment/StatusBarStyle';
import type { Branch } from '../../core/records/branch';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getColorLum } from './colourLightness';

let remembered: StatusBarStyle = StatusBarStyle.DARK;

/** The style in which the phone's status bar can be read on the branch's colour. */
export function getBranchStatusBarStyle(branch: Branch | null = authMgr.getBranch(true)): StatusBarStyle {
  const isLight = getColorLum(branch?.colors?.backgroundColor ?? '') > 160;
  return isLight ? StatusBarStyle.DEFAULT : StatusBarStyle.LIGHT_CONTENT;
}

/** Styles the status bar of the iOS app, for a while or until further notice. */
export function setStatusBarStyle(style: StatusBarStyle, remember = false): void {
  if (vel.native !== 'ios') return;
  if (remember) remembered = style;
  void bridge.setStatusBarStyle(style);
}

/** Takes back a style that was set for a while. */
export function resetStatusBarStyle(): void {
  setStatusBarStyle(remembered);
}

export function getRememberedStatusBarStyle(): StatusBarStyle {
  return remembered;
}
