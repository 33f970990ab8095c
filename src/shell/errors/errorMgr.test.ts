/*
 * Drives the error manager with refused calls and checks how each one settles, what is stored for
 * a restart and how often the user is asked. The API call and the terms dialog are mocks, while
 * the handlers, the deferreds and the storage are real. The state of the client is set through the
 * class of the root element: "loggedin" or "loggedout" means that the start is over, no class that
 * it still goes on. Some handlers keep state between calls, so the tests reset what they depend
 * on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { CallContext } from '../../core/api/call';
import { Deferred } from '../../core/deferred/Deferred';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import type { LoginPage } from '../../core/navigation/signInPages';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { textsLoaded } from '../../core/texts/startTexts';
import { errorMgr } from './errorMgr';
import type { TermsConfirmationDialog } from './TermsConfirmationDialog';

/**
 * Mock factories are moved above the imports, so the functions they use have to be created there
 * too.
 */
const { call, dialog } = vi.hoisted(() => ({ call: vi.fn(), dialog: vi.fn() }));
vi.mock('../../core/api/call', () => ({ call, followLink: vi.fn() }));
vi.mock('./TermsConfirmationDialog', () => ({ TermsConfirmationDialog: dialog }));
vi.mock('../../toolkit/theme/applyTheming', () => ({ applyTheming: vi.fn() }));

const item = {
  id: '1',
  slug: 'terms',
  majorVersion: 1,
  minorVersion: 0,
  confirmable: true,
  localization: {},
};
const legal = { type: 'LegalNotificationNotConfirmedException', identifier: 40325 };
/**
 * The defaults make context('posts') the call "GET /api/posts", the form in which the handlers
 * compare calls.
 */
const context = (apiMethodName: string, type = 'GET', apiPath = 'api/'): CallContext => ({
  callParams: { apiMethodName, type, apiPath },
});
/**
 * Waits for the dialog because the handler first awaits the texts, then answers as its accept
 * button would.
 */
async function acceptTerms(): Promise<void> {
  await vi.waitFor(() => expect(dialog).toHaveBeenCalledOnce());
  const [options] = dialog.mock.lastCall as Parameters<typeof TermsConfirmationDialog>;
  options.onAccept();
}

beforeEach(() => {
  // With the start over, a blocked call is issued again instead of reloading the client.
  document.documentElement.className = 'loggedin';
  vi.spyOn(authMgr, 'getBranchLegalDocuments').mockReturnValue({ terms: item });
  vel.reload = vi.fn();
  call.mockReset();
  // The promise only says that the dialog is shown; the answer comes through its callbacks.
  dialog.mockReset().mockResolvedValue(undefined);
  textsLoaded.resolve();
});
afterEach(() => {
  // Stored flags such as 'enforce-change-password' would change how later calls are handled.
  vi.restoreAllMocks();
  storageMgr.clear();
});

/** Answers the calls that follow by their path; each call is noted. */
function answerCalls(log: string[], answers: Record<string, unknown> = {}): void {
  call.mockImplementation((path: string) => {
    log.push(path);
    const failure = answers[path];
    const result = new Deferred();
    if (failure) result.reject(failure);
    else result.resolve(`answer of ${path}`);
    // Mapping the answer yields the same deferred, so callers get it unchanged.
    return Object.assign(result, { map: () => result });
  });
}

test('calls refused while the terms are open are issued again in their order once they are accepted', async () => {
  const log: string[] = [];
  const first = errorMgr.handleError(legal, context('posts'));
  const second = errorMgr.handleError(legal, context('menu'));
  answerCalls(log);
  await acceptTerms();
  expect(await Promise.all([first, second])).toEqual(['answer of posts', 'answer of menu']);
  // The acceptance has to reach the server first; the second call waits for the first one's
  // result, not just for the dialog.
  expect(log).toEqual(['users/me/config', 'posts', 'menu']);

  // Both calls have settled, so nothing is pending and a new refusal must open the dialog again;
  // the count starts anew for that.
  dialog.mockClear();
  const third = errorMgr.handleError(legal, context('users'));
  await acceptTerms();
  expect(await third).toBe('answer of users');
});

