/*
 * Builds a user's picture as a DOM element outside React. The size and the force flag choose a
 * stored variant, whose address is resized unless the user has cropped it. Without an address, a
 * span is created and then filled in place with initials and colours. A level badge may finally
 * wrap either form in an outer element.
 */
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { featureFlags } from '../../core/environment/featureFlags';
import type { User } from '../../core/records/user';
import { getImageTransformationData } from '../images/imageAddresses';
import { getAvatarColors, getInitialsFontSize } from './avatarColor';
import { _getUserImageCharacters, getFullName } from './userNames';

const { createEl } = domUtil;

function getAddress(
  user: User,
  variant: 'thumb' | 'icon',
  pixels: number,
  force: boolean,
): string | undefined {
  // The profile's avatar goes before the record's own, and an empty address counts as missing. The
  // other variant is not tried.
  const url = user.profile?.avatar?.[variant]?.url || user.avatar?.[variant]?.url;
  // Its user has cropped the picture, so it is shown as it is.
  const isCropped = Boolean(getImageTransformationData(url)?.c);
  if (!url || (isCropped && !force)) return url;
  const size = { width: pixels, height: pixels, adjustToRetina: true };
  // A forced crop already frames its subject, so faces are looked for only in uncropped pictures.
  return mediaUtil.resizeImage(url, { cMode: 'fill', focusFaces: !isCropped, ...size });
}

/** Puts the user's level on the lower edge of the picture. */
function withLevel(picture: HTMLElement, level: number, size: number): HTMLElement {
  // The square root lets the badge grow more slowly than the picture: 15 px on 24, 25 px on 128.
  const badge = Math.floor(Math.sqrt(2 * size)) + 9;
  const left = size - 15 + (size < 30 ? 10 : 0);
  // Below 30 px the badge is raised by 7 and, above, moved right by 10. Size 24 gives -(5 - 2 - 7)
  // = 4.
  const bottom = -(5 - Math.round(size / 10) - (size < 30 ? 7 : 0));
  const style = `width:${badge}px;height:${badge}px;line-height:${badge}px;font-size:${badge - 4}px;left:${left}px;bottom:${bottom}px`;
  const shownLevel = element('span', 'level-badge', [String(level)], { 'data-size': size, style });
  return element('picture', 'avatar', [picture, shownLevel]);
}

/** Makes an element a coloured badge with initials. */
export function _getAvatarDummy(
  initials: string,
  seed = initials,
  size = 24,
  element?: HTMLElement | null,
): HTMLElement | undefined {
  // The parameter hides the imported `element` function inside this body.
  if (!element) return undefined;
  const fontSize = `${getInitialsFontSize(size)}px`;
  Object.assign(element.style, { ...getAvatarColors(seed), fontSize, lineHeight: `${size}px` });
  element.textContent = initials;
  return element;
}

/** The picture of a user for hand-built pages: the avatar, or the initials; "?" for a deleted account. */
export function getUserPic(user?: User | null, size = 24, force = false, multiplier = 1): HTMLElement {
  const variant = size > 24 || force ? 'thumb' : 'icon';
  // A multiplier of 0 or NaN counts as 1, and smaller values never shrink the request. The shown
  // size stays `size`.
  const pixels = size * Math.max(1, multiplier || 1);
  const src = user ? getAddress(user, variant, pixels, force) : undefined;
  const name = user ? getFullName(user) : '';
  const attributes = {
    'data-user-id': user?.id,
    'data-type': variant,
    'data-size': size,
    'aria-hidden': 'true',
    title: name || undefined,
    style: `width:${size}px;height:${size}px`,
  };
  const picture = src
    ? createEl('img', 'user-pic', null, { ...attributes, src, alt: name })
    : createEl('span', 'user-pic', null, attributes);
  // The span is changed in place, so the return value can be ignored. Without a user, the seed
  // falls back to "?".
  if (!src) _getAvatarDummy(user ? _getUserImageCharacters(user) : '?', user?.id, size, picture);
  const hasLevel = user?.achievementsLevel && featureFlags.has('preview_achievements');
  return hasLevel ? withLevel(picture, user.achievementsLevel?.level ?? 1, size) : picture;
}
