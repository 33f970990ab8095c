import { featureFlags } from '../../core/environment/featureFlags';
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { isSignInPage } from '../../core/navigation/signInPages';
import { rememberAddress } from '../../core/navigation/wantedAddress';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { wait } from '../../core/util/common';

/** Whether the classic login page is open, or the sign-in page of the web access area. */
export function isLoginPageOpen(): boolean {
  const page = navigationMgr.getPage()?.id;
  if (authMgr.isAccessPage()) return page === 'signin';
  const login = zarn.find('vel.ui.login');
  return authMgr.isClient() && (page === 'login' || Boolean(login?.widget && login.dialog));
}

/** Whether the server-driven sign-in page is open. */
export function isSignInPageOpen(): boolean {
  const isShown = navigationMgr.getPage()?.id === 'signin' || Boolean(zarn.find('corvane.ui.signin')?.dialog);
  return authMgr.isClient() && isShown;
}

/** Tells the sign-in pages, also after a restart, that the profile comes first. */
export function enforceCompleteProfile(link: HypermediaLink): void {
  const hasCookie = featureFlags.has('session_cookie');
  if (hasCookie) vel._completeProfileLink = link;
  // The terms can be read in a window of their own before the profile is complete.
  const isReadingTerms = hasCookie && !vel.mobile && window.location.pathname.includes('/legal/');
  if (authMgr.isAccessPage() || isReadingTerms) return;
  vel._completeProfileLink = link;
  storageMgr.setItem('enforce-complete-profile', true);
}

/** Asks for the profile over the page, as soon as no overlay is moving. */
export async function showProfileDialog(): Promise<void> {
  while (!navigationMgr.getPage()) await wait(50);
  // A client that was still starting has begun with the page that asks.
  if (isSignInPage(navigationMgr.getPage())) return;
  // The client starts again afterwards, and the address of a phone doesn't name the page.
  if (vel.mobile) rememberAddress(`/${navigationMgr.getCurrentURL()}`);
  await navigationMgr.waitForOverlays();
  const options = { asDialog: !vel.mobile, asPage: false, preventHide: true };
  if (authMgr.hasOnboardingConfig()) (await zarn.load('corvane.ui.signin')).show(options);
  else (await zarn.load('vel.ui.login')).show({ ...options, forcedView: 'complete_profile' });
}

/** Opens the login page of the public area at the view that asks for the profile. */
export async function showLoginInPublicArea(link: HypermediaLink): Promise<void> {
  (await zarn.load('vel.ui.login')).show({ preventHide: true });
  await wait(50);
  await switchLoginView(link);
}

/** Lets the open login page ask for what is missing in the profile. */
export async function switchLoginView(link: HypermediaLink): Promise<void> {
  if (authMgr.isAccessPage()) {
    (await zarn.load('AccessSigninPage'))._renderCompleteProfileView(link);
    return;
  }
  const login = await zarn.load('vel.ui.login');
  login.initCompleteProfileView(link);
  await wait(100);
  login.showView('complete_profile');
}
