/*
 * Checks how a sign-in or sign-up is completed: who hears of a failure, when groups come first,
 * and which error is passed over in silence. Both the restart and the sign-in page are mocked, so
 * the tests read the outcome from calls to them and to the callbacks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { loadSignInPage, type SignInPage } from '../../core/navigation/signInPages';
import type { SessionInfo } from '../../core/records/session';
import { afterSignupStep } from './afterSignupStep';
import { reload } from './reload';

vi.mock('./reload', () => ({ reload: vi.fn() }));
vi.mock('../../core/navigation/signInPages', () => ({ loadSignInPage: vi.fn() }));

/**
 * Meets all conditions of mustChooseGroups: the setting is on for both the branch and the user,
 * and the total of 2 is above 0.
 */
const newUser = {
  sessionID: 's1',
  user: {
    id: 'ada',
    config: { signupGroupsActive: true },
    branch: { config: { signupGroupsActive: true } },
  },
  groups: { total: 2 },
} as SessionInfo;

// One reload mock serves the whole file, and the first test leaves a call on it that the last one
// must not count.
beforeEach(() => void vi.mocked(reload).mockClear());
afterEach(() => vi.restoreAllMocks());

test('without a session the caller hears of it, or the client starts again', async () => {
  const onFail = vi.fn();
  // With neither a result nor a session ID, the step fails before it asks the server.
  await afterSignupStep(null, undefined, undefined, onFail);
  expect(onFail).toHaveBeenCalledOnce();
  expect(reload).not.toHaveBeenCalled();
  await afterSignupStep();
  expect(reload).toHaveBeenCalledOnce();
});

test('a new user chooses groups before anything else', async () => {
  const showGroupChooser = vi.fn().mockResolvedValue(undefined);
  vi.mocked(loadSignInPage).mockResolvedValue({ showGroupChooser } as Partial<SignInPage> as SignInPage);
  const enter = vi.spyOn(api, 'obtainSessionInfo');
  const onDone = vi.fn();
  await afterSignupStep(newUser, undefined, onDone);
  expect(showGroupChooser).toHaveBeenCalledExactlyOnceWith(newUser);
  expect(onDone).toHaveBeenCalledExactlyOnceWith(newUser);
  expect(enter).not.toHaveBeenCalled();
});

test('a demand for more input is left to the error manager', async () => {
  const demand = { type: 'InputRequiredException' };
  // The rejection reaches the step's own fail function, which returns on this type before it looks
  // at onFail or reload.
  vi.spyOn(api, 'discover').mockReturnValue(new PendingCall<SessionInfo>().reject(demand));
  const onFail = vi.fn();
  await afterSignupStep(null, 's1', undefined, onFail);
  expect(onFail).not.toHaveBeenCalled();
  expect(reload).not.toHaveBeenCalled();
});
