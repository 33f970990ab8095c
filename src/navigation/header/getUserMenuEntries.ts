import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { AdminPrefix } from '../../toolkit/admin/AdminPrefix';
import { IconGlyph, type IconName } from '../../toolkit/icons/IconGlyph';
import { isUserMenuIconRow, isUserMenuInSidebar } from './userMenuPlace';

/** How many icons the row beside the user's name has room for before groups and channels are left out. */
const ROW_LENGTH = 2;

const divider: MenuNode = { id: 'divider' };

/** What belongs to the signed-in user rather than to the branch, as entries for this device's user menu. */
export function getUserMenuEntries(): MenuNode[] {
  const isDesktop = !vel.mobile;
  const inSidebar = isUserMenuInSidebar();
  // A wide screen has room for these pages beside the drawer; a small one lays them over it.
  const asPage = inSidebar && !vel.compact ? '/page' : '';
  const entries: MenuNode[] = [];
  const add = (id: string, icon: IconName, link: string, more?: Partial<MenuNode>) =>
    entries.push({ id, link, config: { icon: IconGlyph[icon] }, ...more });
  const hasRoom = () => !isUserMenuIconRow() || entries.length < ROW_LENGTH;

  if (hasProfile()) {
    // On desktops the user's name takes the title's place.
    add('profile', 'person', `/profile/${authMgr.getUserId()}${asPage}`, {
      title: isDesktop ? ' ' : undefined,
    });
    if (isDesktop) entries.push(divider);
  }
  if (isDesktop && authMgr.hasRight('ACCESS_ADMIN')) {
    add(AdminPrefix.getPrefix().toLowerCase(), 'settings', '/admin', { target: '_blank' });
  }
  if (!featureFlags.has('no_bookmarking')) add('bookmarks', 'star', `/bookmarks${asPage}`);
  if (authMgr.hasGroups() && hasRoom()) {
    add('groups', 'group', `/settings/groups${asPage}`, { title: i18n.get('settings.groups.manage') });
  }
  if (featureFlags.has('preview_channel_subscriptions') && hasRoom()) {
    const link = `/settings/channels${inSidebar ? '/page' : ''}`;
    add('channels', 'settings', link, { title: i18n.get('settings.channels.manage') });
  }
  add('settings', 'settings2', `/settings${asPage}`, { marker: authMgr.isUpdateAvailable() });
  if (isDesktop) {
    entries.push(divider);
    add('logout', 'logout', '#');
  }
  return entries;
}

function hasProfile(): boolean {
  if (appEnvironment.getWhitelabelOption('disableProfile')) return false;
  if (isUserMenuInSidebar()) return !vel.compact;
  return !(appEnvironment.isAndroid && vel.getHomeLink().startsWith('/profile'));
}
