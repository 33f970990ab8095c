import type { Person, World } from './World';

/** The person who signs in with that name or e-mail address. */
export function findLogin(world: World, identifier: string): Person | undefined {
  const name = identifier.trim().toLowerCase();
  if (!name) return undefined;
  return [...world.people.values()].find(({ login, email }) => login === name || email === name);
}
