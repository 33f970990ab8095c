import { featureFlags } from '../../core/environment/featureFlags';
import { authMgr } from '../../core/session/authMgr';
import { bringToScreen, type URLAction } from '../entrance/urlAction';
import type { FieldValues } from './planFields';
import { _getRecoveryView, getAllViews } from './previousViews';
import type { ShownView, SigninHost } from './SigninHost';

/** Time in which the page opens, and its views settle. */
const OPENING_MS = 500;

/** The view that goes on with what a link began, if the server offers it. */
export function findView({ action }: URLAction): ShownView | undefined {
  switch (action) {
    case 'restart-SSO':
      return authMgr.getOnboardingView('sso');
    case 'use-invitation':
      return authMgr.getOnboardingView('accesscode');
    case 'signin':
      return authMgr.getOnboardingView('signin');
    case 'recovery': {
      const view = authMgr.getOnboardingView('signin');
      return view && _getRecoveryView(view);
    }
    default:
      return undefined;
  }
}

/** What the link says of the view's fields; nothing when it lacks what the action needs. */
function readValues(parameters: URLAction): FieldValues | undefined {
  const isGiven = (...names: string[]) => names.every((name) => parameters[name]);
  // "true" stands for a field that its user is to fill in.
  const read = (name: string) => (parameters[name] === 'true' ? '' : parameters[name]);
  const identifier = read('identifier');
  switch (parameters.action) {
    case 'signin':
      if (!isGiven('identifier', 'password')) return undefined;
      return { username: identifier, identifier, 'emails/primary': identifier, secret: read('password') };
    case 'use-invitation':
      return isGiven('company', 'code') ? { slug: read('company'), secret: read('code') } : undefined;
    default:
      return { identifier, recoveryCode: read('recoveryCode') };
  }
}

/** Opens the page, if it isn't open yet, at a view that is filled with what the link says, and submits it. */
export function followURLAction(page: SigninHost, view: ShownView, parameters: URLAction): boolean {
  const values = readValues(parameters);
  if (!values) return false;
  page.params[view.id] = values;
  bringToScreen(page);
  setTimeout(() => _applyParamsAndSubmit(page, view), OPENING_MS);
  return true;
}

function _applyParamsAndSubmit(page: SigninHost, view: ShownView): void {
  const getFields = () => [...(page.fieldsByViewID.get(view.id)?.values() ?? [])];
  const isShown = getFields().some(({ field }) => field.isConnected);
  // A recovery is never among the first views, however it is shown.
  const isFirstView = view.display === 'embedded' && getAllViews().some(({ id }) => id === view.id);
  if (!isFirstView) page._renderViews({ views: [{ previousViews: getAllViews(), ...view }] });
  else if (!isShown) page._renderViews({ views: getAllViews() });
  for (const field of getFields()) {
    const value = page.params[view.id]?.[field.field.name];
    if (value) field.setValue(value);
  }
  // A form that the browser posts itself waits for its user, and so does one that still lacks something.
  const isComplete = getFields().every((field) => field.getValue() || !field.required);
  if (featureFlags.has('session_cookie') || !isComplete) return;
  setTimeout(() => page._onSubmitView(view, 'submit'), 10);
}
