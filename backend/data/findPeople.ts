import { fold } from './plainText';
import { readProfile } from './profileFields';
import type { Person, World } from './World';

const comparison = /([\w-]+(?:\.[\w-]+)*) eq "((?:[^"\\]|\\.)*)"/g;

/**
 * Reads an expression such as `(profile.location eq "Kassel" or profile.location eq "Ostrava") and …`: what must stand
 * in each attribute.
 */
function readFilter(filter: string): Map<string, string[]> {
  const wanted = new Map<string, string[]>();
  for (const [, attribute, value] of filter.matchAll(comparison)) {
    wanted.set(attribute, [...(wanted.get(attribute) ?? []), value.replace(/\\(.)/g, '$1')]);
  }
  return wanted;
}

/** What the account of somebody is good for. */
export function statusOf({ isDeactivated, isPending }: Person) {
  if (isDeactivated) return 'deactivated';
  return isPending ? 'pending' : 'activated';
}

/**
 * Colleagues in whose name, position, department or site every word of the query begins a word, and for whom the filter
 * holds. Those who have left the company are found only by a filter for them.
 */
export function findPeople(world: World, query?: string | null, filter?: string | null): Person[] {
  const words = fold(query ?? '')
    .split(/\s+/)
    .filter(Boolean);
  const wanted = new Map([['corvane.status', ['activated', 'pending']], ...readFilter(filter ?? '')]);
  const read = (person: Person, attribute: string) =>
    attribute === 'corvane.status'
      ? statusOf(person)
      : (readProfile(person)[attribute.replace(/^profile\./, '')] ?? '');
  return [...world.people.values()].filter((person) => {
    const text = ` ${fold(`${person.firstName} ${person.lastName} ${person.position} ${person.department} ${person.location}`)}`;
    return (
      words.every((word) => text.includes(` ${word}`)) &&
      [...wanted].every(([attribute, values]) => values.includes(read(person, attribute)))
    );
  });
}
