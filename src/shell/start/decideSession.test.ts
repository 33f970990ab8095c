/*
 * Runs the decision about who uses the client through its branches: known user, visitor, single
 * sign-on, popup and failing server. The start itself is mocked, so what initializeApp receives,
 * or that it isn't called, shows the outcome. Session, storage and vel are real and shared, which
 * is why each test begins by setting them up and discovered() changes the session as well as
 * answering.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { startAddress } from '../../core/environment/startAddress';
import type { ApiError } from '../../core/errors/ApiError';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { afterSignupStep } from './afterSignupStep';
import { decideSession } from './decideSession';
import { headStart } from './headStart';
import { initializeApp } from './initializeApp';

vi.mock('./initializeApp', () => ({ initializeApp: vi.fn() }));

const user = { id: 'ada' } as SessionInfo['user'];
const menuForVisitors = { menuNodes: { data: [{ id: '1' }] } };

/** Lets the next discovery answer as the server would, with the effect on the session. */
function discovered(answer: SessionInfo | ApiError, isFailure = false) {
  return vi.spyOn(api, 'discover').mockImplementation(() => {
    const call = new PendingCall<SessionInfo>();
    if (isFailure) return call.reject(answer as ApiError);
    // An answer without a user must also remove the user here. Otherwise continueSession would
    // call decideSession, find the same user again and never come to an end.
    authMgr._applySessionInfo(answer as SessionInfo);
    return call.resolve(answer as SessionInfo);
  });
}

function hasPublicArea(platforms?: ('android' | 'ios' | 'web')[]) {
  vi.spyOn(appEnvironment, 'hasPublicArea', 'get').mockReturnValue(true);
  vi.spyOn(appEnvironment, 'publicAreaRestrictedPlatforms', 'get').mockReturnValue(platforms);
}

// These objects outlive a test, so a session, a marker or a halt from one would steer the branch
// taken in the next.
beforeEach(() => {
  Object.assign(vel, { platform: 'web', native: false, urlParameters: {} });
  vel.isPublic = undefined;
  vel._haltLoadErrorOrUpdate = undefined;
  storageMgr.clear();
  authMgr._applySessionInfo({});
  vi.mocked(initializeApp).mockClear();
});
afterEach(() => vi.restoreAllMocks());

test('a known user starts with the renewed session', async () => {
  authMgr._applySessionInfo({ user });
  discovered({ user });
  await decideSession();
  expect(initializeApp).toHaveBeenCalledExactlyOnceWith({ user });
});

