import type { SessionInfo } from '../records/session';
import { changeIdentity, changeSession, getSessionInfo } from './sessionRecord';

export function getSessionID(): string | undefined {
  return getSessionInfo().sessionID;
}

/** Replaces the id of the running session. */
export function patchSessionID(sessionID?: string): void {
  changeIdentity({ sessionID });
}

export function getCsrfToken(): string | undefined {
  return getSessionInfo().csrfToken;
}

/** Sets the token that requests carry when they change something. */
export function setCsrfToken(csrfToken?: string): void {
  changeIdentity({ csrfToken });
}

/** A new id for one request. */
export function createRequestId(): string {
  // `randomUUID` exists only on secure origins, and a company's test server may not be one.
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** Lets the next requests use the session of a record, or of an error that asks for more, until it is dropped. */
export function applyTemporarySessionInfo(info: Pick<SessionInfo, 'sessionID' | 'csrfToken' | 'user'>): void {
  const { sessionID, csrfToken = getCsrfToken(), user } = info;
  changeSession({ temporary: { sessionID, csrfToken, user } });
}

/** Drops the temporary session; the one before it is used again. */
export function resetTemporarySessionInfo(): void {
  if (getSessionInfo().temporary) changeSession({ temporary: undefined });
}
