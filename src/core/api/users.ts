import type { MediaImage } from '../records/media';
import type { PagedList, Paging } from '../records/paging';
import type { Achievements, Group, User } from '../records/user';
import { path } from '../requests/path';
import { authMgr } from '../session/authMgr';
import { call } from './call';
import type { PendingCall } from './PendingCall';

export interface UserQuery extends Paging {
  query?: string;
  /** Only accounts that are enabled, or only those that are not. */
  enabled?: boolean;
  /** Only people who were invited and have not signed in yet. */
  pending?: boolean;
  /** Where accounts come from, joined by commas. */
  sourceType?: string;
  extended?: boolean;
  /** An expression over the fields of users. */
  filter?: string;
}

export interface GroupQuery extends Paging {
  query?: string;
  type?: string;
  public?: boolean;
}

/** Profile fields by slug, null clearing one, or the picture's cut. */
export interface UserChange {
  profile?: { [slug: string]: unknown };
  avatar?: MediaImage | null;
}

export function getUser(id: string): PendingCall<User> {
  return call(path`users/${id}`);
}

export function getUsers(query?: UserQuery): PendingCall<PagedList<User>> {
  return call('users', query);
}

/** Changes a profile; "me" is the signed-in user. */
export function updateUser(id: string, change: UserChange): PendingCall<User> {
  return call<User>(path`users/${id}`, change, { type: 'PUT' }).map((saved) => {
    if (saved.id === authMgr.getUserId()) authMgr.updateUser(saved);
    return saved;
  });
}

export function getGroup(id: string): PendingCall<Group> {
  return call(path`groups/${id}`);
}

/** The groups that a user can see. */
export function getUserVisibleGroups(
  userID: string,
  query?: Paging & { query?: string },
): PendingCall<PagedList<Group>> {
  return call(path`users/${userID}/visible-groups`, query);
}

/** The groups that the signed-in user manages. */
export function getManagedGroups(query?: GroupQuery): PendingCall<PagedList<Group>> {
  return call('groups/managed', query);
}

export function addGroupUsers(groupID: string, userID: string): PendingCall<void> {
  return call(path`groups/${groupID}/users/${userID}`, undefined, { type: 'PUT' });
}

export function removeGroupUsers(groupID: string, userID: string): PendingCall<void> {
  return call(path`groups/${groupID}/users/${userID}`, undefined, { type: 'DELETE' });
}

/** The access codes of the branch. */
export function getBranchTokens(query?: { limit: number }): PendingCall<{ data: { name: string }[] }> {
  return call('branch/tokens', query);
}

export function getAchievements(): PendingCall<Achievements> {
  return call('users/me/achievements');
}
