import type { User } from '../../core/records/user';
import { getInitial, getUserText } from '../../toolkit/avatars/userNames';

const sortKey = (user: User) => getUserText(user, 'lastName').toUpperCase();

/** Sorts people by their last names, in place; those without one come first. */
export function sortAlphabetically(users: User[] = []): User[] {
  return users.sort((first, second) => sortKey(first).localeCompare(sortKey(second)));
}

/** People under the letters that their names begin with. Digits come first, for they are numbers to a record. */
export function usersByFirstLetterMap(users: User[] = []): Record<string, User[]> {
  const groups: Record<string, User[]> = {};
  for (const user of sortAlphabetically(users)) {
    const letter = getInitial(
      getUserText(user, 'lastName') || getUserText(user, 'firstName') || '?',
    ).toUpperCase();
    groups[letter] = [...(groups[letter] ?? []), user];
  }
  return groups;
}

/** People under the first letter of their last names; those without one stand under a question mark. */
export function groupByLastName(users: User[] = []): [letter: string, users: User[]][] {
  const groups = new Map<string, User[]>();
  for (const user of users) {
    const letter = getInitial(getUserText(user, 'lastName')).toUpperCase() || '?';
    groups.set(letter, [...(groups.get(letter) ?? []), user]);
  }
  return [...groups].sort(([first], [second]) => first.localeCompare(second));
}
