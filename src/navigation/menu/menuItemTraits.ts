import { FeatureFlag } from '../../core/environment/FeatureFlag';
import { authMgr } from '../../core/session/authMgr';
import type { MenuItem } from './MenuItem';
import { SidebarChannelListVisibility } from './SidebarChannelListVisibility';

export function isNewsFolder({ restrictedPluginId }: MenuItem): boolean {
  return restrictedPluginId === 'news';
}

/** Whether a click opens a page; some branches let folders only show what they hold. */
export function isMenuItemClickable(item: MenuItem): boolean {
  const opensPage = !item.hasChildren || isNewsFolder(item);
  return opensPage || !authMgr.hasFlag(FeatureFlag.MEGA_MENU_FOLDERS_NOT_CLICKABLE);
}

/** Whether nothing is shown beneath the entry. */
export function isMenuItemWithoutFlyout({ hasChildren, sidebarChannelList }: MenuItem): boolean {
  return !hasChildren || sidebarChannelList === SidebarChannelListVisibility.NEVER;
}
