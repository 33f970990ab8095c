/*
 * Turns the list of allowed view names into view objects and stores them in the host's `views`,
 * which the page later reads to show them. A maker may decline by returning undefined, so an
 * allowed name doesn't guarantee a view. Once all makers have run, the login view is linked with
 * the single sign-on, the simple code or the reset.
 */
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import { vel } from '../../core/root/vel';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import { getForcedSSO } from './allowedViews';
import { buildButton } from './buildForm';
import type { LoginHost } from './LoginHost';
import { createView, type LoginView, type ViewName } from './LoginView';
import { createChangePasswordView } from './views/changePasswordView';
import { createCompleteProfileView } from './views/completeProfileView';
import { createLoginView } from './views/loginView';
import { createRecoverView } from './views/recoverView';
import { createResetView } from './views/resetView';
import { createSigninView, createSSOView } from './views/signinView';
import { createSignupCodeView } from './views/signupCodeView';
import { createSignupEmailVerifyView } from './views/signupEmailVerifyView';
import { createSignupEmailView } from './views/signupEmailView';
import { createSignupProfileView } from './views/signupProfileView';
import { createSignupView } from './views/signupView';
import { createSimpleCodeView } from './views/simpleCodeView';

type Maker = (login: LoginHost, allowed: ViewName[]) => LoginView | undefined;

/** In the order in which the views are made. */
const makers: { [Name in ViewName]?: Maker } = {
  sso: createForcedSSOView,
  signin: createSigninView,
  recover: createRecoverView,
  // Made at the start only if storage holds the demand; otherwise askForPassword makes it when a
  // session calls for it.
  change_password: () =>
    storageMgr.getItem('enforce-change-password') ? createChangePasswordView() : undefined,
  // initCompleteProfileView leaves the link on vel, so a page that is built anew can make this
  // view again.
  complete_profile: (login) => {
    const link = vel._completeProfileLink as HypermediaLink | null | undefined;
    return link ? createCompleteProfileView(login, link) : undefined;
  },
  simple_code: createSimpleCodeView,
  signup: createSignupView,
  signup_email: createSignupEmailView,
  signup_email_verify: createSignupEmailVerifyView,
  signup_code: createSignupCodeView,
  signup_profile: createSignupProfileView,
  login_reset: createResetView,
  login: createLoginView,
};

/** Makes the allowed views and the ways between them. */
export function createViews(login: LoginHost, allowed: ViewName[]): void {
  // The order of `makers` decides when a view is made, while the order of `allowed` decides which
  // one counts as first when the page falls back to a default.
  for (const [name, make] of Object.entries(makers) as [ViewName, Maker][]) {
    const view = allowed.includes(name) && make(login, allowed);
    if (view) login.views[name] = view;
  }
  // Has to follow the loop, because it looks up finished views and changes their buttons.
  linkLoginView(login);
}

function createForcedSSOView(login: LoginHost): LoginView | undefined {
  const config = getForcedSSO();
  // What createSSOView returns is spread last and so wins over the defaults of createView. Without
  // a forced sign-on the result is undefined and no view is stored.
  return config && { ...createView('sso', {}), ...createSSOView(login, config) };
}

/** Leads to the login with a password from the branch's usual way in, and back. */
function linkLoginView(login: LoginHost): void {
  // The login is missing when, for example, only "sso" is allowed; then there is nothing to link.
  const { sso, simple_code: simpleCode, login: view } = login.views;
  if (!view) return;
  const link = (text: string, name: ViewName, cssClass?: string) => ({
    asLink: true,
    cssClass,
    text: i18n.get(text),
    action: (event?: Event) => login.showView(name, event),
  });
  // showView builds a form only for a view that has none. If the sso view already has its form, a
  // button pushed to its list would never appear, so the finished element is appended instead. The
  // login's own form is still to be built, so its list can be extended.
  if (sso) {
    view.buttons.push(link('login.sso.back', 'sso'));
    sso.form?.append(buildButton(link('login.sso.alternate', 'login')));
  } else if (simpleCode) {
    view.buttons.push(link('login.simplecode.back', 'simple_code'));
    simpleCode.buttons.push(link('login.simplecode.alternate', 'login'));
  } else view.buttons.unshift(link('login.reset', 'login_reset', 'reset-link'));
}
