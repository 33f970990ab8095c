import { appEnvironment } from '../environment/appEnvironment';
import { featureFlags } from '../environment/featureFlags';
import type { ApiError } from '../errors/ApiError';
import type { SessionInfo } from '../records/session';
import { waitForAnswer } from '../requests/lostAnswer';
import { authMgr } from '../session/authMgr';
import { type CallOptions, call } from './call';
import { PendingCall } from './PendingCall';
import { forgetSession, isForgottenByRestart, leaveSession, restartWithSession } from './restart';

export interface DiscoverParams {
  /** Another session than the client's own. */
  sessionID?: string;
  /** The public area's token is not to decide who is asking. */
  skipToken?: boolean;
}

/**
 * Asks the server for the session, its user and branch; with a `sessionID` the client enters that session. When the
 * client's own has ended and its user has signed in again in another window, it goes on with that one.
 */
export function discover(params: DiscoverParams = {}, options: CallOptions = {}): PendingCall<SessionInfo> {
  const { sessionID } = params;
  const before = authMgr.getSessionID();
  const request = { ...options, apiPath: 'auth/', skipSession: Boolean(sessionID) };
  return call<SessionInfo>('discover', params, request).map((answer) => {
    if (!answer.user && !sessionID && authMgr.hasUser()) {
      authMgr.followSignIn();
      if (authMgr.getSessionID() !== before) return discover(params, options);
    }
    if (options.sessionProcessing === false) return answer;
    takeSession(answer);
    if (sessionID) restartWithSession();
    return answer;
  });
}

/**
 * Takes the session of an answer as the client's own. An error that the error manager let pass as an answer has one too,
 * which waits for its user to act.
 */
export function takeSession(answer: SessionInfo & Pick<ApiError, 'type' | 'identifier'>): void {
  const isWaiting = Boolean(answer.type ?? answer.identifier);
  if (isWaiting && answer.user) authMgr.applyTemporarySessionInfo(answer);
  else authMgr._applySessionInfo(isWaiting ? {} : answer);
}

/** Takes a session as the client's own and enters the app. */
export function obtainSessionInfo(session: SessionInfo): PendingCall<SessionInfo> {
  if (!session.user) return discover({ sessionID: session.sessionID, skipToken: true });
  const done = new PendingCall<SessionInfo>();
  if (isForgottenByRestart(session)) return done.reject({ type: 'session-not-stored' });
  authMgr._applySessionInfo(session);
  restartWithSession();
  return done.resolve(session);
}

/** Opens a session without entering it. */
export function signin(identifier: string, secret: string, locale?: string): PendingCall<SessionInfo> {
  return call('sessions', { identifier, secret, locale }, { type: 'POST' });
}

/** Opens a session with the access code of a company. */
export function signinAccessCode(code: {
  companySlug: string;
  secret: string;
  locale: string;
}): PendingCall<SessionInfo> {
  return call('sessions', code, { type: 'POST' });
}

/** Signs in and enters the app. */
export function login(email: string, password: string): PendingCall<SessionInfo> {
  return signin(email, password).map(obtainSessionInfo);
}

/** Ends the session and leaves the app. Without an answer, this device forgets the session all the same if it can. */
export function logout(reason: string): PendingCall<void> {
  const ended = new PendingCall<void>();
  // Many people close the window at once.
  window.addEventListener('pagehide', forgetSession);
  ended.always(() => window.removeEventListener('pagehide', forgetSession));
  waitForAnswer(call<void>('sessions/current', { reason }, { type: 'DELETE' })).then(
    () => ended.resolve(),
    (error: ApiError) => {
      const isUnanswered = error.type?.startsWith('req-abort');
      // The session had ended before.
      if (error.type === 'NotLoggedInException') ended.resolve();
      else if (!isUnanswered) ended.reject(error);
      else if (featureFlags.has('session_cookie')) ended.reject({ type: 'still-signed-in' });
      else ended.resolve();
    },
  );
  return ended.map(leaveSession);
}

/** Asks the server under its former address to hand the user's session over to the current one. */
export function migrateSession(formerBaseURL: string): PendingCall<void> {
  const { baseURL } = appEnvironment.system;
  return call('sessions/migrations', { baseURL }, { type: 'POST', baseURL: formerBaseURL });
}

/** Succeeds when the server is up. */
export function checkHealth(): PendingCall<void> {
  return call('health');
}
