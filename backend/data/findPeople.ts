import type { Person, World } from './World';

/** Colleagues in whose name, position, department or site every word of the query begins a word; all without a query. */
export function findPeople(world: World, query?: string | null): Person[] {
  const words = plain(query ?? '')
    .split(/\s+/)
    .filter(Boolean);
  return [...world.people.values()].filter((person) => {
    const text = ` ${plain(`${person.firstName} ${person.lastName} ${person.position} ${person.department} ${person.location}`)}`;
    return words.every((word) => text.includes(` ${word}`));
  });
}

const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').replace(/ı/g, 'i').toLowerCase();
