/*
 * Defines the groups by rules on department, site or a repeatable draw, and answers questions
 * about them. groupsOf applies the rules to a person and returns group ids. Counting and
 * visibility go by the `groupIDs` stored with people instead, so later changes there count without
 * touching the rules. Searching looks at the titles in both languages.
 */
import { chance, idOf } from './ids';
import type { Person, World } from './World';

/**
 * The key feeds the draws in `some`, so changing somebody's key also reshuffles which drawn groups
 * they fall into.
 */
type Member = Pick<Person, 'department' | 'location'> & { key: string };
interface WrittenGroup {
  title: [english: string, german: string];
  /** Who belongs to it from the start. */
  holds: (person: Member) => boolean;
  /** People join and leave by themselves. */
  isOpen?: boolean;
}

const at = (site: string) => (person: Member) => person.location === site;
const of =
  (...departments: string[]) =>
  (person: Member) =>
    departments.includes(person.department);
/**
 * Draws a share of the people without storing anything: the hash of topic and key gives a number
 * from 0 up to 1, and those below the share belong. With 0.12 for first aid, a draw of 0.08 is in
 * and 0.3 is out. The topic is part of the hash, so being drawn for one group says nothing about
 * another. The share is a likelihood, not an exact head count.
 */
const some = (what: string, share: number) => (person: Member) => chance(`${what} ${person.key}`) < share;
const isOnNights = some('nights', 0.3);
const isElected = some('elections', 0.03);

/** Groups of people, by the names under which pages and chats refer to them. */
const groups = {
  'night-shift': {
    title: ['Night shift', 'Nachtschicht'],
    // This one key belongs whatever the department or draw says. For the others both conditions
    // must hold, so about 30 percent of Production is in, not 30 percent of everybody.
    holds: (person) =>
      person.key === 'sandberg' || (person.department === 'Production' && isOnNights(person)),
  },
  'works-council': {
    title: ['Works council', 'Betriebsrat'],
    // Joins the whole department with about 3 percent of the other people, who are drawn as
    // elected.
    holds: (person) => person.department === 'Works council' || isElected(person),
  },
  kassel: { title: ['Kassel plant', 'Werk Kassel'], holds: at('Kassel') },
  ostrava: { title: ['Ostrava plant', 'Werk Ostrava'], holds: at('Ostrava') },
  rotterdam: { title: ['Rotterdam warehouse', 'Lager Rotterdam'], holds: at('Rotterdam') },
  production: { title: ['Production', 'Produktion'], holds: of('Production') },
  maintenance: { title: ['Maintenance', 'Instandhaltung'], holds: of('Maintenance') },
  logistics: { title: ['Logistics', 'Logistik'], holds: of('Logistics') },
  'shift-leaders': { title: ['Shift leaders', 'Schichtleitungen'], holds: some('leading', 0.05) },
  'quality-circle': { title: ['Quality circle', 'Qualitätszirkel'], holds: some('quality', 0.06) },
  development: { title: ['Development', 'Entwicklung'], holds: of('Development') },
  purchasing: { title: ['Purchasing', 'Einkauf'], holds: of('Purchasing') },
  finance: { title: ['Finance', 'Finanzen'], holds: of('Finance') },
  service: { title: ['Service', 'Kundendienst'], holds: of('Service') },
  health: { title: ['Health team', 'Gesundheitsteam'], holds: some('health', 0.04) },
  mentors: { title: ['Mentors', 'Patinnen und Paten'], holds: some('mentoring', 0.07) },
  offices: {
    title: ['Management and staff', 'Leitung und Stab'],
    holds: of('Management', 'Human resources', 'Communications'),
  },
  canteen: { title: ['Canteen committee', 'Kantinenausschuss'], holds: some('canteen', 0.04) },
  'first-aiders': { title: ['First aiders', 'Ersthelfer'], holds: some('first aid', 0.12) },
  'fire-wardens': { title: ['Fire wardens', 'Brandschutzhelfer'], holds: some('fire', 0.08) },
  trainees: { title: ['Trainees', 'Auszubildende'], holds: some('training', 0.06) },
  running: { title: ['Running group', 'Laufgruppe'], holds: some('running', 0.1), isOpen: true },
  choir: { title: ['Choir of hall 3', 'Chor der Halle 3'], holds: some('singing', 0.05), isOpen: true },
  'ride-share': { title: ['Ride share', 'Fahrgemeinschaften'], holds: some('driving', 0.2), isOpen: true },
  english: { title: ['English course', 'Englischkurs'], holds: some('english', 0.07), isOpen: true },
} satisfies Record<string, WrittenGroup>;
/**
 * `satisfies` checks the entries but keeps their literal keys, so this is a union of the real
 * names and a misspelled group name fails to compile.
 */
export type GroupName = keyof typeof groups;

/**
 * The prefix keeps a group's id apart from that of a page or channel with the same name. Renaming
 * a key in `groups` changes the id, and stored memberships under the old one would no longer
 * match.
 */
export const groupID = (name: GroupName) => idOf(`group ${name}`);

/** A group as it is listed; who is in it stands with the people. */
export type StoredGroup = WrittenGroup & { id: string };

/**
 * Insertion order is the order of `groups` above, and the lists returned below keep it.
 */
const all = new Map(
  Object.entries<WrittenGroup>(groups).map(([name, group]) => {
    const id = groupID(name as GroupName);
    return [id, { id, ...group }] as const;
  }),
);

export const findGroup = (id: string): StoredGroup | undefined => all.get(id);
/**
 * Evaluates the rules afresh for the person given; the result is a new array that the caller may
 * change.
 */
export const groupsOf = (person: Member): string[] =>
  [...all.values()].filter(({ holds }) => holds(person)).map(({ id }) => id);

/**
 * Goes through the people at each call, so the number follows joins and departures without a
 * counter to maintain.
 */
export const countMembers = (world: World, { id }: StoredGroup): number =>
  [...world.people.values()].filter(({ groupIDs }) => groupIDs.includes(id)).length;

/** The groups that somebody belongs to or can join. */
export const getVisibleGroups = (
  { groupIDs }: Pick<Person, 'groupIDs'>,
  query?: string | null,
): StoredGroup[] => findGroups(query).filter(({ id, isOpen }) => isOpen || groupIDs.includes(id));

/** The groups in whose title a word begins like the query; all without one. */
export function findGroups(query?: string | null): StoredGroup[] {
  const wanted = (query ?? '').trim().toLowerCase();
  // The blank put before both title and query ties the match to the beginning of a word: "hall"
  // finds "Choir of hall 3", but "gruppe" doesn't find "Laufgruppe". An empty query becomes a
  // single blank, which each title now starts with, so all groups match.
  const begins = (title: string) => ` ${title.toLowerCase()}`.includes(` ${wanted}`);
  return [...all.values()].filter(({ title }) => title.some(begins));
}
