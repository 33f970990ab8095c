/*
 * Turns a stored group into the shared Group record, with the members counted from the world at
 * each call.
 */
import type { Group } from '../../src/core/records/user';
import { countMembers, type StoredGroup } from '../data/groups';
import type { World } from '../data/World';

/** A group of people as everybody sees it. */
export function showGroup(world: World, group: StoredGroup): Group {
  // The title is a pair with English first; swapping the order would swap the locales below.
  const [english, german] = group.title;
  return {
    id: group.id,
    entityType: 'userGroup',
    name: english,
    lastName: english,
    public: group.isOpen === true,
    config: { localization: { en_US: { title: english }, de_DE: { title: german } } },
    users: { total: countMembers(world, group) },
  };
}
