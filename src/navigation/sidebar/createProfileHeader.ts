import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isNotificationCenterEnabled } from '../../core/session/enabledFeatures';
import { i18n } from '../../core/texts/i18n';
import { renderActor } from '../../toolkit/names/actor';
import { name } from '../../toolkit/names/names';
import { fillUserMenuList } from '../header/fillUserMenuList';
import { isUserMenuIconRow } from '../header/userMenuPlace';
import { renderNotificationBell } from '../notifications/renderNotificationBell';

/** The head of a phone's sidebar: the ways to one's profile and notifications and, on small screens, the user menu. */
export function createProfileHeader(): HTMLElement | null {
  const user = authMgr.getUser();
  const hasProfile = !appEnvironment.getWhitelabelOption('disableProfile');
  const hasIcons = isUserMenuIconRow();
  const hasBell = isNotificationCenterEnabled();
  if (!user || !vel.mobile || !(hasProfile || hasIcons || hasBell)) return null;
  const header = domUtil.createEl('div', 'profile-header');
  if (hasProfile) {
    // Beside four icons there is room for half a name only, so it takes two lines.
    const separate = hasIcons && (hasBell || window.innerWidth < 360);
    const options = { withImage: true, imageSize: 28, linkAll: true, allowEmptyName: true, separate };
    const profile = renderActor(user, options);
    // Who signs in with a code alone may have no name.
    profile.ariaLabel = [i18n.get('menu.profile'), name(user, null)].filter(Boolean).join(', ');
    header.append(profile);
  }
  const icons = domUtil.createEl('div', 'menu-list', null, null, header);
  if (hasIcons) fillUserMenuList(icons);
  if (hasBell) icons.append(renderNotificationBell());
  return header;
}
