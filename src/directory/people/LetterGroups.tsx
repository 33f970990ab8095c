/*
 * Draws people in sections, one for each letter, in the order in which the caller hands them over;
 * nothing is sorted or grouped here. `LetterGroups` chooses the record for each person, and
 * `UserItem` draws picture, name and info from it.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { User } from '../../core/records/user';
import { useSessionUser } from '../../core/session/useSessionUser';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { InternalLink } from '../../toolkit/frame/InternalLink';
import { name } from '../../toolkit/names/names';
import './people.css';

interface LetterGroupsProps {
  groups: [letter: string, users: User[]][];
  /** What stands below the name. */
  getInfo: (user: User) => string;
  /** Width and height of the pictures in pixels. */
  size: number;
}

/** People under their letters, each on the way to the profile. The reader's own entry follows the session. */
export function LetterGroups({ groups, getInfo, size }: LetterGroupsProps) {
  const self = useSessionUser();
  return groups.map(([letter, users]) => (
    <section key={letter} className="letter" data-letter={letter}>
      <h2>{letter}</h2>
      <ul>
        {users.map((user) => (
          <UserItem key={user.id} user={user.id === self?.id ? self : user} getInfo={getInfo} size={size} />
        ))}
      </ul>
    </section>
  ));
}

function UserItem({ user, getInfo, size }: Omit<LetterGroupsProps, 'groups'> & { user: User }) {
  // An empty text counts as no info: both the paragraph and the class `with-info` are left out.
  const info = getInfo(user);
  // Decides the link and the class `clickable` together, so that an entry without a link doesn't
  // look as if it had one.
  const hasProfile = !appEnvironment.getWhitelabelOption('disableProfile');
  const content = (
    <>
      <LegacyUserPicture user={user} size={size} />
      <span className={info ? 'user-box with-info' : 'user-box'}>
        <h3>{name(user)}</h3>
        {info && <p>{info}</p>}
      </span>
    </>
  );
  // The id is encoded so that a slash or a question mark in it stays within one segment of the
  // path.
  return (
    <li className={hasProfile ? 'user-item clickable' : 'user-item'} data-user-id={user.id}>
      {hasProfile ? (
        <InternalLink href={`/profile/${encodeURIComponent(user.id)}`}>{content}</InternalLink>
      ) : (
        content
      )}
    </li>
  );
}
