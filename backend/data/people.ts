/*
 * Creates the whole company for the demonstration: first the written colleagues, then as many
 * generated ones as are missing. Both kinds pass through `createPerson`, which derives id, groups,
 * address, phone and settings from the key and the essentials. Variety comes from `chance`, called
 * with the key and a label of its own for each property, and from cycling through lists by index.
 * `now` only serves to count back to the day somebody joined.
 */
import { portrait } from '../pictures/addresses';
import { hashPassword } from '../protocol/passwords';
import { groupsOf } from './groups';
import { chance, idOf } from './ids';
import type { Person, Role } from './World';
import { firstNames, jobs, lastNames, looks, sites, writtenFields, writtenPeople } from './writtenPeople';

/** The colleagues who can sign in, by their key. */
const logins: Record<string, [login: string, role: Role]> = {
  okafor: ['ada', 'reader'],
  sandberg: ['erik', 'editor'],
  keller: ['maria', 'administrator'],
  krause: ['stefan', 'author'],
  yilmaz: ['deniz', 'contributor'],
};
/** Who doesn't want to be written to in the chat. */
const withoutChat = ['maas'];
/**
 * Counts everybody, so each further written colleague takes the place of the last generated one.
 * The highest number in `exceptions`, 159, is only reached while at most 80 colleagues are
 * written.
 */
const companySize = 240;
/** Of the colleagues whom nobody has written about, by their number. */
const exceptions: Record<number, Partial<Person>> = {
  20: { department: '' },
  50: { isDeactivated: true },
  79: { isPending: true },
  159: { isPending: true },
};

/** The whole company; the demonstration users get the password. */
export function createPeople(password: string, now: Date): Person[] {
  const written = writtenPeople.map(([key, firstName, lastName, position, department, location, look]) => {
    // Whoever is not in `logins` signs in by key as a reader, but gets no password hash below.
    const [login, role] = logins[key] ?? [key, 'reader'];
    const avatar = portrait(`${look}-${key}`);
    const person = createPerson(
      key,
      { firstName, lastName, position, department, location, role, login, avatar },
      now,
    );
    const furtherFields = writtenFields[key];
    return logins[key]
      ? { ...person, furtherFields, passwordHash: hashPassword(password) }
      : { ...person, furtherFields };
  });
  const others = Array.from({ length: companySize - written.length }, (_, index) => {
    const [position, department] = jobs[index % jobs.length] as [string, string];
    const firstName = firstNames[index % firstNames.length] as string;
    // The added quotient moves the last names on by one each time the first names start over. With
    // 30 names in both lists, index 30 would otherwise give 210 % 30 = 0, the same pair as index
    // 0; now it gives 1.
    const lastName = lastNames[
      (index * 7 + Math.floor(index / firstNames.length)) % lastNames.length
    ] as string;
    const location = sites[index % sites.length] as string;
    const key = `colleague-${index}`;
    const style = looks[index % 2 ? 1 : 0][Math.floor(chance(`${key} style`) * 4)];
    // Squaring favours the low tones: 0.5 becomes 0.25 * 6 = 1.5, so tone 1, and tone 5 needs a
    // draw above about 0.91.
    const tone = Math.floor(chance(`${key} tone`) ** 2 * 6);
    // Every fourth colleague has not uploaded a picture yet.
    const avatar = chance(`${key} picture`) < 0.25 ? null : portrait(`${style}-${tone}-${index}`);
    const person = createPerson(
      key,
      { firstName, lastName, position, department, location, role: 'reader', login: key, avatar },
      now,
    );
    // Runs from 4100 to 4171 and starts again at index 72.
    const costCentre = String(4100 + (index % 72));
    // The exceptions come last in order to win over the generated values. They replace only the
    // fields they name; `groupIDs` was already worked out from the department of the job.
    return { ...person, furtherFields: { costCentre }, ...exceptions[index] };
  });
  return [...written, ...others];
}

type Essentials = Pick<
  Person,
  'firstName' | 'lastName' | 'position' | 'department' | 'location' | 'role' | 'login' | 'avatar'
>;

/** A colleague with everything that follows from the name and the job. */
export function createPerson(key: string, essentials: Essentials, now: Date): Person {
  // NFD splits "á" into a letter and a mark, and the pattern then drops marks, spaces and hyphens:
  // "Jana Nováková" becomes "Jana.Novakova".
  const address = `${essentials.firstName}.${essentials.lastName}`.normalize('NFD').replace(/[^\w.]/g, '');
  // Gives 1 to 20 years, for example 11 for a draw of 0.5. Below, a year counts as 365 days,
  // without leap days.
  const years = 1 + Math.floor(chance(`${key} years`) * 20);
  return {
    id: idOf(`person ${key}`),
    groupIDs: groupsOf({ key, ...essentials }),
    ...essentials,
    email: `${address.toLowerCase()}@kesmo.example`,
    phone: `+49 561 5550 ${100 + Math.floor(chance(`${key} phone`) * 900)}`,
    joined: new Date(now.getTime() - years * 365 * 86_400_000).toISOString(),
    config: {
      ...(withoutChat.includes(key) && { chatOptOut: true }),
      notificationSettings: {
        posts: { push: true, email: false },
        comments: { push: true, email: true },
        mentions: { push: true, email: true },
        chat: { push: true, email: false },
      },
    },
  };
}
