import { guardNewScreen } from '../dom/doubleClicks';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { getSearchString } from '../util/queryParams';
import {
  hasDialogMarker,
  hasPhotoMarker,
  splitAnchorLink,
  toAppPath,
  toSitePath,
  trimSlashes,
  withoutMarkers,
} from './addresses';
import { beginAttempt, stayOnPage } from './attempts';
import { browserHistory } from './browserHistory';
import { rescueStart } from './firstPage';
import type { Attempt, NavigationState } from './NavigationState';
import type { LoadPage, NavigationData } from './PageObject';
import { loadPage } from './pageLoading';

export interface GoToOptions {
  /** The current address shows nothing itself, and a step back to it would only lead here again. */
  isRedirect?: boolean;
}

/** Navigates to an in-app path: through the browser's history where it is used, else in memory. */
export function goTo(
  nav: NavigationState,
  url: string,
  given: NavigationData = {},
  { isRedirect = false }: GoToOptions = {},
): void {
  const isVetoed = () => nav.beforeNavigation?.(new URL(url, window.location.href).href, given) === false;
  if (!isRedirect && isVetoed()) return;
  guardNewScreen();
  nav.emit('queryupdate', getSearchString(url));
  const { link, hash } = splitAnchorLink(url);
  const data = hash ? { ...given, hash } : given;
  const isDialog = !vel.mobile && nav.preventStateChangeURLs.includes(link);
  if (isDialog) void routePath(nav, toAppPath(link), data, nav.attempt);
  else if (nav.useHistory)
    browserHistory.whenArrived(() => changeAddress(toSitePath(link), data, isRedirect));
  else void routePath(nav, toAppPath(link), data);
}

function changeAddress(address: string, data: NavigationData, isRedirect: boolean): void {
  const { pathname } = window.location;
  // Nobody comes back to a dialog, or to the photo viewer, that the new page closes.
  const isLeft = hasDialogMarker(pathname) || hasPhotoMarker(pathname);
  const isNeeded = !isRedirect && !isCurrent(address) && !isLeft;
  browserHistory[isNeeded ? 'push' : 'replace'](address, data);
}

/** Whether the browser is there already, as after a double click; nobody needs to go back from there to itself. */
function isCurrent(address: string): boolean {
  const { pathname, search } = window.location;
  return address === pathname + search;
}

/** Asks the route table for the page of a path and loads it. */
export async function routePath(
  nav: NavigationState,
  path: string,
  data?: NavigationData | null,
  attempt: Attempt = beginAttempt(nav),
): Promise<void> {
  const [, link, search] = /^([^?#]*)(?:\?([^#]*))?/.exec(path) as RegExpExecArray;
  const route = withoutMarkers(trimSlashes(link));
  const pageData = search ? { ...data, search } : data;
  const load: LoadPage = (...page) => loadPage(nav, attempt, ...page);
  try {
    if (route.startsWith('external')) {
      await load(await zarn.load('EmbeddedPageOverlay'), pageData, '/external');
    } else {
      attempt.before = { _currentUrl: nav._currentUrl, _currentData: nav._currentData };
      attempt.place = { _currentUrl: route, _currentData: pageData };
      Object.assign(nav, attempt.place);
      await nav.applyNavigationRules?.(route, load, pageData);
    }
  } finally {
    if (!attempt.handedOver) {
      stayOnPage(nav, attempt);
      await rescueStart(nav, attempt);
    }
  }
}
