import { SSOForm } from '../../sso/SSOForm';
import type { SSOFormConfig } from '../../sso/SSOFormConfig';
import type { LoginHost } from '../LoginHost';
import type { SSOView } from '../LoginView';

/** The sign-on with an identity provider as part of the sign-in page. */
export function createSSOView(login: LoginHost, config: SSOFormConfig, asLinkButton = false): SSOView {
  const confirmTerms = login.termsConfirmation && login._showTermsConfirmation;
  const form = new SSOForm(config, confirmTerms, asLinkButton);
  return { form: form.getWidget(), submitAction: form.submit, restartAction: form.restart };
}
