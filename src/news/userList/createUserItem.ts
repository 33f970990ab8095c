/*
 * Builds the row for one reaction: picture and name, as a link where there is a user and profiles
 * are not switched off, otherwise as a plain span.
 */
import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { Reaction } from '../../core/records/reaction';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { name } from '../../toolkit/names/names';

/** One person of the list, on the way to the profile; people whose account is gone have none. */
export function createUserItem({ user }: Reaction): HTMLElement {
  const hasProfile = user && !appEnvironment.getWhitelabelOption('disableProfile');
  const item = hasProfile
    ? domUtil.createEl('a', 'user-list-item internal-link', null, {
        href: `/profile/${encodeURIComponent(user.id)}`,
      })
    : domUtil.createEl('span', 'user-list-item');
  // Only a row that leads somewhere is marked, and only on touch devices.
  item.classList.toggle('clickable', Boolean(hasProfile && vel.touch));
  // A string passed to append becomes a text node, so markup in it is not parsed.
  item.append(getUserPic(user, vel.mobile ? 32 : 28), user ? name(user) : i18n.get('user.deleted'));
  cacheMgr.saveUser(user);
  return item;
}
