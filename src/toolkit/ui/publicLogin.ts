import { element } from '../../core/dom/element';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { loadSignInPage } from '../../core/navigation/signInPages';
import { rememberAddress } from '../../core/navigation/wantedAddress';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import './publicLogin.css';

/** Invites visitors of the public area to sign in. */
export function getPublicLoginHint({ buttonClass = 'positive' } = {}): HTMLElement {
  const text = i18n.get('feed.public.login', [i18n.get('app.title')]);
  const label = i18n.get('feed.public.login.button');
  const button = element('button', `button ${buttonClass}`, [label], { type: 'button' });
  button.addEventListener('click', onClickPublicAreaLoginHint);
  return element('div', 'public-login-hint', [element('p', 'description', [text]), button]);
}

/** Lets a visitor sign in, and then go on where they are. */
export function onClickPublicAreaLoginHint(event: Event): Promise<void> {
  rememberAddress(`/${navigationMgr.getCurrentURL()}`);
  return openSignIn(event);
}

/** Starts the sign-in, without showing its page if single sign-on is the only way in. */
export async function openSignIn(event?: Event): Promise<void> {
  const page = await loadSignInPage();
  if (page.canSubmitWithoutShow()) page.submitWithoutShow(event);
  else if (vel.mobile || !vel.isPublic) navigationMgr.goTo('/login');
  else page.show();
}

/** What the user entered so far, by view. */
type ViewParameters = Record<string, Record<string, unknown> | undefined>;

/** Whether the browser itself posts the form of a sign-in view, so that the server can answer with a session cookie. */
export function isPostedByBrowser(view?: { id: string } | null, parameters: ViewParameters = {}): boolean {
  if (!view || vel.platform === 'android' || !featureFlags.has('session_cookie')) return false;
  switch (view.id) {
    case 'access-code':
    case 'accesscode':
    case 'signin':
    case 'recovery_code':
      return true;
    case 'recovery_mixed':
    case 'recovery_email':
      return Boolean(parameters[view.id]?.identifier);
    case 'bonding':
      return 'emails/primary' in (parameters.bonding ?? {});
    default:
      return false;
  }
}

/** The name by which scripts of the branch know it; tools would take it for a hook. */
export { isPostedByBrowser as useCookieHandlingForView };
