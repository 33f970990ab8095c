import { appEnvironment } from '../../../core/environment/appEnvironment';
import type { ApiError } from '../../../core/errors/ApiError';
import { i18n } from '../../../core/texts/i18n';
import { asTyped } from '../../entrance/LoginField';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView, type ViewName } from '../LoginView';
import { _checkInput, _onError, verifyCode } from '../submissions';

/** Signing up with an access code of the company. */
export function createSignupCodeView(login: LoginHost, allowed: ViewName[]): LoginView {
  const view = createView('signup_code', {
    inputs: {
      handle: {
        type: 'text',
        placeholder: i18n.get('signup.code.handle.placeholder'),
        value: appEnvironment.branchSlug,
        // An app of one company needn't ask for it.
        hidden: appEnvironment.isWhitelabelApp,
        attributes: asTyped,
      },
      code: { type: 'text', placeholder: i18n.get('signup.code.code.placeholder'), attributes: asTyped },
    },
    buttons: [{ type: 'submit', text: i18n.get('signup.code.submit'), action: () => _submitBranchCode() }],
  });
  if (allowed.includes('signup_email')) {
    view.buttons.push({
      asLink: true,
      text: i18n.get('signup.code.switch'),
      action: (event) => login.showView('signup_email', event),
    });
  }

  async function _submitBranchCode(): Promise<void> {
    const handle = _checkInput(view, 'handle');
    const code = handle && _checkInput(view, 'code');
    if (!handle || !code) return;
    const proof = { handle: handle.toLowerCase(), code };
    await verifyCode(login, view, i18n.get('signup.code.loading'), proof, (error) => explain(error, handle));
  }

  function explain(error: ApiError, handle: string): void {
    const { fields } = view;
    if (error.type === 'InvalidVerificationCodeException') {
      _onError({ ...error, type: 'InvalidVerificationCodeException.accesscode' }, fields.code);
    } else if (error.type === 'BranchDoesNotExistException') {
      _onError({ ...error, input: handle }, fields.handle);
    } else _onError(error);
  }

  return view;
}
