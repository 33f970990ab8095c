/*
 * Builds the view for a new password and handles its submission. The password is checked and
 * updated, then the session is fetched and handed to vel.afterSignupStep(), which takes the user
 * on. Success leaves the button in its loading state, and a failure ends that and is reported.
 */
import { api } from '../../../core/api/api';
import type { ApiError } from '../../../core/errors/ApiError';
import { waitForAnswer } from '../../../core/requests/lostAnswer';
import { vel } from '../../../core/root/vel';
import { authMgr } from '../../../core/session/authMgr';
import { storageMgr } from '../../../core/storage/storageMgr';
import { i18n } from '../../../core/texts/i18n';
import { createView, type LoginView } from '../LoginView';
import { createLeaveLink } from '../leaveLink';
import { _checkInput, _onError, startLoading } from '../submissions';

/** Asks for a new password, after a recovery or because the old one must be replaced. */
export function createChangePasswordView(): LoginView {
  const isEnforced = storageMgr.getItem('enforce-change-password');
  // The mark is used up by the view created next, so it has to be set before the creation; a later
  // view lacks the description unless it is set again.
  storageMgr.setItem('enforce-change-password', null);
  // A user without credentials gets the 'forced' hint instead of the usual one.
  const isFirst = authMgr.hasUser() && !authMgr.hasCredentials();
  const view = createView('change_password', {
    text: i18n.get(isFirst ? 'recover.password.hint.forced' : 'recover.password.hint'),
    description: isEnforced ? i18n.get('recover.password.description') : null,
    inputs: {
      password: {
        type: 'password',
        title: i18n.get('recover.password.title'),
        placeholder: i18n.get('recover.password.placeholder'),
        revealable: true,
        attributes: { autocomplete: 'new-password' },
      },
    },
    buttons: [
      { type: 'submit', text: i18n.get('recover.password.submit'), action: () => _submitChangePassword() },
      createLeaveLink(),
    ],
  });

  async function _submitChangePassword(): Promise<void> {
    const password = _checkInput(view, 'password', 'recover.password.password-input');
    if (!password) return;

    const endLoading = startLoading(view, i18n.get('recover.password.loading'));
    try {
      await waitForAnswer(api.updatePassword(password));
      const session = await waitForAnswer(api.discover({ skipToken: true }, { sessionProcessing: false }));
      await vel.afterSignupStep(session);
    } catch (failure) {
      // A failure after the update lands here too; the new password is then in force already, and
      // another submit sends the update again.
      endLoading();
      _onError(failure as ApiError);
    }
  }

  return view;
}
