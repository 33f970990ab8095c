/*
 * Builds the view that requests a reset message and, once the request has succeeded, the view that
 * confirms it. The address is stored and also put into the sign-in view that the user returns to,
 * so it needn't be typed again. A failure leaves the user in the form with a message.
 */
import { api } from '../../../core/api/api';
import { featureFlags } from '../../../core/environment/featureFlags';
import type { ApiError } from '../../../core/errors/ApiError';
import { waitForAnswer } from '../../../core/requests/lostAnswer';
import { storageMgr } from '../../../core/storage/storageMgr';
import { i18n } from '../../../core/texts/i18n';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';
import { _checkInput, _onError, startLoading } from '../submissions';

/** Whether people who forgot their password get a message, and not a recovery code. */
export function hasEmailReset(): boolean {
  // Either flag is enough. The sign-in view asks this to choose between 'login_reset' and
  // 'recover'.
  return (
    featureFlags.has('preview_signin_rework_email') ||
    featureFlags.has('preview_signin_rework_complete_profile')
  );
}

/** Asks for the address to which the message goes that lets its reader set a new password. */
export function createResetView(login: LoginHost): LoginView {
  // Read once for the whole view, so that its texts, its link back and the confirmation agree on
  // the same variant.
  const isRework = featureFlags.has('preview_signin_rework');
  const view = createView('login_reset', {
    text: isRework ? i18n.get('signin.reset.hint') : null,
    inputs: {
      email: {
        type: 'email',
        title: isRework ? i18n.get('signin.reset.identifier.email.title') : undefined,
        placeholder: i18n.get(
          isRework ? 'signin.reset.identifier.email.placeholder' : 'login.email.placeholder',
        ),
        attributes: { autocomplete: 'email' },
      },
    },
    buttons: [{ type: 'submit', text: i18n.get('login.reset.submit'), action: () => _submitReset() }],
  });
  if (isRework) {
    // Added behind the submit button; without the rework flag this view gets no link back of its
    // own.
    view.buttons.push({
      asLink: true,
      cssClass: 'signin-link',
      text: i18n.get('signin.reset.back'),
      action: (event) => login.showView('signin', event),
    });
  }

  async function _submitReset(): Promise<void> {
    const email = _checkInput(view, 'email');
    if (!email) return;

    const endLoading = startLoading(view, i18n.get('login.reset.loading'));
    try {
      await waitForAnswer(api.resetPassword(email));
      endLoading();
      showDone(email);
    } catch (failure) {
      endLoading();
      _onError(failure as ApiError);
    }
  }

  function showDone(email: string): void {
    // With the rework flag the address goes to 'signin', field 'identifier', stored as
    // 'signin_identifier', and the title is 'signin.reset.done.title'. Without it these are
    // 'login', 'email', 'login_email' and 'login.reset.done.title'.
    const mode = isRework ? 'signin' : 'login';
    const field = isRework ? 'identifier' : 'email';
    storageMgr.setItem(isRework ? 'signin_identifier' : 'login_email', email);
    storageMgr.setItem('login_view', mode);
    const filled = login.views[mode]?.fields[field];
    // Written directly as well, because prefill() takes the stored address at most for an empty
    // field, and an older entry would stay.
    if (filled) filled.input.value = email;
    // Built anew after each request, since its texts contain the address.
    login.views.login_reset_done = createView('login_reset_done', {
      text: isRework ? i18n.get('signin.reset.done.header', email) : null,
      description: i18n.get(`${mode}.reset.done.title`, email),
      buttons: [
        {
          text: i18n.get(isRework ? 'signin.reset.back' : 'login.reset.done.back'),
          action: (event) => login.showView(mode, event),
        },
      ],
    });
    login.showView('login_reset_done');
  }

  return view;
}
