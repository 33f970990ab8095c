import { describeFailure } from '../errors/describeFailure';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { hasDialogMarker, withoutMarkers } from './addresses';
import { endAttempt, nameTopPage, stayOnPage } from './attempts';
import { browserHistory } from './browserHistory';
import { confirmChangeDiscard, waitForAddress } from './discardQuestion';
import { rescueStart, runStartCallback } from './firstPage';
import { getPageAddress, rememberPageAddress } from './fullPages';
import { ignoreMissing } from './ignoreMissing';
import { cancelAllDialogs, haveDialogsChanged } from './layers';
import type { Attempt, NavigationState, Place } from './NavigationState';
import { waitForOverlays } from './overlays';
import { callPage, type NavigationData, type PageObject, StopNavigationError } from './PageObject';
import { returnToOpener } from './pageOpeners';
import { attachPullToRefresh } from './pullToRefresh';
import { updateTitle } from './titles';

/** Shows the page that the route table found, unless the current one keeps unsaved changes. */
export async function loadPage(
  nav: NavigationState,
  attempt: Attempt,
  page?: PageObject,
  data?: NavigationData | null,
  address?: string,
): Promise<void> {
  attempt.handedOver = true;
  if (!page) return runStartCallback(nav);
  if (nav.attempt !== attempt) return;
  const show = () => showRoutedPage(nav, attempt, page, data, address);
  if (data?.ignoreHasChanged || !holdsUnsavedWork(nav)) return show();
  const discard = async () => {
    cancelAllDialogs();
    await waitForAddress();
    await show();
  };
  await confirmChangeDiscard(
    () => void discard(),
    () => returnToPage(nav, attempt),
  );
}

/** Whether the next page would take somebody's work away. Navigation in memory asks for dialogs only. */
function holdsUnsavedWork({ useHistory, page }: NavigationState): boolean {
  return haveDialogsChanged() || Boolean(useHistory && page?.hasChanged?.());
}

async function showRoutedPage(
  nav: NavigationState,
  attempt: Attempt,
  page: PageObject,
  data?: NavigationData | null,
  address?: string,
): Promise<void> {
  try {
    if (!(await prepare(nav, attempt, page, data))) {
      stayOnPage(nav, attempt);
      return rescueStart(nav, attempt);
    }
    // An overlay would come up below them.
    if (nav.page) cancelAllDialogs();
    await page.show(data);
  } catch (error) {
    console.error(`The page "${page.id}" could not be shown`, describeFailure(error));
    stayOnPage(nav, attempt);
    return rescueStart(nav, attempt);
  }
  void attachPullToRefresh(page);
  const isLatest = nav.attempt === attempt;
  const isOnStack = nav.history.includes(page);
  if (!isLatest && !isOnStack) return;
  if (attempt.place) nav.places.set(page, attempt.place);
  if (isLatest && isOnStack) nameTopPage(nav);
  nav.emit('onNavigate', { page, targetURL: address });
  runStartCallback(nav, page);
  nav.closeMenu();
  if (isLatest && nav.useHistory) {
    describeInAddress(nav, page, data, address);
    followReader(nav, page).catch(ignoreMissing);
  }
  if (isLatest && attempt.change === 'POP') returnToOpener(nav, page);
  endAttempt(nav, attempt);
}

/**
 * Lets the page prepare itself as soon as no overlay moves. False when it stops the navigation, when a later one has begun
 * meanwhile, or when what is asked for has just come.
 */
async function prepare(
  nav: NavigationState,
  attempt: Attempt,
  page: PageObject,
  data?: NavigationData | null,
): Promise<boolean> {
  await waitForOverlays(nav);
  if (nav.attempt !== attempt || hasJustCome(nav, attempt)) return false;
  attempt.page = page;
  try {
    await page.beforeShow?.(data);
  } catch (error) {
    if (!(error instanceof StopNavigationError)) throw error;
    if (!nav.history.includes(page)) callPage(page, 'dispose');
    return false;
  }
  if (nav.attempt === attempt) return true;
  // One page object can serve both navigations, or be on screen.
  if (nav.attempt?.page !== page && !nav.history.includes(page)) callPage(page, 'dispose');
  return false;
}

/** Nobody has seen a page in this time and asks for the same one above it. */
const MOMENT_MS = 1000;

/** Whether the overlay that has just come is what is asked for, as by a second tap while it was on its way. */
function hasJustCome({ history, newest, places }: NavigationState, { place }: Attempt): boolean {
  if (!newest || newest.page !== history.at(-1) || performance.now() - newest.since > MOMENT_MS) return false;
  const shown = places.get(newest.page);
  // Websites that are shown inside the client have no place of their own.
  return place !== undefined && shown !== undefined && getTarget(shown) === getTarget(place);
}

/** What a link to the place says. A page can lead to another part of itself, or to itself with another search. */
function getTarget({ _currentUrl, _currentData }: Place): string {
  return JSON.stringify([_currentUrl, _currentData?.search, _currentData?.hash]);
}

let readersPlace: typeof import('./readersPlace') | undefined;

/** The first page doesn't wait for this code. Later ones find it there, so that no page scrolls for another. */
async function followReader(nav: NavigationState, page: PageObject): Promise<void> {
  readersPlace ??= await import('./readersPlace');
  readersPlace.followReader(nav, page);
}

/** Sets the document title and gives the page its own address. */
function describeInAddress(
  nav: NavigationState,
  page: PageObject,
  data?: NavigationData | null,
  address?: string,
): void {
  updateTitle(nav, page);
  browserHistory.correct(() => {
    const { pathname, search } = window.location;
    const isCovered = Object.keys(vel._dialogs).length > 0 || zarn.find('activeGallery');
    const shown = isCovered ? withoutMarkers(pathname) : pathname;
    if (address && shown !== address) browserHistory.replace(address + search, data ?? {});
    // A page that goes on to another post has not come anew.
    if (nav.page === page) rememberPageAddress(nav);
  });
}

/** Undoes the change of the address with which a navigation began that shows no other page. */
export function returnToPage(nav: NavigationState, attempt: Attempt): void {
  stayOnPage(nav, attempt);
  endAttempt(nav, attempt);
  browserHistory.correct(() => {
    if (!attempt.change || getPageAddress() === nav.pageURL) return;
    // The question's own entry is still there if another dialog stays open.
    const isMarked = hasDialogMarker(window.location.pathname);
    if (attempt.change !== 'POP') browserHistory.back(isMarked ? 2 : 1);
    else browserHistory[isMarked ? 'replace' : 'push'](nav.pageURL || '/');
  });
}
