import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { renderActor } from '../../toolkit/names/actor';
import { name } from '../../toolkit/names/names';
import { fillUserMenuList } from '../header/fillUserMenuList';
import { isUserMenuIconRow } from '../header/userMenuPlace';

/** The head of a phone's sidebar: the way to one's profile and, on small screens, the user menu as a row of icons. */
export function createProfileHeader(): HTMLElement | null {
  const user = authMgr.getUser();
  const hasProfile = !appEnvironment.getWhitelabelOption('disableProfile');
  const hasIcons = isUserMenuIconRow();
  if (!user || !vel.mobile || !(hasProfile || hasIcons)) return null;
  const header = domUtil.createEl('div', 'profile-header');
  if (hasProfile) {
    const separate = hasIcons && window.innerWidth < 360;
    const options = { withImage: true, imageSize: 28, linkAll: true, allowEmptyName: true, separate };
    const profile = renderActor(user, options);
    // Who signs in with a code alone may have no name.
    profile.ariaLabel = [i18n.get('menu.profile'), name(user, null)].filter(Boolean).join(', ');
    header.append(profile);
  }
  if (hasIcons) fillUserMenuList(domUtil.createEl('div', 'menu-list', null, null, header));
  return header;
}
