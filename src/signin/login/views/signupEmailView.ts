import { api } from '../../../core/api/api';
import type { ApiError } from '../../../core/errors/ApiError';
import { waitForAnswer } from '../../../core/requests/lostAnswer';
import { getGrowlAdapter } from '../../../core/slots/growlSlot';
import { storageMgr } from '../../../core/storage/storageMgr';
import { i18n } from '../../../core/texts/i18n';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView, type ViewName } from '../LoginView';
import { _checkInput, _onError, startLoading } from '../submissions';

/** Signing up by e-mail: has a code sent to the address. */
export function createSignupEmailView(login: LoginHost, allowed: ViewName[]): LoginView {
  const view = createView('signup_email', {
    inputs: {
      email: {
        type: 'email',
        placeholder: i18n.get('login.email.placeholder'),
        attributes: { autocomplete: 'email' },
      },
    },
    buttons: [
      { type: 'submit', text: i18n.get('signup.email.email.submit'), action: () => _submitSignupEmail() },
    ],
  });
  if (allowed.includes('signup_code')) {
    view.buttons.push({
      asLink: true,
      text: i18n.get('signup.email.switch'),
      action: (event) => login.showView('signup_code', event),
    });
  }

  async function _submitSignupEmail(): Promise<void> {
    const email = _checkInput(view, 'email');
    if (!email) return;

    const endLoading = startLoading(view, i18n.get('signup.email.email.loading'));
    try {
      await waitForAnswer(api.verify({ email }));
      endLoading();
      getGrowlAdapter().show(i18n.get('signup.email.code.message'), { type: 'success', duration: 10_000 });
      storageMgr.setItem('login_view', 'signup_email_verify');
      storageMgr.setItem('login_email', email);
      login.showView('signup_email_verify');
    } catch (failure) {
      endLoading();
      explain(failure as ApiError, email);
    }
  }

  function explain(error: ApiError, email: string): void {
    const { email: field } = view.fields;
    if (error.type === 'UnknownDomainException')
      _onError({ ...error, input: email.split('@').at(-1) }, field);
    else if (error.type === 'UserAlreadyExistsException') _onError(error, field);
    else _onError(error);
  }

  return view;
}
