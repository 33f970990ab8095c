import type { SessionUser, User } from '../records/user';
import { changeIdentity, getSessionInfo } from './sessionRecord';

/** The signed-in user, null for visitors. */
export function getUser(): SessionUser | null {
  return getSessionInfo().user ?? null;
}

export function hasUser(): boolean {
  return getUser() !== null;
}

export function getUserId(): string | undefined {
  return getUser()?.id;
}

/** What answers about the user may lack, for only a session tells it. What colleagues see is in all of them. */
const privateFields = [
  'branch',
  'config',
  'rights',
  'credentials',
  'userName',
  'emails',
  'groupIDs',
  'tags',
  'temporary',
  'pushChannel',
] satisfies (keyof SessionUser)[] as string[];

/** Makes a record that the server returned the signed-in user's. */
export function updateUser(user: User | SessionUser): void {
  const before = getUser();
  const known = Object.entries(before?.id === user.id ? before : {});
  // Both records tell their fields in the same order, or listeners would hear of a change.
  const kept = known.filter(([field]) => field in user || privateFields.includes(field));
  changeIdentity({ user: { ...Object.fromEntries(kept), ...user } as SessionUser });
}

/** The name that a user signs in with, an empty text when there is none. */
export function getUserName(user: User | null = getUser()): string {
  return user?.userName?.value ?? '';
}

/** A user's first e-mail address, an empty text when there is none. */
export function getPrimaryEmailAddress(user: User | null = getUser()): string {
  return user?.emails?.primary?.value ?? '';
}

export function hasEmailAddress(): boolean {
  return getPrimaryEmailAddress() !== '';
}

/** Whether the user's address only stands in for one that isn't known. */
export function hasPlaceholderEmailAddress(): boolean {
  return Boolean(getUser()?.emails?.primary?.placeholder);
}

/** Whether the user can sign in with a password. */
export function hasCredentials(): boolean {
  return Boolean(getUser()?.credentials?.password);
}

/** Whether the user signed up with a simple code. */
export function isSimpleCodeUser(): boolean {
  return Boolean(getUser()?.credentials?.simpleCode);
}

/** Whether single sign-on is the user's only way in. */
export function isSSOUserOnly(): boolean {
  return Boolean(getUser()?.credentials?.sso) && !hasCredentials();
}

/** Whether the sign-in isn't complete yet. */
export function isTemporaryUser(): boolean {
  return Boolean(getSessionInfo().temporary ?? getUser()?.temporary);
}
