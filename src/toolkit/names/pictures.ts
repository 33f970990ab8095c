/*
 * Chooses and builds the picture of a conversation, and swaps the pictures of a user that are
 * already on the page. A conversation's own image comes first; failing that, a group gets an icon,
 * and any other type goes through `getPartner` to the avatar code that users share.
 */
import { domUtil } from '../../core/dom/domUtil';
import { showInOrder } from '../../core/dom/htmlText';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { sanitize } from '../../core/dom/sanitize';
import type { Conversation } from '../../core/records/conversation';
import type { User } from '../../core/records/user';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { _getAvatarDummy, getUserPic } from '../avatars/getUserPic';
import { IconGlyph } from '../icons/IconGlyph';

const { createEl } = domUtil;

/** The picture of a conversation: its own, that of groups, or the initials of the other person. */
export function getConversationPic(conversation: Conversation, size = 24): HTMLElement {
  const { id, type, settings, meta } = conversation;
  // The default of 24 still asks for the icon, while 32 asks for the thumb; where that variant has
  // no address, the original stands in.
  const variant = size > 24 ? 'thumb' : 'icon';
  const title = showInOrder(sanitize(settings?.title || meta?.title, 'flat'));
  const image = settings?.image || meta?.image;
  const url = image && (image[variant]?.url ?? image.original?.url);
  const attributes = {
    'data-conversation-id': id,
    'data-size': size,
    'data-type': variant,
    'aria-hidden': 'true',
    style: `width:${size}px;height:${size}px`,
  };
  if (url) {
    const options = { cMode: 'fill', width: size, height: size, adjustToRetina: true } as const;
    const src = mediaUtil.resizeImage(url, options);
    return createEl('img', 'user-pic', null, { ...attributes, src, alt: '' });
  }
  if (type !== 'group') return getUserPic(getPartner(conversation, title), size);
  const picture = createEl('span', 'user-pic vel-icon group', null, attributes);
  _getAvatarDummy(IconGlyph.group, id || title, size, picture);
  return picture;
}

/** The other person in a conversation of two, as far as the title tells. */
function getPartner({ id, participantIDs = [] }: Conversation, title: string): User {
  // The last participant who isn't the reader counts as the partner; if there is none, the
  // conversation's id takes that place.
  const partnerID = participantIDs.findLast((participant) => participant !== authMgr.getUserId());
  const [firstName, ...others] = title.split(' ');
  // The text for an unnamed person may have several words in some language, and splitting it would
  // give initials as if it were a real name.
  const lastName = title === i18n.get('someone') ? '' : others.join(' ');
  return { id: partnerID || id, profile: { firstName, lastName } };
}

/** Shows a user's new picture wherever the page has the former one. */
export function updateUserPics(user: User): void {
  for (const picture of document.querySelectorAll<HTMLImageElement>('img.user-pic')) {
    // Conversation images built above share the class but get no user id, so they are passed over
    // here.
    if (picture.dataset.userId !== user.id) continue;
    const holder = createEl('div');
    holder.append(getUserPic(user, Number(picture.dataset.size)));
    // Only the address is taken over, so the element keeps its place and size; if the new picture
    // holds no image, the old address stays.
    picture.src = holder.querySelector('img')?.src ?? picture.src;
  }
}
