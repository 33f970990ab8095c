/*
 * Checks the two ways of grouping people by letter. `people` makes records from texts such as
 * "Berg, A", and `read` turns groups back into lines, so that letters, members and order can be
 * compared at once.
 */
import { expect, test } from 'vitest';
import type { User } from '../../core/records/user';
import { groupByLastName, usersByFirstLetterMap } from './groupPeople';

const people = (...names: string[]): User[] =>
  names.map((name) => {
    // ", Zoe" gives an empty last name and the first name "Zoe".
    const [lastName, firstName] = name.split(', ');
    return { id: name, lastName, firstName };
  });
const read = (groups: [string, User[]][]) =>
  groups.map(([letter, users]) => `${letter}: ${users.map(({ id }) => id).join('; ')}`);

test('people stand under the letter of their last name, those without one first, under that of their first name', () => {
  const users = people('Zorn, Ida', 'de Vries, B', 'De Vries, A', ', Zoe', ', ', '3M, Bot', 'Ärmel, Kai');
  // Empty last names sort first, so "Z" and "?" are opened before "Ä" and "D", and Zorn later
  // joins Zoe. "3" leads because objects list integer keys first.
  expect(read(Object.entries(usersByFirstLetterMap(users)))).toEqual([
    '3: 3M, Bot',
    'Z: , Zoe; Zorn, Ida',
    '?: , ',
    'Ä: Ärmel, Kai',
    'D: de Vries, B; De Vries, A',
  ]);
});

test('names that stand in the profile alone count, too', () => {
  // The entity has to be decoded before the initial is taken, or the letter would be "&".
  const zoe = { id: 'Zoe', profile: { firstName: 'Zoe', lastName: '&Aacute;brah&aacute;m' } };
  const users = [...people('Berg, A'), zoe];
  expect(read(groupByLastName(users))).toEqual(['Á: Zoe', 'B: Berg, A']);
  expect(read(Object.entries(usersByFirstLetterMap(users)))).toEqual(['Á: Zoe', 'B: Berg, A']);
});

test('the classic directory has a place of its own for people without a last name', () => {
  expect(read(groupByLastName(people('berg, A', ', Zoe', 'Abel, C', 'Bode, D')))).toEqual([
    '?: , Zoe',
    'A: Abel, C',
    'B: berg, A; Bode, D',
  ]);
});
