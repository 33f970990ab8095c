import type { Group, User } from '../records/user';
import { replaceObject } from '../util/common';
import { sections } from './sections';

/** Keeps one object per id: a cached object takes over the new content, so all who hold it see the change. */
function save<T extends { id: string }>(records: Map<string, T>, record?: T | null): T | null {
  if (!record?.id) return null;
  const cached = records.get(record.id);
  if (cached) return replaceObject(cached, record);
  records.set(record.id, record);
  return record;
}

/** Keeps a user and returns the object to go on with. */
export const saveUser = (user?: User | null): User | null => save(sections.users, user);

export const getUser = (id?: string | null): User | null => sections.users.get(id ?? '') ?? null;

/** Keeps a group and returns the object to go on with. */
export const saveGroup = (group?: Group | null): Group | null => save(sections.groups, group);

export const getGroup = (id?: string | null): Group | null => sections.groups.get(id ?? '') ?? null;
