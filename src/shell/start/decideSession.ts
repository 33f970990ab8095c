import { api } from '../../core/api/api';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { startAddress } from '../../core/environment/startAddress';
import type { ApiError } from '../../core/errors/ApiError';
import { halt } from '../../core/errors/halt';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { hasPublicArea } from './appFunctions';
import { renewSession } from './headStart';
import { initializeApp } from './initializeApp';
import { initialSSOInTeamsRedirect, notifySuccessInTeamsSSOFlow } from './teamsSignIn';

/** Finds out who uses the client, then starts it for them. */
export async function decideSession(): Promise<void> {
  const parameters = vel.urlParameters;
  const isSentOn = 'startSSOFlowInTeamsPopup' in parameters && parameters.SSOUrl;
  if (isSentOn && initialSSOInTeamsRedirect()) return;

  const keepsCookie = featureFlags.has('session_cookie');
  if (keepsCookie && storageMgr.getItem('session_cookie_sso_finished')) {
    storageMgr.setItem('session_cookie_sso_finished', false);
    parameters.sso = 'true';
  }
  const isSignedOn = parameters.sessionID || (keepsCookie && 'sso' in parameters);
  // The host waits for this sign-on, whoever else is signed in in this browser.
  if (isSignedOn && startAddress.SSOFlowInTeamsPopup && !vel.native) return notifySuccessInTeamsSSOFlow();
  const skipsDiscover = Boolean(storageMgr.getItem('no_discover'));
  storageMgr.setItem('no_discover', null);

  if (authMgr.hasUser() && !skipsDiscover) return continueSession();
  if (!authMgr.hasUser()) {
    if (isSignedOn) return finishSingleSignOn();
    // A popup has signed somebody in, or a recovery was interrupted; only the server knows who it was.
    if (authMgr.isTemporaryUser()) return continueSession();
    if (appEnvironment.autoLoginEnabled) return signInAutomatically();
    if (startAddress.embedMode) return enterEmbedded();
    // The web access area has nothing to read.
    if (appEnvironment.hasPublicArea && !authMgr.isAccessPage()) return enterPublicArea();
  }
  return initializeApp();
}

/** The server's answer about the session; the client is halted when there is none. */
async function answerTo(request: PromiseLike<SessionInfo>): Promise<SessionInfo | undefined> {
  try {
    return await request;
  } catch (error) {
    halt(error as ApiError);
    return undefined;
  }
}

async function continueSession(): Promise<void> {
  const session = await answerTo(renewSession());
  // The session has ended meanwhile, and the session manager has forgotten its user.
  if (session && !session.user) return decideSession();
  if (session && vel.urlParameters.sessionID) hideSessionID();
  return initializeApp(session);
}

/** Whoever passes the page's address on must not hand over a session with it. */
function hideSessionID(): void {
  const address = new URL(window.location.href);
  address.searchParams.delete('sessionID');
  window.history.replaceState(window.history.state, '', address);
}

/** Whether a window of this client opened this one. */
function isOpenedByClient(): boolean {
  try {
    return window.opener.location.origin === window.location.origin;
  } catch {
    return false;
  }
}

async function finishSingleSignOn(): Promise<void> {
  const { sessionID } = vel.urlParameters;
  const isPopup = startAddress.SSOFlowInPopup && window.opener && !vel.native;
  if (isPopup && isOpenedByClient()) {
    authMgr.applyTemporarySessionInfo({ sessionID });
    window.opener.postMessage('embeddedSSOFinished', window.location.origin);
    window.close();
    return;
  }
  if (isPopup && sessionID) {
    // The page that opened the popup isn't ours and could sign its visitor in to somebody else's account.
    delete vel.urlParameters.sessionID;
    return decideSession();
  }
  window.history.replaceState(null, '', window.location.pathname);
  return vel.afterSignupStep(null, sessionID, initializeApp, (error) => {
    halt(error);
    void initializeApp(error);
  });
}

async function signInAutomatically(): Promise<void> {
  const { user = '', password = '' } = appEnvironment.autoLoginData ?? {};
  await api.login(user, password).catch((error: ApiError) => {
    // The page for what the server demands follows, or the sign-in page with the reason.
    if (api.isBreakingException(error)) authMgr.applyTemporarySessionInfo(error);
    else if (error.type === 'LoginFailedException') storageMgr.setItem('showErrorAfterLogout', error);
    else halt(error);
  });
  return initializeApp();
}

async function enterEmbedded(): Promise<void> {
  vel.isPublic = false;
  const session = await answerTo(api.discover());
  if (session) appEnvironment.disablePublicArea();
  return initializeApp(session);
}

async function enterPublicArea(): Promise<void> {
  vel.isPublic = true;
  const session = await answerTo(api.discover());
  const platforms = appEnvironment.publicAreaRestrictedPlatforms;
  const isOpenHere = !platforms || platforms.includes(appEnvironment.platform);
  if (session && !(hasPublicArea(session) && isOpenHere)) {
    appEnvironment.disablePublicArea();
    vel.isPublic = false;
  }
  return initializeApp(session);
}
