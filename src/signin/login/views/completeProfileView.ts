/*
 * Builds a form from the parameters that a link of the server demands and sends the values back
 * through the same link. Each parameter becomes an input whose name is the parameter's id, so the
 * values can be read back by name. After a successful answer the user either returns to the app
 * underneath or goes on with the steps after sign-up.
 */
import { api } from '../../../core/api/api';
import type { ApiError } from '../../../core/errors/ApiError';
import type { HypermediaLink } from '../../../core/links/HypermediaLink';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import type { OnboardingField } from '../../../core/records/onboarding';
import type { User } from '../../../core/records/user';
import { waitForAnswer } from '../../../core/requests/lostAnswer';
import { vel } from '../../../core/root/vel';
import { authMgr } from '../../../core/session/authMgr';
import { storageMgr } from '../../../core/storage/storageMgr';
import { i18n } from '../../../core/texts/i18n';
import { getBranchTitle, getDemandedFields, isEmailField } from '../../entrance/demandedFields';
import type { LoginFieldDefinition } from '../../entrance/LoginField';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';
import { createLeaveLink } from '../leaveLink';
import { _checkInput, _onError, startLoading } from '../submissions';

/** What password managers and browsers may fill in; names are never checked. */
const known: { [id: string]: Partial<LoginFieldDefinition> | undefined } = {
  firstName: { type: 'person', attributes: { autocomplete: 'given-name' } },
  lastName: { attributes: { autocomplete: 'family-name' } },
  userName: { type: 'person', attributes: { autocomplete: 'username' } },
  secret: { attributes: { autocomplete: 'new-password' } },
};

function createInput({ id, format, value = '' }: OnboardingField): LoginFieldDefinition {
  const isEmail = isEmailField(id);
  // All e-mail fields share one text key; others use their id, so 'firstName' gives
  // 'signin.profile.field.firstName.placeholder'. The title from getBranchTitle() goes along as
  // the last argument.
  const key = `signin.profile.field.${isEmail ? 'email' : id}.placeholder`;
  // The entry from `known` is spread after `type`, so its type wins: 'firstName' becomes 'person'
  // even if the server's format is 'text'. A field that comes with a value is disabled.
  return {
    type: format as LoginFieldDefinition['type'],
    revealable: format === 'password',
    ...(isEmail ? { attributes: { autocomplete: 'email' } } : known[id]),
    placeholder: i18n.get(key, undefined, getBranchTitle(id)),
    value,
    disabled: Boolean(value),
  };
}

/** Asks for what the server misses in the user's profile. */
export function createCompleteProfileView(login: LoginHost, link: HypermediaLink): LoginView {
  const isEnforced = storageMgr.getItem('enforce-complete-profile');
  // Read once and cleared, so that the hint appears in this view and not in a later one.
  storageMgr.setItem('enforce-complete-profile', null);
  const view = createView('complete_profile', {
    text: i18n.get('signin.profile.title'),
    description: isEnforced ? i18n.get('signin.profile.hint') : null,
    inputs: Object.fromEntries(
      getDemandedFields(link.data.parameters).map((field) => [field.id, createInput(field)]),
    ),
    buttons: [
      {
        type: 'submit',
        text: i18n.get('signin.profile.submit'),
        action: (event) => _submitCompleteProfile(event),
      },
      createLeaveLink(),
    ],
  });

  /** The values by their parameters, nothing after a complaint about one of them. */
  function readValues(): Record<string, string> | undefined {
    const values: Record<string, string> = {};
    for (const [name, field] of Object.entries(view.fields)) {
      const isRequired = link.getParam(name)?.required;
      const isEmpty = !field.input.value.trim();
      // Blanks alone count as empty. The first missing value ends the reading, so the user sees
      // one complaint at a time.
      if (isEmpty && isRequired) return void _onError({ type: 'MissingParameterException' }, field);
      // An optional field left empty isn't sent at all, not even as an empty text.
      if (isEmpty) continue;
      const value = _checkInput(view, name);
      // Blank values are out by now, so what can still be refused here is a malformed e-mail
      // address.
      if (!value) return undefined;
      values[name] = value;
    }
    return values;
  }

  async function _submitCompleteProfile(event?: Event): Promise<void> {
    const values = readValues();
    if (!values) return;
    const endLoading = startLoading(view, i18n.get('login.loading'));
    try {
      const user = await waitForAnswer(link.perform<User>(values));
      endLoading();
      vel._completeProfileLink = null;
      storageMgr.setItem('enforce-complete-profile', null);
      // Awaited inside the `try`, so a failure on the way onwards is reported in this view as
      // well.
      await goOn(user, event);
    } catch (failure) {
      const error = failure as ApiError;
      // Runs for a second time if goOn() was what failed, since the button was freed before it.
      endLoading();
      // The error manager doesn't ask for the profile while this view does.
      _onError(api.isInputRequiredException(error) ? { type: 'MissingParameterException' } : error);
    }
  }

  async function goOn(user: User, event?: Event): Promise<void> {
    const page = navigationMgr.getPage();
    // True on any page but 'login', also when there is no current page, and on the login page if
    // its widget is an overlay.
    const liesOverApp = page?.id !== 'login' || page.widget?.classList.contains('overlay');
    // With the app open underneath, it is enough to update the user and leave. Otherwise the steps
    // after sign-up run, with the session of the link or, if it names none, the current one.
    if (liesOverApp && document.documentElement.classList.contains('loggedin')) {
      authMgr.updateUser(user);
      await login.leave(event);
    } else await vel.afterSignupStep({ sessionID: link.sessionID ?? authMgr.getSessionID() });
  }

  return view;
}
