import type { Reaction } from '../../src/core/records/reaction';
import type { World } from '../data/World';
import { showUser } from './showUser';

/** Somebody who liked or took note of something. */
export function showReaction(world: World, personID: string): Reaction {
  const person = world.people.get(personID);
  return person ? { user: showUser(person) } : {};
}
