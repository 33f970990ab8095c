/*
 * Builds the view with e-mail address and password and sends both to api.login(). The fields are
 * checked before the button starts loading. A failure frees the button, and explainRefusal() then
 * chooses between a message and the step for a new password.
 */
import { api } from '../../../core/api/api';
import type { ApiError } from '../../../core/errors/ApiError';
import { waitForAnswer } from '../../../core/requests/lostAnswer';
import { i18n } from '../../../core/texts/i18n';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';
import { _checkInput, explainRefusal, startLoading } from '../submissions';

/** The way in with e-mail address and password. */
export function createLoginView(login: LoginHost): LoginView {
  const view = createView('login', {
    inputs: {
      email: {
        type: 'email',
        placeholder: i18n.get('login.email.placeholder'),
        attributes: { autocomplete: 'username' },
      },
      password: {
        type: 'password',
        placeholder: i18n.get('login.pw.placeholder'),
        attributes: { autocomplete: 'current-password' },
      },
    },
    buttons: [{ type: 'submit', text: i18n.get('login.submit'), action: () => _submitLogin() }],
  });

  async function _submitLogin(): Promise<void> {
    const email = _checkInput(view, 'email');
    // The password is checked only once the address has passed, so that two empty fields bring one
    // complaint, not two.
    const password = email && _checkInput(view, 'password');
    if (!email || !password) return;

    const endLoading = startLoading(view, i18n.get('login.loading'));
    try {
      // The client starts again with the session, so the button stays as it is.
      await waitForAnswer(api.login(email, password));
    } catch (failure) {
      endLoading();
      // Both fields are passed, but they are marked only for a 'LoginFailedException'; other
      // errors bring a message without them.
      explainRefusal(login, failure as ApiError, view.fields.email, view.fields.password);
    }
  }

  return view;
}
