import type { User } from '../../core/records/user';
import { getUserText } from '../avatars/userNames';

/** What somebody does and where, as far as it is known. */
export const describeWork = (user: User, separator: string): string =>
  (['position', 'department', 'location'] as const)
    .map((field) => getUserText(user, field))
    .filter(Boolean)
    .join(separator);
