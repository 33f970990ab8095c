import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { InitialsBadge } from '../../toolkit/avatars/InitialsBadge';
import { UserPictureFromUser } from '../../toolkit/avatars/UserPictureFromUser';

interface StatisticsUserLinksProps {
  title: string;
  users: User[];
  /** How many people there are in all. */
  count: number;
  onClick: () => void;
}

/** So many people are shown, a number stands for the others. */
export const FACES = 3;
const PICTURE_SIZE = 40;

/** The first people who did something, which open the list of all. */
export function StatisticsUserLinks({ title, users, count, onClick }: StatisticsUserLinksProps) {
  if (count === 0) return null;
  const others = count - FACES;
  return (
    <button
      type="button"
      className="statistics-users"
      aria-label={title}
      title={vel.touch ? undefined : title}
      onClick={onClick}
    >
      {users.map((user) => (
        <UserPictureFromUser key={user.id} user={user} size={PICTURE_SIZE} />
      ))}
      {others > 0 && (
        <InitialsBadge className="user-pic" size={PICTURE_SIZE}>
          {others > 99 ? '...' : `+${others}`}
        </InitialsBadge>
      )}
    </button>
  );
}
