/*
 * Drives the shared login page through the DOM, with API methods replaced by spies, and looks at
 * the requests sent, the fields shown and the errors reported. A successful sign-in is recognised
 * by a call of vel.afterSignupStep, a failure by a call of `show`. As page, storage and vel are
 * shared by the tests, each one depends on the clean-up after the one before.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import { HypermediaLink } from '../../core/links/HypermediaLink';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { storageMgr } from '../../core/storage/storageMgr';
import { _doSignup } from './doSignup';
import { login } from './login';

const show = vi.fn();
/**
 * Answers are calls that have already been settled, so a test needs no server and decides the
 * outcome in advance.
 */
const done = <Answer>(answer: Answer) => new PendingCall<Answer>().resolve(answer);
const failed = (error: ApiError) => new PendingCall<never>().reject(error);

// afterSignupStep is a new mock for each test, so its count of calls starts at zero.
beforeEach(() => {
  Object.assign(vel, { platform: 'web', native: false, mobile: false, afterSignupStep: vi.fn() });
  vi.spyOn(appEnvironment, 'branchSlug', 'get').mockReturnValue('kesmo');
  setGrowlAdapter({ show });
});
// Stored values must go as well as the page: a leftover "login_view" could decide which view the
// next test opens with. `show` is one mock for the whole run and is reset by itself.
afterEach(() => {
  login.dispose();
  storageMgr.clear();
  featureFlags.setDeployedFlags([]);
  vi.restoreAllMocks();
  show.mockReset();
});

/** Builds the page as a branch with these flags sees it. */
function openPage(...flags: string[]) {
  // The flags come first, because they are read when the views are made; a later change wouldn't
  // alter an open page.
  featureFlags.setDeployedFlags(flags);
  document.body.append(login.getWidget());
}
/**
 * The cast hides that a missing field gives null, which some tests check for. A name is enough to
 * find a field, since showView takes the previous form out of the document.
 */
const input = (name: string) =>
  document.querySelector<HTMLInputElement>(`[name="${name}"]`) as HTMLInputElement;
const submit = () => document.querySelector<HTMLButtonElement>('[type="submit"]')?.click();

test('signing up by e-mail leads to the profile, which a new start opens again', async () => {
  const verify = vi
    .spyOn(api, 'verify')
    .mockReturnValue(
      done({ pendingUser: { firstName: 'Ada', credentials: { email: 'ada@kesmo.example' } } }),
    );
  openPage();
  // Advancing the faked clock asynchronously also lets promises settle, so the request and its
  // answer are over when real time returns.
  vi.useFakeTimers();
  login.handleURLAction({ action: 'verify-email', email: 'ada@kesmo.example', code: '123' });
  await vi.advanceTimersByTimeAsync(10);
  vi.useRealTimers();
  expect(verify).toHaveBeenCalledExactlyOnceWith({ email: 'ada@kesmo.example', code: '123' });

  // Storage isn't cleared here, so the second page can know of the pending user only from what the
  // first one kept.
  login.dispose();
  openPage();
  // The first name came with the server's answer and is fixed. The last name was missing there, so
  // it stays empty and open to typing.
  expect([input('firstname').value, input('firstname').readOnly]).toEqual(['Ada', true]);
  expect([input('lastname').value, input('lastname').readOnly]).toEqual(['', false]);
  expect(document.querySelector('.chooser .selected')?.textContent).toBe('login.signup');
});

test.each<[string, ApiError]>([
  ['a lost answer', { type: 'req-abort-server-down' }],
  ['a fault of the server', { isServerFault: true }],
])('who signs up again after %s gets into the account that the first try has made', async (_, failure) => {
  const session: SessionInfo = { sessionID: 's1' };
  const signUp = vi.spyOn(api, 'signup').mockReturnValue(failed({ type: 'UserAlreadyExistsException' }));
  const signIn = vi.spyOn(api, 'signin').mockReturnValue(done(session));
  // The addresses in doubt are kept in a module-level set that outlives a test, so each row needs
  // its own. The second failure has no type, which makes its address begin with "undefined".
  const ada = {
    email: `${failure.type}@kesmo.example`,
    firstName: 'Ada',
    lastName: 'Okafor',
    password: 'long-weekend',
  };
  // No answer has been lost yet, so "already exists" means somebody else's account: the error is
  // shown and no sign-in is tried.
  await _doSignup(ada, vi.fn());
  expect(show).toHaveBeenCalledWith({ type: 'UserAlreadyExistsException' }, { type: 'error' });
  expect(signIn).not.toHaveBeenCalled();
  // Only the next request gets the lost answer, which puts the address in doubt. The try after
  // that meets "already exists" again and now signs in with the same password, hence the single
  // afterSignupStep.
  signUp.mockReturnValueOnce(failed(failure));
  await _doSignup(ada, vi.fn());
  await _doSignup(ada, vi.fn());
  expect(vel.afterSignupStep).toHaveBeenCalledExactlyOnceWith(session);
});

