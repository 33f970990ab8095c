interface UserAvatarImageProps {
  avatarURL: string;
  userID?: string;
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
