import type { SessionInfo } from '../records/session';
import type { NotificationChannels, NotificationSection, UserConfig } from '../records/user';
import { authMgr } from '../session/authMgr';
import { call } from './call';
import type { PendingCall } from './PendingCall';
import { leaveSession } from './restart';

/** Settings to change; a sign-up names the new user's session with them. */
export interface UserConfigChange extends Omit<UserConfig, 'notificationSettings'> {
  notificationSettings?: { [Section in NotificationSection]?: Partial<NotificationChannels> };
  acceptedLegalNotification?: boolean;
  acceptedDocuments?: unknown;
  sessionID?: string;
  skipToken?: boolean;
}

/** What a sign-up knows of somebody whose code was right. */
export interface PendingUser {
  firstName?: string;
  lastName?: string;
  credentials: { email: string };
}

/** Makes an account for somebody whose address has been verified. */
export function signup(user: {
  email: string;
  firstName: string;
  lastName: string;
  password: string;
  locale?: string;
}): PendingCall<SessionInfo> {
  return call('signups', user, { type: 'POST' });
}

/** Sends a code to an address; with a code, checks it for the address or the branch's handle. */
export function verify(
  proof: { email: string; code?: string } | { handle: string; code: string },
): PendingCall<{ pendingUser?: PendingUser }> {
  return call('verifications', proof, { type: 'POST' });
}

/** Redeems a recovery code; a right one fails with a password-required error that carries the session. */
export function recover(identifier: string, recoveryCode: string): PendingCall<void> {
  return call('recoveries', { identifier, recoveryCode }, { type: 'POST' });
}

/** Has a message sent that lets its reader set a new password. */
export function resetPassword(email: string): PendingCall<void> {
  return call('password-resets', { email }, { type: 'POST' });
}

/** Sets the password in a session that was opened for it. */
export function updatePassword(password: string): PendingCall<void> {
  return call('users/me/password', { password }, { type: 'PUT' });
}

/** Changes the password of a user who knows the old one. */
export function updateCredentials(credentials: {
  oldPassword: string | null;
  password: string | null;
}): PendingCall<void> {
  return call('users/me/credentials', credentials, { type: 'PUT' });
}

/** Deletes the user's account and leaves the app. */
export function deleteAccount(): PendingCall<void> {
  return call('users/me', undefined, { type: 'DELETE' }).map(leaveSession);
}

/** Has invitations to the app sent. */
export function recommend(emails: string[]): PendingCall<void> {
  return call('recommendations', { emails }, { type: 'POST' });
}

/** Changes the user's settings; those not given stay. The server may answer with all of them, or with nothing. */
export function updateUserConfig(change: UserConfigChange): PendingCall<UserConfig | undefined> {
  const { sessionID, acceptedLegalNotification, acceptedDocuments, ...settings } = change;
  return call<UserConfig | undefined>('users/me/config', change, { type: 'PUT' }).map((answer) => {
    const user = authMgr.getUser();
    const config = { ...user?.config, ...settings, ...answer } as UserConfig;
    if (user && !sessionID) authMgr.updateUser({ ...user, config });
    return answer;
  });
}

/** Replaces the channels that a user follows; without an id those of the signed-in user. */
export function updateUserSubscriptions(userID: string | null, channelIDs: string[]): PendingCall<void> {
  return call(`users/${encodeURIComponent(userID ?? 'me')}/subscriptions`, { channelIDs }, { type: 'PUT' });
}
