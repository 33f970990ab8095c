import type { Reaction } from '../../src/core/records/reaction';
import type { SessionUser, User } from '../../src/core/records/user';
import { statusOf } from '../data/findPeople';
import { readProfile } from '../data/profileFields';
import type { Person, Role, World } from '../data/World';
import { showContentLinks } from './showSpace';

const rights: Record<Role, string[]> = {
  reader: [],
  contributor: ['CONTRIBUTE'],
  author: ['CONTRIBUTE'],
  editor: ['CONTRIBUTE'],
  administrator: ['CONTRIBUTE', 'ACCESS_TRASH', 'ACCESS_ADMIN', 'CREATE_INSTALLATION'],
};

const roleTypes: Record<Role, string> = {
  reader: 'user',
  contributor: 'contributor',
  author: 'author',
  editor: 'editor',
  administrator: 'admin',
};

/** A colleague as everybody sees them. */
export function showUser(person: Person): User {
  const { id, avatar } = person;
  const profile = readProfile(person);
  const { firstName, lastName, position, department, location, phoneNumber, publicEmailAddress } = profile;
  const shared = { firstName, lastName, position, department, location, phoneNumber, publicEmailAddress };
  return {
    id,
    entityType: 'user',
    ...shared,
    avatar,
    profile: { ...profile, avatar },
    created: person.joined,
    status: statusOf(person),
    enabled: !person.isDeactivated,
    chatOptOut: person.config.chatOptOut,
    role: { type: roleTypes[person.role] },
  };
}

/** The signed-in person as only they see themselves. */
export function showSessionUser(world: World, person: Person): SessionUser {
  return {
    ...showUser(person),
    userName: { value: person.login },
    branch: mayEdit(person) ? { ...world.branch, links: showContentLinks('/api/branch') } : world.branch,
    config: person.config,
    rights: rights[person.role],
    emails: { primary: { value: person.email, placeholder: hasOnlyCode(person) } },
    credentials: {
      password: Boolean(person.passwordHash),
      simpleCode: hasOnlyCode(person),
      sso: !person.passwordHash,
    },
    groupIDs: person.groupIDs,
    tags: [person.location.toLowerCase()],
  };
}

/** Who signs in with nothing but a code has an address that the client made up. */
const hasOnlyCode = ({ email }: Person) => email.endsWith('@codes.invalid');

/** Whether the person may write in channels and change other people's posts. */
export const mayEdit = (person: Person) => !['reader', 'contributor'].includes(person.role);

/** Whether the person looks after the company's groups. */
export const mayManageGroups = (person: Person) => mayEdit(person) && person.role !== 'author';

/** Somebody who liked or took note of something. */
export function showReaction(world: World, personID: string): Reaction {
  const person = world.people.get(personID);
  return person ? { user: showUser(person) } : {};
}
