import { i18n } from '../../../core/texts/i18n';
import { _doSignup, type NewUser } from '../doSignup';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';
import { _checkInput, _onError, startLoading } from '../submissions';

/** Signing up: asks who the new user is. */
export function createSignupProfileView(login: LoginHost): LoginView {
  const needsConfirmation = Boolean(login.termsConfirmation);
  const view = createView('signup_profile', {
    inputs: {
      firstname: {
        type: 'person',
        placeholder: i18n.get('signup.profile.firstname.placeholder'),
        attributes: { autocomplete: 'given-name' },
      },
      lastname: {
        type: 'text',
        placeholder: i18n.get('signup.profile.lastname.placeholder'),
        attributes: { autocomplete: 'family-name' },
      },
      email: {
        type: 'email',
        placeholder: i18n.get('signup.profile.email.placeholder'),
        tooltip: i18n.get('signup.profile.email.tooltip'),
        attributes: { autocomplete: 'email' },
      },
      password: {
        type: 'password',
        placeholder: i18n.get('signup.profile.pw.placeholder'),
        tooltip: i18n.get('signup.profile.password.tooltip'),
        attributes: { autocomplete: 'new-password' },
      },
    },
    buttons: [{ type: 'submit', text: i18n.get('signup.profile.submit'), action: () => _submitProfile() }],
  });

  async function _submitProfile(hideDialog?: () => void): Promise<void> {
    const user = readUser();
    if (!user) return;
    if (needsConfirmation && !hideDialog) return void login._showTermsConfirmation(_submitProfile);
    hideDialog?.();
    await _doSignup(user, startLoading(view, i18n.get('login.loading')));
  }

  function readUser(): NewUser | undefined {
    const firstName = _checkInput(view, 'firstname');
    if (!firstName) return void _onError({ type: 'signup.firstname-input' }, view.fields.firstname);
    const lastName = _checkInput(view, 'lastname', 'signup.lastname-input');
    const email = lastName && _checkInput(view, 'email');
    const password = email && _checkInput(view, 'password');
    return lastName && email && password ? { firstName, lastName, email, password } : undefined;
  }

  return view;
}
