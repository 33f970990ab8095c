import type { LocalizedMap } from '../records/localized';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { setNavigationAdapter } from '../slots/navigationSlot';
import { removeURLParameter } from './addressCorrection';
import { showAdminChrome } from './adminChrome';
import { hideAllOverlaysFromAssistance, showTopOverlayToAssistance } from './assistiveState';
import { browserHistory } from './browserHistory';
import { confirmChangeDiscard } from './discardQuestion';
import { showPage, updatePageHeader } from './fullPages';
import { cancelAllDialogs } from './layers';
import { isMainPage } from './mainPage';
import { buildMenus, canOpenSidebar, openSidebar } from './menus';
import { NavigationState } from './NavigationState';
import { hideAllOverlays, hideOverlay, showOverlay, waitForOverlays } from './overlays';
import type { Router } from './PageObject';
import { callPage, type HideOptions, type NavigationData, type PageObject } from './PageObject';
import { removePageIdentifiers, writePageIdentifiers } from './pageIdentifiers';
import { returnToPage } from './pageLoading';
import {
  findShownPage,
  getAllOverlays,
  getTopPage,
  hasSearchOverlay,
  pushPage,
  removePage,
  type TopPage,
} from './pageStack';
import { adjustBannerClass, type PageLook, type PageLookOptions, togglePageStates } from './pageStates';
import { type GoToOptions, goTo, routePath } from './routing';
import { startNavigation } from './start';
import { getPageTitles, getTitle, type PageTitles, updateTitle } from './titles';

type PageWithTitle = Pick<PageObject, 'title'>;

/** Turns paths into shown pages and keeps the stack of pages and overlays. */
export class NavigationMgr extends NavigationState {
  /** Starts routing with the page that the address names; the callback runs once after the first navigation. */
  init(data: NavigationData | null, router: Router, callback: () => unknown): Promise<void> {
    return startNavigation(this, data, router, callback);
  }

  /** Navigates to an in-app path. */
  goTo(url: string, data?: NavigationData, options?: GoToOptions): void {
    goTo(this, url, data, options);
  }

  /** Goes back to the previous page, else to the address, by default that of the clicked link. */
  goBack = (href?: string | null, event?: Event): void => {
    event?.preventDefault();
    const link = event?.target instanceof Element ? event.target.closest('a')?.getAttribute('href') : null;
    if (this.useHistory && this.prevPage) this.historyBack();
    else this.goTo(href ?? link ?? vel.getHomeLink());
  };

  /** Goes one step back in the browser's history. */
  historyBack(): false {
    browserHistory.back();
    return false;
  }

  /** Drops a query parameter from the current address. */
  removeURLParameter(name: string): void {
    removeURLParameter(this, name);
  }

  /** Asks whether unsaved changes may be discarded. */
  confirmChangeDiscard(onDiscard?: () => void, onKeep?: () => void): Promise<void> {
    return confirmChangeDiscard(onDiscard, onKeep);
  }

  /** The path shown last, without its leading slash. */
  getCurrentURL = (): string => this._currentUrl || (this.useHistory ? window.location.href : '');

  /** Notes where people are. What takes a while to open asks the returned function whether they are still there. */
  notePlace(): () => boolean {
    const { attempt } = this;
    const page = this.getPage();
    const path = this.getCurrentURL();
    const isOnTheWay = () => this.attempt && this.attempt !== attempt;
    return () => this.getPage() === page && this.getCurrentURL() === path && !isOnTheWay();
  }

  /**
   * Ends a navigation for which something opens over the page, or that people step back from; the address is that of the
   * page again.
   */
  stayHere(): void {
    if (this.attempt && this.page) returnToPage(this, this.attempt);
  }

  _navigate(path: string, data?: NavigationData | null): Promise<void> {
    return routePath(this, path, data);
  }

  /** Builds header, menus and notifications after the first page. */
  initMenuAndSidebar = (): Promise<void> => buildMenus(this);

  /** Opens the sidebar of the mobile layout. */
  openSidebar = (event?: Event): Promise<void> => openSidebar(this, event);

  canOpenSidebar(): boolean {
    return canOpenSidebar(this);
  }

  getSidebarHeight(): number {
    return this.clientSidebar?.getSidebarHeight() ?? 0;
  }

  /** Gives up the sidebar when the public area closes. */
  removeSidebar(): void {
    this.clientSidebar?.dispose?.();
  }

  /** Opens the user menu. */
  openMenu = (): void => {
    if (this.hasMenu) zarn.find('vel.ui.nav.menu')?.open();
  };

  /** Shows the page as an overlay or as the full page, as the page asks. */
  async show(page: PageObject): Promise<void> {
    if (page.isOverlay) this.showOverlay(page);
    else await this.showPage(page);
  }

  /** Makes the page the current full page. */
  showPage(page?: PageObject | null): Promise<void> {
    return showPage(this, page);
  }

  /** Lays the page over what is shown; ignored while another overlay moves. */
  showOverlay(page?: PageObject | null): void {
    showOverlay(this, page);
  }

