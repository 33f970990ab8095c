/*
 * Builds the view that takes an identifier and a recovery code. The way onwards runs through the
 * `catch`: the server's demand for a new password arrives as an exception, and its session values
 * go to the host's askForPassword(). Other failures are reported, and the user stays in the view.
 */
import { api } from '../../../core/api/api';
import type { ApiError } from '../../../core/errors/ApiError';
import { waitForAnswer } from '../../../core/requests/lostAnswer';
import { i18n } from '../../../core/texts/i18n';
import { asTyped, asUserName } from '../../entrance/LoginField';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';
import { _checkInput, _onError, startLoading } from '../submissions';

/** The way back in with a recovery code, which leads to a new password. */
export function createRecoverView(login: LoginHost): LoginView {
  const view = createView('recover', {
    text: i18n.get('recover.hint'),
    inputs: {
      identifier: {
        type: 'text',
        title: i18n.get('recover.identifier.title'),
        placeholder: i18n.get('recover.identifier.placeholder'),
        attributes: asUserName,
      },
      recoveryCode: {
        type: 'password',
        title: i18n.get('recover.recovery-code.title'),
        placeholder: i18n.get('recover.recovery-code.placeholder'),
        revealable: true,
        attributes: asTyped,
      },
    },
    buttons: [
      { type: 'submit', text: i18n.get('recover.submit'), action: () => _submitRecover() },
      {
        asLink: true,
        cssClass: 'signin-link',
        text: i18n.get('recover.back'),
        action: (event) => login.showView('signin', event),
      },
    ],
  });

  async function _submitRecover(): Promise<void> {
    const identifier = _checkInput(view, 'identifier', 'recover.identifier-input');
    // Stops at the first field that fails. The error types also make an empty identifier a
    // complaint, which a 'text' field without one would let pass.
    const recoveryCode = identifier && _checkInput(view, 'recoveryCode', 'recover.recovery-code-input');
    if (!identifier || !recoveryCode) return;

    const endLoading = startLoading(view, i18n.get('recover.loading'));
    try {
      await waitForAnswer(api.recover(identifier, recoveryCode));
      endLoading();
    } catch (failure) {
      const error = failure as ApiError;
      // Comes before the branch, so the button is free again whether the view stays or gives way
      // to the password step.
      endLoading();
      // The right code opens a session in which the server wants a new password.
      if (!api.isPasswordRequiredException(error)) return void _onError(error);
      // Only the values that identify the session are handed on, not the whole error as in
      // explainRefusal().
      const { sessionID, csrfToken } = error;
      login.askForPassword({ sessionID, csrfToken });
    }
  }

  return view;
}
