/*
 * Sends a code together with an e-mail address or a handle, then either moves on to the profile
 * view or leaves the failure to the caller's `onFail`.
 */
import { api } from '../../../core/api/api';
import type { ApiError } from '../../../core/errors/ApiError';
import { storageMgr } from '../../../core/storage/storageMgr';
import type { LoginHost } from '../LoginHost';
import type { LoginView } from '../LoginView';
import { startLoading } from './startLoading';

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
    const { pendingUser } = await api.verify(proof);
    endLoading();
    storageMgr.setItem('login_view', 'signup_profile');
    // prefill() reads this user for the fields of 'signup_profile', so it is stored before that
    // view is shown.
    storageMgr.setItem('login_user', pendingUser);
    login.showView('signup_profile');
  } catch (failure) {
    endLoading();
    onFail(failure as ApiError);
  }
}
