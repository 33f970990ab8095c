import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';

/** Whether the drawer holds the user menu; Android phones open it from the page headers, desktops from the avatar. */
export function isUserMenuInSidebar(): boolean {
  return vel.mobile && !appEnvironment.isAndroid;
}

/** Whether the drawer of a small screen shows the user menu as a row of icons beside the user's name. */
export function isUserMenuIconRow(): boolean {
  return isUserMenuInSidebar() && vel.compact && !appEnvironment.getWhitelabelOption('useSimpleIosSidebar');
}
