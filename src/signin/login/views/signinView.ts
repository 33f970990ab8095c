/*
 * Builds the sign-in view with identifier and password, and adds a sign-on view for each
 * configuration that isn't forced. The password way runs from the checks through api.signin() to
 * vel.afterSignupStep(), which gets the session. The sign-on views bring their own submit and
 * restart actions, which the page and the link actions call through the view objects.
 */
import { api } from '../../../core/api/api';
import { featureFlags } from '../../../core/environment/featureFlags';
import type { ApiError } from '../../../core/errors/ApiError';
import { waitForAnswer } from '../../../core/requests/lostAnswer';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { asUserName } from '../../entrance/LoginField';
import type { SSOFormConfig } from '../../sso/createSSOLink';
import { SSOForm } from '../../sso/SSOForm';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView, type SSOView } from '../LoginView';
import { _checkInput, explainRefusal, startLoading } from '../submissions';
import { hasEmailReset } from './resetView';

/** The way in with name and password, and with the company's accounts if there are any. */
export function createSigninView(login: LoginHost): LoginView {
  // Decides the check too: as 'email' the identifier must look like an address, as 'text' it must
  // merely not be empty.
  const isByEmail = featureFlags.has('preview_signin_rework_email');
  const view = createView('signin', {
    text: i18n.get('signin.hint'),
    inputs: {
      identifier: {
        type: isByEmail ? 'email' : 'text',
        title: i18n.get(isByEmail ? 'signin.identifier.email.title' : 'signin.identifier.title'),
        placeholder: i18n.get(
          isByEmail ? 'signin.identifier.email.placeholder' : 'signin.identifier.placeholder',
        ),
        attributes: asUserName,
      },
      secret: {
        type: 'password',
        title: i18n.get('signin.secret.title'),
        placeholder: i18n.get('signin.secret.placeholder'),
        revealable: true,
        attributes: { autocomplete: 'current-password' },
      },
    },
    buttons: [
      {
        asLink: true,
        cssClass: 'reset-link',
        text: i18n.get('signin.reset'),
        // Decided at the click, not when the view is built.
        action: (event) => login.showView(hasEmailReset() ? 'login_reset' : 'recover', event),
      },
      { type: 'submit', text: i18n.get('signin.submit'), action: (event) => _submitSignin(event) },
    ],
    ssoViews: api
      .getSSOConfigs()
      .filter(({ forced }) => !forced)
      .map((config) => createSSOView(login, config, true)),
  });

  async function _submitSignin(event?: Event): Promise<void> {
    // An event from inside an '.sso' element must not send name and password; without this line it
    // would bring complaints about empty fields. A call without an event, as from a link action,
    // passes.
    if ((event?.target as Element | null)?.closest('.sso')) return;
    const identifier = _checkInput(view, 'identifier', 'signin.identifier-input');
    // The password is looked at only after the identifier has passed, so there is one complaint at
    // a time.
    const secret = identifier && _checkInput(view, 'secret', 'signin.secret-input');
    if (!identifier || !secret) return;

    const endLoading = startLoading(view, i18n.get('signin.loading'));
    try {
      // The client starts again with the session, so the button stays as it is.
      await vel.afterSignupStep(
        await waitForAnswer(api.signin(identifier, secret, i18n.getLanguage()?.locale)),
      );
    } catch (failure) {
      // Also reached when the steps after the sign-in fail, not just the request itself.
      endLoading();
      explainRefusal(login, failure as ApiError, view.fields.identifier, view.fields.secret);
    }
  }

  return view;
}

/** The sign-on with an identity provider as part of the sign-in page. */
export function createSSOView(login: LoginHost, config: SSOFormConfig, asLinkButton = false): SSOView {
  // Evaluated when the view is built, so the host needs its `termsConfirmation` before that; set
  // later, it has no effect on this form. The host's method is passed on as a bare function, which
  // works in Login because it is an arrow function there.
  const confirmTerms = login.termsConfirmation && login._showTermsConfirmation;
  const form = new SSOForm(config, confirmTerms, asLinkButton);
  // Both actions are handed over without their form, so SSOForm has to keep them usable when they
  // are called on another object.
  return { form: form.getWidget(), submitAction: form.submit, restartAction: form.restart };
}
