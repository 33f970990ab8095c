import { mediaUtil } from '../../core/dom/mediaUtil';
import type { User } from '../../core/records/user';
import { UserPicture } from './UserPicture';
import { getUserText } from './userNames';

interface UserPictureFromUserProps {
  user: User;
  /** Width and height in pixels. */
  size?: number;
  /** Asks the image service for the size that is shown; otherwise a stored size serves. */
  resizeImage?: boolean;
}

function getAvatarURL({ user, size = 24, resizeImage = true }: UserPictureFromUserProps): string | undefined {
  const avatar = user.avatar ?? user.profile?.avatar;
  if (!resizeImage) return (size > 24 ? avatar?.thumb : avatar?.icon)?.url;
  const options = { cMode: 'limit', width: size, height: size, adjustToRetina: true } as const;
  return avatar?.thumb && mediaUtil.resizeImage(avatar.thumb.url, options);
}

function getStatus({ enabled, pending }: User) {
  if (enabled) return 'active';
  return pending ? 'pending' : 'deactivated';
}

/** The picture of a user as the server describes the user. */
export function UserPictureFromUser(props: UserPictureFromUserProps) {
  const { user, size = 24 } = props;
  return (
    <UserPicture
      id={user.id}
      firstName={getUserText(user, 'firstName')}
      lastName={getUserText(user, 'lastName')}
      email={getUserText(user, 'publicEmailAddress')}
      avatarURL={getAvatarURL(props)}
      sourceName={user.source?.name}
      status={getStatus(user)}
      size={size}
    />
  );
}