  /** Closes the overlay and disposes its page; ignored while another overlay moves. */
  hideOverlay(page?: PageObject | null, options?: HideOptions): void {
    hideOverlay(this, page, options);
  }

  /** Closes every overlay that can close itself, except those to keep. */
  hideAllOverlays(keep?: PageObject | PageObject[] | null, options?: HideOptions): void {
    hideAllOverlays(this, keep, options);
  }

  /** Resolves when no overlay moves any more. */
  waitForOverlays = (): Promise<void> => waitForOverlays(this);

  hideTopMostOverlay = (): void => this.hideOverlay(this.getAllOverlays().at(-1));

  hideNotificationsOverlay(): void {
    const notifications = this.getAllOverlays().find(({ id }) => id === 'notifications');
    this.hideOverlay(notifications, { skipTransition: true });
  }

  /** Cancels every open dialog, the newest first. */
  hideAllDialogs(options?: { noAnimations?: boolean }): void {
    cancelAllDialogs(options);
  }

  /** The page on top; on mobile the open sidebar counts as one. */
  getPage(): TopPage | null {
    return getTopPage(this);
  }

  getAllOverlays(): PageObject[] {
    return getAllOverlays(this);
  }

  /** The topmost shown page with one of the ids, else false. */
  isPageShown(ids?: string | string[]): PageObject | false {
    return findShownPage(this, ids);
  }

  /** Whether a search overlay is open on mobile, over which pages open as overlays. */
  hasSearchOverlay(): boolean {
    return hasSearchOverlay(this);
  }

  /** Loads the topmost page again, or the topmost with one of the ids. */
  refreshTopMostPage(ids?: string | string[]): void {
    const page = ids ? this.isPageShown(ids) : this.getPage();
    if (page) callPage(page, 'refresh');
  }

  refreshAllPages(): void {
    for (const page of this.history) callPage(page, 'refresh');
  }

  /** Puts a page on the stack without showing it. */
  pushToHistory(page: PageObject): void {
    pushPage(this, page);
  }

  removeFromHistory(page: PageObject): void {
    removePage(this, page);
  }

  /** Writes on the document root what the page shows, for styles and other components. */
  showPageIdentifierToDocRootEl(page: PageObject): void {
    writePageIdentifiers(this, page);
  }

  removeUniqueIdentifier(): void {
    removePageIdentifiers(this);
  }

  /** Applies the wide mode and the page background of a page, an installation or a menu item. */
  togglePageSpecificStates(look?: PageLook | null, options?: PageLookOptions, forceDefaults?: boolean): void {
    togglePageStates(this, look, options, forceDefaults);
  }

  /** Marks the document while a page with a draft banner is shown outside the client area. */
  adjustBannerClass(page?: PageObject): void {
    adjustBannerClass(this, page);
  }

  /** Whether the page shows the branch's home menu item. */
  isMainPage(page?: Pick<PageObject, 'id' | 'menuItemID'> | null): boolean {
    return isMainPage(page);
  }

  /** Puts the page's header into the header container of the desktop layout; only the current page's unless forced. */
  updatePageHeader(page: PageObject, force?: boolean): void {
    updatePageHeader(this, page, force);
  }

  /** Shows the page's header, sidebar and toolbar around it in the admin area. */
  updateAdminPageSidebars(page: PageObject, sidebarStays?: boolean): void {
    showAdminChrome(this, page, sidebarStays);
  }

  /** Titles of a page for the document and for its header, as plain texts. */
  getPageTitles(
    page: Pick<PageObject, 'id' | 'menuItemID'> | null | undefined = this.page,
    localization?: LocalizedMap<{ title?: string }> | null,
    fallback?: string,
    forceMain?: boolean,
  ): PageTitles {
    return getPageTitles(page, localization, fallback, forceMain);
  }

  /** The document title while the page is shown. */
  getTitle(page?: PageWithTitle | null): string {
    return getTitle(page);
  }

  /** Sets the document title for the page, where the browser's history is used. */
  updateTitle(page?: PageWithTitle | null): void {
    updateTitle(this, page);
  }

  /** Hides all overlays from assistive technology while something lies above them. */
  _ariaHideAllOverlays(): void {
    hideAllOverlaysFromAssistance(this);
  }

  _ariaShowTopMostOverlay(): void {
    showTopOverlayToAssistance(this);
  }
}

/** The controller of this window. */
export const navigationMgr = new NavigationMgr();
export default navigationMgr;

setNavigationAdapter({
  getCurrentURL: () => `/${navigationMgr.getCurrentURL()}`,
  goTo: (url, data) => navigationMgr.goTo(url, data),
  pushToHistory: (page) => navigationMgr.pushToHistory(page),
  removeFromHistory: (page) => navigationMgr.removeFromHistory(page),
});

declare module '../registry/modules' {
  interface RegistryModules {
    NavigationMgr: NavigationMgr;
  }
}
declare global {
  interface Window {
    NavigationMgr: NavigationMgr;
  }
}
zarn.setModule('NavigationMgr', navigationMgr);
