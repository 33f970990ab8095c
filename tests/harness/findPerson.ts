import { findLogin } from '../../backend/data/findLogin';
import type { Person, World } from '../../backend/data/World';

/** The person with that login, who has to be there. */
export function findPerson(world: World, login: string): Person {
  const person = findLogin(world, login);
  if (!person) throw new Error(`There is no "${login}"`);
  return person;
}
