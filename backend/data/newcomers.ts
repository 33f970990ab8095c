import { randomUUID } from 'node:crypto';
import { createPerson } from './people';
import type { Person, World } from './World';

/** Somebody who joins the company's app, of whom nothing is known yet. */
export function createNewcomer(world: World, locale?: string): Person {
  const nothing = { firstName: '', lastName: '', position: '', department: '', location: '' };
  const person = createPerson(
    randomUUID(),
    { ...nothing, login: '', role: 'reader', avatar: null },
    new Date(),
  );
  Object.assign(person, { email: '', groupIDs: [] });
  Object.assign(person.config, { locale, signupGroupsActive: true, tutorialActive: true });
  world.people.set(person.id, person);
  return person;
}
