import { featureFlags } from '../../core/environment/featureFlags';
import type { MenuItem } from './MenuItem';
import { SidebarChannelListVisibility } from './SidebarChannelListVisibility';

export function isNewsFolder({ restrictedPluginId }: MenuItem): boolean {
  return restrictedPluginId === 'news';
}

/** Whether a click opens a page; some branches let folders only show what they hold. */
export function isMenuItemClickable(item: MenuItem): boolean {
  const opensPage = !item.hasChildren || isNewsFolder(item);
  return opensPage || !featureFlags.has('mega_menu_folders_not_clickable');
}

/** Whether nothing is shown beneath the entry. */
export function isMenuItemWithoutFlyout({ hasChildren, sidebarChannelList }: MenuItem): boolean {
  return !hasChildren || sidebarChannelList === SidebarChannelListVisibility.NEVER;
}
