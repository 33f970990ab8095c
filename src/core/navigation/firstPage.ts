import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { wait } from '../util/common';
import { correctAddress } from './addressCorrection';
import { toAppPath } from './addresses';
import { ignoreMissing } from './ignoreMissing';
import type { Attempt, NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';

/** Menus and everything else wait so long for the content of a slow first page. */
const PATIENCE_MS = 3000;

/** Runs what the start-up wants to do after the first navigation, once; the page's own content comes before that. */
export function runStartCallback(nav: NavigationState, page?: PageObject): void {
  const callback = nav.initialNavigationCallback;
  nav.initialNavigationCallback = undefined;
  if (!callback || !page?.firstContent) return void callback?.();
  void Promise.race([page.firstContent, wait(PATIENCE_MS)]).then(callback);
}

/** Brings a start whose navigation ended without a page to the home page or, if that was it, to the error page. */
export async function rescueStart(nav: NavigationState, attempt: Attempt): Promise<void> {
  if (!nav.initialNavigationCallback || nav.attempt !== attempt) return;
  const home = vel.getHomeLink();
  if (nav.history.length === 0 && toAppPath(home) !== nav._currentUrl) {
    if (nav.useHistory) correctAddress(home);
    return nav._navigate(toAppPath(home));
  }
  if (nav.history.length === 0) {
    const type = navigator.onLine ? 'req-abort-server-down' : 'req-abort-bad-connection';
    const errorPage = await zarn.load('ErrorPage').catch(ignoreMissing);
    await errorPage?.show({ type });
  }
  runStartCallback(nav);
}