test('a call that is refused again after the answer fails on to its caller', async () => {
  const log: string[] = [];
  call.mockImplementation((path: string, params: object, options: object) => {
    log.push(path);
    // The options of a repeated call include isRepeated, which has to arrive in callParams for the
    // handler to let the failure through instead of asking again.
    const context = { callParams: { ...options, apiMethodName: path }, callOpts: params };
    const result = errorMgr.handleError(legal, context);
    return Object.assign(result, { map: () => result });
  });
  const refused = errorMgr.handleError(legal, context('posts'));
  await acceptTerms();
  await expect(refused).rejects.toEqual(legal);
  expect(dialog).toHaveBeenCalledOnce();
});

test('a call that its caller gave up while the terms were open is not issued again', async () => {
  const log: string[] = [];
  const controller = new AbortController();
  const refused = errorMgr.handleError(legal, { ...context('posts', 'POST'), signal: controller.signal });
  answerCalls(log);
  controller.abort();
  await acceptTerms();
  // The signal is looked at only after the answer, so the acceptance is still sent but the call
  // itself isn't.
  await expect(refused).rejects.toEqual({ type: 'req-abort-by-user' });
  expect(log).toEqual(['users/me/config']);
});

test.each([
  ['POST', 'recoveries', 'api/', 'loggedin', 'rejected', false],
  ['GET', 'auth/discover', '', 'loggedin', 'pending', true],
  ['GET', 'discover', 'auth/', '', 'resolved', true],
  ['GET', 'posts', 'api/', 'loggedout', 'rejected', false],
])('a new password asked for by %s %s', (type, path, apiPath, root, state, isEnforced) => {
  document.documentElement.className = root;
  // No handler has this type, so the identifier alone must find the right one.
  const handled = errorMgr.handleError({ type: 'Other', identifier: 403042 }, context(path, type, apiPath));
  // Pending is the call in the running app, which restarts; resolved is the discovery during the
  // start, which goes on with the error as its answer.
  expect(handled.state()).toBe(state);
  expect(storageMgr.getItem('enforce-change-password', false)).toBe(isEnforced);
});

/**
 * Method and path of this link are "PUT /api/users/me", so the second row below is the call that
 * completes the profile and must fail to its own form.
 */
const incomplete = {
  identifier: 403010,
  ref: 'profile',
  links: { update: { href: 'https://kesmo.example/api/users/me', method: 'PUT' } },
};

test.each([
  ['POST', 'event', 'tracking/', 'rejected', false],
  ['PUT', 'users/me', 'api/', 'rejected', false],
  ['GET', 'menu', 'api/', 'rejected', false],
  ['GET', 'discover', 'auth/', 'resolved', true],
])(
  'a complete profile asked for by %s %s while the client starts',
  (type, path, apiPath, state, isEnforced) => {
    document.documentElement.className = '';
    // A link left from another test would make the handler skip the discovery call, and the last
    // row would be rejected.
    vel._completeProfileLink = null;
    const handled = errorMgr.handleError(incomplete, context(path, type, apiPath));
    expect(handled.state()).toBe(state);
    expect(storageMgr.getItem('enforce-complete-profile', false)).toBe(isEnforced);
  },
);

test('calls that miss the profile in the running app bring one question and no messages', async () => {
  vel._completeProfileLink = null;
  vi.spyOn(navigationMgr, 'getPage').mockReturnValue({ id: 'feed' } as PageObject);
  const show = vi.fn();
  zarn.setModule('vel.ui.login', { show } as unknown as LoginPage);
  // Each failure is a copy, because the handler writes isAsked into the object it gets.
  const errors = [{ ...incomplete }, { ...incomplete }];
  for (const error of errors) {
    expect(errorMgr.handleError(error, context('posts')).state()).toBe('rejected');
    expect(error).toHaveProperty('isAsked', true);
  }
  await vi.waitFor(() => expect(show).toHaveBeenCalled());
  // The first failure keeps the link, and the second finds it and opens nothing.
  expect(show).toHaveBeenCalledOnce();
});

test('other failures reach the caller with their context, and a new token is kept', () => {
  const keep = vi.spyOn(authMgr, 'setCsrfToken');
  const error = { type: 'NotFoundException', csrfToken: 'new' };
  const failed = vi.fn();
  errorMgr.handleError(error, context('posts')).fail(failed);
  expect(failed).toHaveBeenCalledWith(error, context('posts'));
  expect(keep).toHaveBeenCalledWith('new');
});
