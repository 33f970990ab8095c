import { blur } from '../dom/blur';
import { startAddress } from '../environment/startAddress';
import { vel } from '../root/vel';
import { isClient, isPrivilegedArea } from '../session/area';
import { withoutMarkers } from './addresses';
import { hideAdminChrome, loadAdminChrome, showAdminChrome } from './adminChrome';
import { addLandmark, focusPage } from './assistiveState';
import { cancelAllDialogs } from './layers';
import { updateMainPage } from './mainPage';
import type { NavigationState } from './NavigationState';
import { hideAllOverlays } from './overlays';
import { callPage, type PageObject } from './PageObject';
import { removePageIdentifiers, writePageIdentifiers } from './pageIdentifiers';
import { rememberOpener } from './pageOpeners';
import { pushPage, removePage } from './pageStack';
import { adjustBannerClass, togglePageStates } from './pageStates';
import { disposePullToRefresh } from './pullToRefresh';

/** Makes the page the current full page, in place of the one before. */
export async function showPage(nav: NavigationState, page?: PageObject | null): Promise<void> {
  if (!page) return;
  const widget = page.widget ?? page.getWidget?.();
  // All waiting comes first: what follows changes the stack in one go, whatever else is being shown.
  if (isPrivilegedArea()) await loadAdminChrome();
  else if (vel.mobile && nav.page) {
    // An overlay closes only when none moves.
    await nav.movement;
    await prepareSidebar(nav, page, widget);
  }

  const sidebarStays = leaveCurrentPage(nav, page);
  addLandmark(page);
  if (widget) placeWidget(nav, page, widget);
  if (isPrivilegedArea()) showAdminChrome(nav, page, sidebarStays);
  pushPage(nav, page);
  callPage(page, 'afterShow');
  nav.prevPage = nav.page;
  nav.page = page;
  // The first page may come below an overlay.
  writePageIdentifiers(nav, nav.history.at(-1) ?? page);
  updateMainPage(nav);
  if (nav.prevPage) focusPage(nav, page);
  // While another page is on its way, the address is that one's.
  if (!nav.attempt || nav.attempt.page === page) rememberPageAddress(nav);
}

/** The path in the address bar, without what lies over the page. */
export function getPageAddress(): string {
  const path = withoutMarkers(window.location.pathname).replace(/\/$/, '');
  return isClient() ? path : path.replace(/\/1$/, '');
}

/** Keeps the address of the current page, to which a refused navigation returns. */
export function rememberPageAddress(nav: NavigationState): void {
  if (nav.useHistory) nav.pageURL = getPageAddress();
}

/** Fits the sidebar to the page; one that lives in a native view keeps it open and still. */
async function prepareSidebar(
  { clientSidebar }: NavigationState,
  page: PageObject,
  widget?: HTMLElement | null,
): Promise<void> {
  if (page.requiresNativeView) {
    await clientSidebar?.open();
    clientSidebar?.disableDrawer();
  } else {
    clientSidebar?.enableDrawer();
    clientSidebar?.close();
  }
  if (widget) await clientSidebar?.setDragElement(widget);
}

/** Closes what lies over the current page and disposes it for another one; tells whether the admin sidebar stays. */
function leaveCurrentPage(nav: NavigationState, next: PageObject): boolean {
  removePageIdentifiers(nav);
  const { page } = nav;
  if (!page) return false;
  if (vel.mobile) hideAllOverlays(nav, null, { skipTransition: 'allExceptLast' });
  cancelAllDialogs();
  if (page === next) {
    adjustBannerClass(nav, next);
    return false;
  }
  rememberOpener(nav);
  if (!vel.mobile) page.header?.remove();
  disposePullToRefresh(page);
  const sidebarStays = isPrivilegedArea() && hideAdminChrome(nav, page, next);
  callPage(page, 'dispose');
  if (page.widget) page.widget.style.display = 'none';
  removePage(nav, page);
  // Wide mode and background belong to the page that goes.
  togglePageStates(nav, null, {}, true);
  if (!vel.mobile) document.documentElement.scrollTop = 0;
  blur();
  return sidebarStays;
}

function placeWidget(nav: NavigationState, page: PageObject, widget: HTMLElement): void {
  if (isClient() && !vel.mobile && page.header) updatePageHeader(nav, page, true);
  widget.style.display = '';
  if (widget.parentElement === nav.pageContainer) return;
  if (vel.minimalUI) nav.pageContainer.prepend(widget);
  else nav.pageContainer.append(widget);
}

/** Puts the page's header into the header container of the desktop layout; only the current page's unless forced. */
export function updatePageHeader(nav: NavigationState, page: PageObject, force = false): void {
  if (startAddress.embedMode || isPrivilegedArea() || vel.mobile) return;
  if (!page.header || (page !== nav.page && !force)) return;
  const shown = nav.pageHeaderContainer.querySelector(':scope > :is(.page-header-wrapper, .page-header)');
  if (shown) shown.replaceWith(page.header);
  else nav.pageHeaderContainer.prepend(page.header);
}
