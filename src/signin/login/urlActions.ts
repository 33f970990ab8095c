/*
 * Carries out what a link asks for: restarting a sign-on, verifying an address, using an
 * invitation or signing in. The views are prepared first, then the action is checked against them
 * and its own parameters. A restart runs at once; the other actions fill in fields after a short
 * delay, and wait in `_tempParams` while the page has no widget yet.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import { bringToScreen, clearParameters, type URLAction } from '../entrance/urlAction';
import type { LoginHost } from './LoginHost';
import type { LoginView } from './LoginView';

const getSSO = ({ sso, signin }: LoginHost['views']) => sso ?? signin?.ssoViews?.[0];

/** Whether the page has the view that the action needs, and the action what the view needs. */
function canApply({ views }: LoginHost, { action, email, identifier, password }: URLAction): boolean {
  switch (action) {
    case 'restart-SSO':
      return Boolean(getSSO(views));
    case 'verify-email':
      // A code isn't demanded here: without one the address is filled in and the user types the
      // code.
      return Boolean(views.signup_email_verify && email);
    case 'use-invitation':
      return Boolean(views.signup_code);
    case 'signin':
      return Boolean(views.signin && identifier && password);
    default:
      return false;
  }
}

/** Continues what a link in a message began, on the page if it is shown, else it is opened for that. */
export function handleURLAction(login: LoginHost, parameters: URLAction): void {
  if (!parameters.action) return;
  clearParameters();
  login._prepare();
  if (!canApply(login, parameters)) {
    // The views were prepared for nothing, so a page that isn't shown is disposed of again; a
    // visible one stays.
    if (!login.widget) login.dispose?.();
  } else if (parameters.action === 'restart-SSO') {
    getSSO(login.views)?.restartAction?.();
  } else {
    if (login.widget) applyLater(login, parameters);
    else login._tempParams = parameters;
    bringToScreen(login);
  }
}

/** Fills the parameters in once the page stands. */
export function applyLater(login: LoginHost, parameters: URLAction): void {
  setTimeout(() => _applyParams(login, parameters), 10);
}

function fill(view: LoginView, field: string, value: string): void {
  // The text 'true' counts as no value and leaves the field empty.
  view.fields[field].input.value = value === 'true' ? '' : value;
}

/**
 * `showView` is taken off the host and called on its own, so a host has to supply it in a form
 * that works without `this`.
 */
function _applyParams({ views, showView }: LoginHost, parameters: URLAction): void {
  const { action, email = '', code, company, identifier = '', password = '' } = parameters;
  const { signin, signup_email_verify: verification, signup_code: invitation } = views;
  if (action === 'signin' && signin) {
    showView('signin');
    fill(signin, 'identifier', identifier);
    fill(signin, 'secret', password);
    signin.submitAction?.();
  } else if (action === 'verify-email' && verification) {
    showView('signup_email_verify');
    fill(verification, 'email', email);
    verification.fields.email.releaseValue();
    if (!code) return;
    fill(verification, 'code', code);
    verification.submitAction?.();
  } else if (action === 'use-invitation' && invitation) {
    showView('signup_code');
    const knowsCompany = appEnvironment.isWhitelabelApp || Boolean(company);
    if (company && !appEnvironment.isWhitelabelApp) fill(invitation, 'handle', company);
    if (code) fill(invitation, 'code', code);
    // A code alone is submitted in a whitelabel app; elsewhere it is filled in and waits until the
    // user has added the company.
    if (code && knowsCompany) invitation.submitAction?.();
  }
}
