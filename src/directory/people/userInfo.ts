import type { User } from '../../core/records/user';
import { readField, toLine } from '../profile/profileFields';

/** What people do and where, as far as their profile tells. */
export const getUserInfo = (user: User, slugs = ['location', 'department', 'position'], separator = ' - ') =>
  slugs
    .map((slug) => toLine(readField(user, slug)))
    .filter(Boolean)
    .join(separator);