test('a user keeps the address without the session that somebody else has left in it', async () => {
  // The address and the parsed parameters are set apart: the code looks for the session in the
  // parameters, but removes it from the address. Language and hash have to survive.
  window.history.replaceState(null, '', '/content/page/1?sessionID=s2&language=de#end');
  vel.urlParameters = { sessionID: 's2', language: 'de' };
  authMgr._applySessionInfo({ user });
  discovered({ user });
  await decideSession();
  expect(window.location.href).toMatch(/\/content\/page\/1\?language=de#end$/);
});

test('a user whose session has ended starts as a visitor of the public area', async () => {
  authMgr._applySessionInfo({ user });
  hasPublicArea();
  // Serves two requests: the first shows that the user is gone, the second, made as a visitor,
  // brings the menu.
  discovered({ token: menuForVisitors });
  await decideSession();
  expect(vel.isPublic).toBe(true);
  expect(initializeApp).toHaveBeenCalledExactlyOnceWith({ token: menuForVisitors });
});

test('an early answer that the session has ended says nothing about the public area', async () => {
  authMgr._applySessionInfo({ user });
  hasPublicArea();
  discovered({});
  // Takes the empty answer before the next line replaces it. Were that answer used for the public
  // area too, it would count as having no menu and isPublic would end as false.
  headStart();
  discovered({ token: menuForVisitors });
  await decideSession();
  expect(vel.isPublic).toBe(true);
});

// Either reason is enough: the first row has no platform list but an empty menu, the second has a
// menu but a list that names only android.
test.each([
  ['has no menu', undefined, { menuNodes: { data: [] } }],
  ['is closed on this platform', ['android' as const], menuForVisitors],
])('a public area that %s is switched off', async (_, platforms, token) => {
  hasPublicArea(platforms);
  const disable = vi.spyOn(appEnvironment, 'disablePublicArea');
  discovered({ token });
  await decideSession();
  expect(disable).toHaveBeenCalledOnce();
  expect(vel.isPublic).toBe(false);
});

test('a visitor of a branch without a public area is not asked for', async () => {
  const discover = discovered({});
  await decideSession();
  expect(discover).not.toHaveBeenCalled();
  expect(initializeApp).toHaveBeenCalledOnce();
});

test.each([
  ['does not answer', { type: 'req-abort-server-down' }],
  ['refuses without a word', {}],
])('a server that %s halts the client', async (_, error) => {
  authMgr._applySessionInfo({ user });
  discovered(error, true);
  await decideSession();
  // Both rows end with the same halt, so an error without a type is treated like a server that is
  // down. The client is started nevertheless.
  expect(vel._haltLoadErrorOrUpdate).toEqual({ type: 'req-abort-server-down' });
  expect(initializeApp).toHaveBeenCalledOnce();
});

test('the marker that skips the discovery holds for one start', async () => {
  authMgr._applySessionInfo({ user });
  storageMgr.setItem('no_discover', true);
  const discover = discovered({ user });
  await decideSession();
  expect(discover).not.toHaveBeenCalled();
  // The first start has cleared the marker before deciding, so this one renews the session as
  // usual.
  await decideSession();
  expect(discover).toHaveBeenCalledOnce();
});

test('a return from single sign-on completes the sign-in with its session', async () => {
  // The real function is put on vel, because the sign-on calls it from there with initializeApp as
  // its callback for success.
  Object.assign(vel, { afterSignupStep, urlParameters: { sessionID: 's1' } });
  const discover = discovered({ user, sessionID: 's1' });
  vi.spyOn(api, 'obtainSessionInfo').mockReturnValue(new PendingCall<SessionInfo>().resolve({ user }));
  await decideSession();
  expect(discover).toHaveBeenCalledWith({ sessionID: 's1', skipToken: true }, { sessionProcessing: false });
  await vi.waitFor(() => expect(initializeApp).toHaveBeenCalledOnce());
});

// An undefined location makes reading its origin throw, as a browser does for a window of another
// origin. The session is then dropped from the parameters and the client starts without it; for
// its own opener it is kept, announced by a message, and the popup closes.
test.each([
  { of: 'the client', location: { origin: window.location.origin }, taken: 's1' },
  { of: 'a foreign page', location: undefined, taken: undefined },
])('the session of a sign-in popup that $of opened', async ({ location, taken }) => {
  const postMessage = vi.fn();
  vi.stubGlobal('opener', { location, postMessage });
  vi.spyOn(window, 'close').mockReturnValue();
  startAddress.SSOFlowInPopup = true;
  vel.urlParameters = { sessionID: 's1' };
  const discover = discovered({});
  await decideSession();
  // Reset before the expectations, so that one that fails doesn't leave the popup flag or the
  // opener to later tests.
  startAddress.SSOFlowInPopup = false;
  vi.unstubAllGlobals();
  expect(authMgr.getSessionID()).toBe(taken);
  expect(postMessage).toHaveBeenCalledTimes(taken ? 1 : 0);
  expect(initializeApp).toHaveBeenCalledTimes(taken ? 0 : 1);
  expect(discover).not.toHaveBeenCalled();
});

test("the workspace chat hears of its popup's sign-on, whoever is signed in in this browser", async () => {
  const notifySuccess = vi.fn();
  vi.stubGlobal('workspaceChat', { initialize: async () => {}, notifySuccess });
  startAddress.SSOFlowInTeamsPopup = true;
  vel.urlParameters = { sessionID: 's1' };
  // A known user would normally lead to continueSession; the check for this popup comes earlier
  // and returns, so the client isn't started.
  authMgr._applySessionInfo({ user });
  discovered({ user });
  await decideSession();
  startAddress.SSOFlowInTeamsPopup = false;
  vi.unstubAllGlobals();
  expect(notifySuccess).toHaveBeenCalledExactlyOnceWith('{"sessionID":"s1"}');
  expect(initializeApp).not.toHaveBeenCalled();
});

test('a session that a popup left behind is asked for its user', async () => {
  // Leaves a session ID without a user, which counts as a temporary user and is therefore renewed
  // instead of starting as a visitor.
  authMgr.applyTemporarySessionInfo({ sessionID: 's1' });
  discovered({ user, sessionID: 's1' });
  await decideSession();
  expect(initializeApp).toHaveBeenCalledExactlyOnceWith({ user, sessionID: 's1' });
});
