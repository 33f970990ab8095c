import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import { describeFailure } from '../../core/errors/describeFailure';
import type { SessionInfo } from '../../core/records/session';
import { getLostTime, waitForAnswer } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import { _onError } from './submissions';

/** Who is to get an account. */
export interface NewUser {
  email: string;
  firstName: string;
  lastName: string;
  password: string;
}

/** Addresses whose account may be there although it couldn't be told. */
const unanswered = new Set<string>();

/** Makes an account, or opens a session for one that an earlier try has made. */
async function createAccount(user: NewUser): Promise<SessionInfo> {
  const { email, password } = user;
  const locale = i18n.getLanguage()?.locale;
  try {
    return await waitForAnswer(api.signup({ ...user, locale }));
  } catch (failure) {
    const { type } = failure as ApiError;
    if (getLostTime(failure, 0) !== undefined) unanswered.add(email);
    if (type !== 'UserAlreadyExistsException' || !unanswered.has(email)) throw failure;
    return waitForAnswer(api.signin(email, password, locale));
  }
}

/** Makes an account and signs its user in; `always` runs once the requests have ended. */
export async function _doSignup(user: NewUser, always: () => void, isSimpleCode = false): Promise<void> {
  let session: SessionInfo;
  try {
    session = await createAccount(user);
    if (isSimpleCode && session.sessionID) await switchEmailsOff(session);
    else {
      storageMgr.setItem('login_view', 'login');
      storageMgr.setItem('login_email', user.email);
    }
  } catch (failure) {
    always();
    explain(failure as ApiError);
    return;
  }
  always();
  try {
    await vel.afterSignupStep(session);
  } catch (failure) {
    explain(failure as ApiError);
  }
}

/**
 * Switches e-mail notifications off for an account that was made with a code, because its address is made up. When that
 * fails, the sign-in goes on all the same.
 */
async function switchEmailsOff({ sessionID, user }: SessionInfo): Promise<void> {
  const change = {
    notifications: { email: false },
    notificationSettings: { posts: { email: false } },
  };
  try {
    await waitForAnswer(api.updateUserConfig({ ...change, sessionID, skipToken: true }));
  } catch (error) {
    console.warn(
      'The e-mail notifications of a new account could not be switched off',
      describeFailure(error),
    );
    return;
  }
  if (user?.config.notifications?.email) user.config.notifications.email = false;
}

function explain(error: ApiError): void {
  // The form has no field for a company, so its user could do nothing about that.
  const isOurs =
    error.type === 'MissingParameterException' && error.extended?.parameterName === 'companyName';
  _onError(isOurs ? { ...error, type: 'unknown-error', extended: undefined } : error);
}