test('who mistyped the address, or came by a link, signs up with another one', async () => {
  const verify = vi.spyOn(api, 'verify').mockImplementation(() => done({}));
  openPage();
  // Without a code in the link there is nothing to confirm yet, and the page just shows the
  // address.
  login.handleURLAction({ action: 'verify-email', email: 'eda@kesmo.example' });
  await vi.waitFor(() => expect(input('email')?.value).toBe('eda@kesmo.example'));
  // The first round leaves the view that the link opened, the second the one reached with a
  // mistyped address.
  for (const address of ['aba@kesmo.example', 'ada@kesmo.example']) {
    // A sign-up view is already showing, so the chooser leads back to the start of signing up and
    // not to the same view again.
    document.querySelector<HTMLElement>('[data-view="signup"]')?.click();
    document.querySelector<HTMLElement>('.signup-form button')?.click();
    input('email').value = address;
    submit();
    expect(verify).toHaveBeenLastCalledWith({ email: address });
    await vi.waitFor(() => expect(input('code')).not.toBeNull());
    // The code typed at the end of the first round must be gone in the second, because it belonged
    // to another address.
    expect([input('email').value, input('code').value]).toEqual([address, '']);
    input('code').value = '123';
  }
});

describe('a simple code', () => {
  const session: SessionInfo = { sessionID: 's1' };

  function enterCode() {
    openPage('preview_simple_code_login');
    input('code').value = 'x7';
    submit();
  }

  test('signs its owner in', async () => {
    const signIn = vi.spyOn(api, 'login').mockReturnValue(done(session));
    const verify = vi.spyOn(api, 'verify');
    enterCode();
    // The user types only "x7". The address is put together from the branch's slug and the code,
    // the password from the code alone.
    await vi.waitFor(() => expect(signIn).toHaveBeenCalledWith('code-kesmo+x7@codes.invalid', 'code-x7'));
    expect(verify).not.toHaveBeenCalled();
  });

  test('makes an account that gets no e-mails when it is new', async () => {
    // A failed login is how the page learns that the code has no account yet, and signing up
    // follows.
    vi.spyOn(api, 'login').mockReturnValue(failed({ type: 'LoginFailedException' }));
    vi.spyOn(api, 'verify').mockReturnValue(done({}));
    const signUp = vi.spyOn(api, 'signup').mockReturnValue(done(session));
    // Switching off the e-mails fails on purpose: the sign-in must still reach afterSignupStep,
    // with no more than a warning, which is silenced below.
    const change = vi.spyOn(api, 'updateUserConfig').mockReturnValue(failed({}));
    vi.spyOn(console, 'warn').mockReturnValue();
    enterCode();
    await vi.waitFor(() => expect(vel.afterSignupStep).toHaveBeenCalledWith(session));
    expect(signUp).toHaveBeenCalledWith(expect.objectContaining({ password: 'code-x7', firstName: '' }));
    expect(change).toHaveBeenCalledWith(
      expect.objectContaining({ notifications: { email: false }, sessionID: 's1' }),
    );
  });
});

describe('a profile that misses something', () => {
  // Two values are required and one of them is empty; the address and the secret are empty too but
  // may stay so.
  const parameters = {
    firstName: { value: 'Ada', required: true },
    lastName: { value: '', required: true },
    'emails.primary': { value: '' },
    secret: { value: '' },
  };
  const link = new HypermediaLink('update', { href: '/users/me', parameters }, { sessionID: 's2' });

  beforeEach(() => {
    openPage('preview_signin_rework');
    // The view has to exist before it is shown, as showView falls back to the first allowed view
    // when a name has none.
    login.initCompleteProfileView(link);
    login.showView('complete_profile');
  });

  test('is completed without what may stay empty', async () => {
    const perform = vi.spyOn(link, 'perform').mockReturnValue(done({}));
    // The last name is still empty, so this attempt must end in an error before any request.
    submit();
    expect(perform).not.toHaveBeenCalled();
    expect(show).toHaveBeenCalledExactlyOnceWith({ type: 'MissingParameterException' }, { type: 'error' });
    input('lastName').value = 'Okafor';
    submit();
    await vi.waitFor(() => expect(vel.afterSignupStep).toHaveBeenCalledWith({ sessionID: 's2' }));
    // Empty optional values are left out of the request altogether and not sent as empty strings.
    expect(perform).toHaveBeenCalledWith({ firstName: 'Ada', lastName: 'Okafor' });
    // Still the one error from the first attempt, so the second raised none.
    expect(show).toHaveBeenCalledOnce();
  });

  test('takes no wrong address, though it needs none', () => {
    const perform = vi.spyOn(link, 'perform');
    input('lastName').value = 'Okafor';
    // An optional address may be empty, but once something is typed it has to look like an
    // address, and "ada" doesn't.
    input('emails.primary').value = 'ada';
    submit();
    expect(show).toHaveBeenCalledWith({ type: 'login.email-input' }, { type: 'error' });
    expect(perform).not.toHaveBeenCalled();
  });
});

test('forced single sign-on can start without the page', () => {
  vi.spyOn(appEnvironment, 'ssoConfig', 'get').mockReturnValue({ main: { type: 'SAML' } });
  const config = { whitelabelConfig: { forcedSSO: 'main' } };
  vi.spyOn(appEnvironment, 'branchSnapshot', 'get').mockReturnValue({ id: '1', slug: 'kesmo', config });
  expect(login.canSubmitWithoutShow()).toBe(true);
  // The question must be answered from the settings alone, without building the page as a side
  // effect.
  expect(login.widget).toBeNull();
});
