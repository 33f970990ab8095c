/*
 * Draws a user's initials in a span whose colours and font size come from the avatar colour
 * helpers.
 */
import { getAvatarColors, getInitialsFontSize } from './avatarColor';

interface UserInitialsPictureProps {
  userID?: string;
  userInitials: string;
  type?: 'icon' | 'thumb';
  /** Width and height in pixels. */
  size?: number;
}

/** A user's initials in the user's colour. */
export function UserInitialsPicture(props: UserInitialsPictureProps) {
  const { userID, userInitials, type = 'icon', size = 24 } = props;
  // A line height equal to the height centres the text vertically. Initials seed the colour when
  // the id is missing or empty.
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
