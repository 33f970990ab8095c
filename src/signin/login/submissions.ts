import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { storageMgr } from '../../core/storage/storageMgr';
import { clearFieldError } from '../../toolkit/forms/fieldError';
import { emailValidation } from '../../toolkit/links/linkPatterns';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import type { LoginField } from '../entrance/LoginField';
import { reportError } from '../entrance/reportError';
import type { LoginHost } from './LoginHost';
import type { LoginView } from './LoginView';

/**
 * The value of a field, false after a complaint about it. Empty names, and texts for which there is no error type, are
 * nothing to complain about.
 */
export function _checkInput(view: LoginView, name: string, errorType?: string): string | false {
  const field = view.fields[name];
  if (!field) return false;
  const { type } = field.definition;
  // Soft keyboards put a blank after the words that they complete.
  const value = type === 'password' ? field.input.value : field.input.value.trim();
  if (type === 'email') {
    return emailValidation.test(value) ? value : _onError({ type: 'login.email-input' }, field);
  }
  if (value || type === 'person' || (type === 'text' && !errorType)) return value;
  return _onError({ type: errorType ?? `${view.name.split('_')[0]}.password-input` }, field);
}

/** Says what went wrong, and at which fields; for what the profile lacks the error manager asks the user itself. */
export function _onError(error: ApiError | string, ...fields: LoginField[]): false {
  const isAskedFor = typeof error === 'object' && api.isInputRequiredException(error) && error.links?.update;
  return isAskedFor ? false : reportError(error, ...fields);
}

/** Says why a password was refused, or asks for the new one that the server wants in its place. */
export function explainRefusal(login: LoginHost, error: ApiError, ...fields: LoginField[]): void {
  if (api.isPasswordRequiredException(error)) login.askForPassword(error);
  else _onError(error, ...(error.type === 'LoginFailedException' ? fields : []));
}

/** Shows on the view's button that its request runs; the result ends that. */
export function startLoading({ primaryButton, fields }: LoginView, text: string): () => void {
  // What was wrong before is being tried anew.
  clearFieldError(...Object.values(fields).map(({ input }) => input));
  setBtnLoading(primaryButton, true, text, { radius: 4, length: 3 });
  return () => void setBtnLoading(primaryButton, false);
}

/** Checks a code and, if it is right, goes on with the profile of the new user. */
export async function verifyCode(
  login: LoginHost,
  view: LoginView,
  loadingText: string,
  proof: { email: string; code: string } | { handle: string; code: string },
  onFail: (error: ApiError) => void,
): Promise<void> {
  const endLoading = startLoading(view, loadingText);
  try {
    const { pendingUser } = await waitForAnswer(api.verify(proof));
    endLoading();
    storageMgr.setItem('login_view', 'signup_profile');
    storageMgr.setItem('login_user', pendingUser);
    login.showView('signup_profile');
  } catch (failure) {
    endLoading();
    onFail(failure as ApiError);
  }
}
