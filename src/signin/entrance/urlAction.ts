import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { SignInPage } from '../../core/navigation/signInPages';
import { vel } from '../../core/root/vel';

/** What a link to the sign-in page wants, by the names of its parameters. */
export type URLAction = Record<string, string | undefined>;

/** Takes the link's parameters out of the address: they may hold a code or a password. */
export function clearParameters(): void {
  window.history.replaceState(window.history.state, '', window.location.href.split('?')[0]);
}

/** Brings the sign-in page to the screen: opens it, or closes what lies over it. */
export function bringToScreen(page: SignInPage): void {
  if (page.widget) {
    if (vel.mobile && navigationMgr.getPage()?.id !== page.id) navigationMgr.hideAllOverlays(page);
  } else if (vel.isPublic && !vel.mobile) page.show();
  else navigationMgr.goTo('/login');
}
