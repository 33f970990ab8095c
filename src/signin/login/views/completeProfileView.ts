import { api } from '../../../core/api/api';
import type { ApiError } from '../../../core/errors/ApiError';
import type { HypermediaLink } from '../../../core/links/HypermediaLink';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import type { User } from '../../../core/records/user';
import { vel } from '../../../core/root/vel';
import { authMgr } from '../../../core/session/authMgr';
import { storageMgr } from '../../../core/storage/storageMgr';
import { i18n } from '../../../core/texts/i18n';
import type { LoginFieldDefinition } from '../../entrance/LoginField';
import type { LoginHost } from '../LoginHost';
import { createView, type LoginView } from '../LoginView';
import { createLeaveLink } from '../leaveLink';
import { _checkInput, _onError, startLoading } from '../submissions';

/** What the server may ask for, in the order in which the view does. */
const known: [parameters: string[], slug: string, LoginFieldDefinition][] = [
  [['firstName'], 'firstName', { type: 'person', attributes: { autocomplete: 'given-name' } }],
  [['lastName'], 'lastName', { type: 'text', attributes: { autocomplete: 'family-name' } }],
  [['userName'], 'userName', { type: 'person', attributes: { autocomplete: 'username' } }],
  [['emails.primary', 'emails/primary'], 'email', { type: 'email', attributes: { autocomplete: 'email' } }],
  [
    ['secret'],
    'secret',
    { type: 'password', revealable: true, attributes: { autocomplete: 'new-password' } },
  ],
];

function createInputs(link: HypermediaLink): LoginView['inputs'] {
  const inputs: LoginView['inputs'] = {};
  for (const [names, slug, definition] of known) {
    const name = names.find((parameter) => link.getParam(parameter));
    if (!name) continue;
    const value = String(link.getParam(name)?.value ?? '');
    const placeholder = i18n.get(`signin.profile.field.${slug}.placeholder`);
    inputs[name] = { ...definition, placeholder, value, disabled: Boolean(value) };
  }
  return inputs;
}

/** Asks for what the server misses in the user's profile. */
export function createCompleteProfileView(login: LoginHost, link: HypermediaLink): LoginView {
  const isEnforced = storageMgr.getItem('enforce-complete-profile');
  storageMgr.setItem('enforce-complete-profile', null);
  const view = createView('complete_profile', {
    text: i18n.get('signin.profile.title'),
    description: isEnforced ? i18n.get('signin.profile.hint') : null,
    inputs: createInputs(link),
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
      if (isEmpty && isRequired) return void _onError({ type: 'MissingParameterException' }, field);
      if (isEmpty) continue;
      const value = _checkInput(view, name);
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
      const user = await link.perform<User>(values);
      endLoading();
      vel._completeProfileLink = null;
      storageMgr.setItem('enforce-complete-profile', null);
      await goOn(user, event);
    } catch (failure) {
      const error = failure as ApiError;
      endLoading();
      // The error manager doesn't ask for the profile while this view does.
      _onError(api.isInputRequiredException(error) ? { type: 'MissingParameterException' } : error);
    }
  }

  async function goOn(user: User, event?: Event): Promise<void> {
    const page = navigationMgr.getPage();
    const liesOverApp = page?.id !== 'login' || page.widget?.classList.contains('overlay');
    if (liesOverApp && document.documentElement.classList.contains('loggedin')) {
      authMgr.updateUser(user);
      await login.leave(event);
    } else await vel.afterSignupStep({ sessionID: link.sessionID ?? authMgr.getSessionID() });
  }

  return view;
}
