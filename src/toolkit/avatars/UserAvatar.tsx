import { useTranslate } from '../../core/slots/i18nSlot';
import { IconGlyph } from '../icons/IconGlyph';
import { GlyphAvatar } from './roundAvatars';
import { UserAvatarImage } from './UserAvatarImage';
import { UserInitialsPicture } from './UserInitialsPicture';
import { _getUserImageCharacters, getFullName } from './userNames';
import { useUser } from './useUser';

/** The picture of the user of that id; a placeholder shows until the user is there. */
export function UserAvatar({ userId, size = 36 }: { userId?: string; size?: number }) {
  const { data: user } = useUser(userId);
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
