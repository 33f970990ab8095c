import { api } from '../../../core/api/api';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import type { ApiError } from '../../../core/errors/ApiError';
import { waitForAnswer } from '../../../core/requests/lostAnswer';
import { i18n } from '../../../core/texts/i18n';
import { asTyped } from '../../entrance/LoginField';
import { _doSignup, type NewUser } from '../doSignup';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';
import { _checkInput, _onError, explainRefusal, startLoading } from '../submissions';

type Credentials = Pick<NewUser, 'email' | 'password'>;

const defaultAccounts = { emailPrefix: 'code-', emailDomain: 'codes.invalid', passwordPrefix: 'code-' };

/** The address and password that stand for a code; every client must derive the same ones. */
function deriveCredentials(code: string): Credentials {
  const { branchSlug, system } = appEnvironment;
  const { emailPrefix, emailDomain, passwordPrefix } = system.simpleCodeAccounts ?? defaultAccounts;
  return {
    email: `${emailPrefix}${branchSlug}+${code}@${emailDomain}`,
    password: passwordPrefix + code,
  };
}

/** The way in with a code alone; its first use makes the account. */
export function createSimpleCodeView(login: LoginHost): LoginView {
  const view = createView('simple_code', {
    text: i18n.get('signup.simplecode.hint'),
    inputs: {
      code: { type: 'text', placeholder: i18n.get('signup.simplecode.placeholder'), attributes: asTyped },
    },
    buttons: [
      { type: 'submit', text: i18n.get('signup.simplecode.submit'), action: () => _submitSimpleCodeLogin() },
    ],
  });
  const start = () => startLoading(view, i18n.get('signup.simplecode.submit.loading'));

  async function _submitSimpleCodeLogin(): Promise<void> {
    const code = _checkInput(view, 'code');
    if (!code) return void _onError(i18n.get('login.simplecode.empty'), view.fields.code);

    const endLoading = start();
    const credentials = deriveCredentials(code);
    try {
      await waitForAnswer(api.login(credentials.email, credentials.password));
    } catch (failure) {
      const error = failure as ApiError;
      if (error.type === 'LoginFailedException') return _verifySimpleCodeLogin(code, credentials, endLoading);
      endLoading();
      explainRefusal(login, error);
    }
  }

  async function _verifySimpleCodeLogin(
    code: string,
    credentials: Credentials,
    endLoading: () => void,
  ): Promise<void> {
    const handle = appEnvironment.branchSlug;
    let user: NewUser;
    try {
      const { pendingUser } = await waitForAnswer(api.verify({ handle, code }));
      const { firstName = '', lastName = '' } = pendingUser ?? {};
      user = { ...credentials, firstName, lastName };
    } catch (failure) {
      const error = failure as ApiError;
      endLoading();
      return void _onError(
        error.type === 'BranchDoesNotExistException' ? { ...error, input: handle } : error,
      );
    }
    if (!login.termsConfirmation) return _doSignup(user, endLoading, true);
    endLoading();
    login._showTermsConfirmation((hideDialog) => {
      hideDialog?.();
      void _doSignup(user, start(), true);
    });
  }

  return view;
}
