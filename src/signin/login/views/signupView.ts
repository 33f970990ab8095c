import { i18n } from '../../../core/texts/i18n';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';

/** The choice between the two ways to sign up. */
export function createSignupView(login: LoginHost): LoginView {
  return createView('signup', {
    text: i18n.get('signup.choose'),
    buttons: [
      { text: i18n.get('signup.email'), action: (event) => login.showView('signup_email', event) },
      { text: i18n.get('signup.code'), action: (event) => login.showView('signup_code', event) },
    ],
  });
}
