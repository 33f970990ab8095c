import { fold } from './plainText';
import type { Person, World } from './World';

/** Whether an expression such as `corvane.status eq "activated" or corvane.status eq "pending"` holds for somebody. */
function fits({ isPending = false }: Person, filter: string): boolean {
  const wanted = [...filter.matchAll(/corvane\.status eq "(\w+)"/g)].map(([, status]) => status);
  return wanted.length === 0 || wanted.includes(isPending ? 'pending' : 'activated');
}

/** Colleagues in whose name, position, department or site every word of the query begins a word; all without a query. */
export function findPeople(world: World, query?: string | null, filter?: string | null): Person[] {
  const words = fold(query ?? '')
    .split(/\s+/)
    .filter(Boolean);
  return [...world.people.values()].filter((person) => {
    const text = ` ${fold(`${person.firstName} ${person.lastName} ${person.position} ${person.department} ${person.location}`)}`;
    return words.every((word) => text.includes(` ${word}`)) && fits(person, filter ?? '');
  });
}
