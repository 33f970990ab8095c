import { i18n } from '../../../core/texts/i18n';
import { asTyped } from '../../entrance/LoginField';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';
import { _checkInput, _onError, verifyCode } from '../submissions';

/** Signing up by e-mail: asks for the code that was sent to the address. */
export function createSignupEmailVerifyView(login: LoginHost): LoginView {
  const view = createView('signup_email_verify', {
    inputs: {
      email: {
        type: 'email',
        placeholder: i18n.get('login.email.placeholder'),
        readonly: true,
        tabindex: -1,
      },
      code: { type: 'text', placeholder: i18n.get('signup.email.code.placeholder'), attributes: asTyped },
    },
    buttons: [{ type: 'submit', text: i18n.get('signup.email.code.submit'), action: () => _submitVerify() }],
  });

  async function _submitVerify(): Promise<void> {
    const email = _checkInput(view, 'email');
    const code = email && _checkInput(view, 'code');
    if (!email || !code) return;
    await verifyCode(login, view, i18n.get('signup.email.code.loading'), { email, code }, (error) => {
      if (error.type === 'InvalidVerificationCodeException') _onError(error, view.fields.code);
      else _onError(error);
    });
  }

  return view;
}
