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

/** Makes a record that the server returned the signed-in user's; `emptied` are the profile fields that the request emptied. */
export function updateUser(user: User | SessionUser, emptied: readonly string[] = []): void {
  const before = getUser();
  // Answers about the user may lack what only a session tells: branch, settings and rights.
  const known = before?.id === user.id ? before : {};
  changeIdentity({ user: { ...withoutFields(known, emptied), ...user } as SessionUser });
}

/** The record without fields of the profile, some of which it repeats beside it. */
function withoutFields(user: Partial<User>, slugs: readonly string[]): Partial<User> {
  const isOther = ([slug, value]: [string, unknown]) =>
    !slugs.includes(slug) || (typeof value === 'object' && slug !== 'avatar');
  const rest: Partial<User> = Object.fromEntries(Object.entries(user).filter(isOther));
  const isKept = ([slug]: [string, unknown]) => !slugs.includes(slug);
  if (rest.profile) rest.profile = Object.fromEntries(Object.entries(rest.profile).filter(isKept));
  return rest;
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
