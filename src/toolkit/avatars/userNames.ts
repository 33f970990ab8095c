import { decodeHTML, showInOrder } from '../../core/dom/htmlText';
import type { User } from '../../core/records/user';

type TextField = 'firstName' | 'lastName' | 'publicEmailAddress' | 'position' | 'department' | 'location';

/** A text that stands either on the user's profile or on the record itself, as people read it; markup needs it encoded. */
export function getUserText(user: User, field: TextField): string {
  return showInOrder(decodeHTML(String(user.profile?.[field] || user[field] || ''))).trim();
}

/** The user's first and last name as plain text; empty for a user without names. */
export function getFullName(user: User): string {
  return `${getUserText(user, 'firstName')} ${getUserText(user, 'lastName')}`.trim();
}

/** The first character of a text, also when it takes two code units. */
export function getInitial(text: string | null | undefined): string {
  return Array.from(text?.trim() ?? '')[0] ?? '';
}

/** What stands for a user without a picture: the initials, else those of where the user comes from. */
export function _getUserImageCharacters(user: User): string {
  const initials = getInitial(getUserText(user, 'firstName')) + getInitial(getUserText(user, 'lastName'));
  return initials || getInitial(user.source?.name) || '?';
}
