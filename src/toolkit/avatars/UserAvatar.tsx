/*
 * Shows a user as a round glyph, an uploaded picture or coloured initials. UserAvatar loads the
 * user by id and picks one of the three; the other two components load nothing and can be used
 * alone with ready values.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { IconGlyph } from '../icons/IconGlyph';
import { getAvatarColors, getInitialsFontSize } from './avatarColor';
import { GlyphAvatar } from './roundAvatars';
import { _getUserImageCharacters, getFullName } from './userNames';
import { useUser } from './useUser';

/** The picture of the user of that id; a placeholder shows until the user is there. */
export function UserAvatar({ userId, size = 36 }: { userId?: string; size?: number }) {
  const { data: user } = useUser(userId);
  // Hooks must run in the same order on each render, so this stands before the early return.
  const translate = useTranslate();
  if (!user) return <GlyphAvatar char={IconGlyph.person} />;
  const url = user.profile?.avatar?.thumb?.url;
  return url ? (
    <UserAvatarImage
      avatarURL={url}
      avatarAlt={getFullName(user) || translate('someone')}
      userID={user.id}
      size={size}
    />
  ) : (
    <UserInitialsPicture userInitials={_getUserImageCharacters(user)} userID={user.id} size={size} />
  );
}

interface UserAvatarImageProps {
  avatarURL: string;
  userID?: string;
  /**
   * Left out, it becomes an empty alt text, which marks the image as decorative.
   */
  avatarAlt?: string;
  /** Width and height in pixels. */
  size?: number;
}

/** A user's uploaded picture. */
export function UserAvatarImage({ avatarURL, userID, avatarAlt = '', size = 24 }: UserAvatarImageProps) {
  return (
    <img
      className="user-pic"
      src={avatarURL}
      alt={avatarAlt}
      data-user-id={userID}
      data-size={size}
      style={{ width: size, height: size }}
    />
  );
}

interface UserInitialsPictureProps {
  /**
   * Seeds the colours; without it the initials do, so equal initials then look the same.
   */
  userID?: string;
  userInitials: string;
  type?: 'icon' | 'thumb';
  /** Width and height in pixels. */
  size?: number;
}

/** A user's initials in the user's colour. */
export function UserInitialsPicture(props: UserInitialsPictureProps) {
  const { userID, userInitials, type = 'icon', size = 24 } = props;
  // A line as high as the box centres the initials vertically. It needs its px, since React takes
  // a bare lineHeight as a factor but adds px to the other numbers.
  const style = {
    width: size,
    height: size,
    lineHeight: `${size}px`,
    fontSize: getInitialsFontSize(size),
    ...getAvatarColors(userID || userInitials),
  };
  return (
    <span className="user-pic" data-user-id={userID} data-type={type} data-size={size} style={style}>
      {userInitials}
    </span>
  );
}
