import { randomUUID } from 'node:crypto';
import { createPerson } from './people';
import type { Person } from './World';

/** Somebody of whom nothing is known yet. They join the people once they have said who they are. */
export function createNewcomer(locale?: string): Person {
  const nothing = { firstName: '', lastName: '', position: '', department: '', location: '' };
  const person = createPerson(
    randomUUID(),
    { ...nothing, login: '', role: 'reader', avatar: null },
    new Date(),
  );
  Object.assign(person, { email: '', groupIDs: [] });
  Object.assign(person.config, { locale, signupGroupsActive: true, tutorialActive: true });
  return person;
}
