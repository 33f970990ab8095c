import type { LocalizedMap } from '../records/localized';
import { zarn } from '../registry/zarn';
import { setNavigationAdapter } from '../slots/navigationSlot';
import { NavigationState } from './NavigationState';
import type { HideOptions, NavigationData, PageObject } from './PageObject';
import type { Router } from './Router';

/** Turns paths into shown pages and keeps the stack of pages and overlays. */
export class NavigationMgr extends NavigationState {
  /** Starts routing with the first navigation; the callback runs once after it. */
  async init(_data: NavigationData | null, _router: Router, _callback: () => unknown): Promise<void> {
    throw new Error('to come');
  }

  /** Navigates to an in-app path. */
  goTo(_url: string, _data?: NavigationData): void {
    throw new Error('to come');
  }

  /** Goes back to the previous page, else to the address, by default that of the clicked link. */
  goBack = (_href?: string | null, _event?: Event): void => {
    throw new Error('to come');
  };

  /** Goes one step back in the browser's history. */
  historyBack(): false {
    window.history.back();
    return false;
  }

  /** Drops a query parameter from the current address. */
  removeURLParameter(_name: string): void {
    throw new Error('to come');
  }

  /** Asks whether unsaved changes may be discarded. */
  async confirmChangeDiscard(_onDiscard?: () => void, _onKeep?: () => void): Promise<void> {
    throw new Error('to come');
  }

  /** The path shown last, without its leading slash. */
  getCurrentURL = (): string => this._currentUrl || (this.useHistory ? window.location.href : '');

  /** Opens a path without touching the address. */
  async _navigate(_path: string, _data?: NavigationData | null): Promise<void> {
    throw new Error('to come');
  }

  /** Builds header, menus and notifications after the first page. */
  initMenuAndSidebar = async (): Promise<void> => {
    throw new Error('to come');
  };

  /** Opens the sidebar of the mobile layout. */
  openSidebar = async (_event?: Event): Promise<void> => {
    throw new Error('to come');
  };

  openMenu = (): void => {
    throw new Error('to come');
  };

  closeMenu(): void {
    throw new Error('to come');
  }

  canOpenSidebar(): boolean {
    throw new Error('to come');
  }

  getSidebarHeight(): number {
    return this.clientSidebar?.getSidebarHeight() ?? 0;
  }

  /** Gives up the sidebar when the public area closes. */
  removeSidebar(): void {
    throw new Error('to come');
  }

  /** Shows the page as an overlay or as the full page, as the page asks. */
  async show(_page: PageObject): Promise<void> {
    throw new Error('to come');
  }

  /** Makes the page the current full page. */
  async showPage(_page?: PageObject | null): Promise<void> {
    throw new Error('to come');
  }

  /** Lays the page over what is shown. */
  showOverlay(_page?: PageObject | null): void {
    throw new Error('to come');
  }

  hideOverlay(_page?: PageObject | null, _options?: HideOptions): void {
    throw new Error('to come');
  }

  /** Closes every overlay that can close itself, except those to keep. */
  hideAllOverlays(_keep?: PageObject | PageObject[] | null, _options?: HideOptions): void {
    throw new Error('to come');
  }

  hideTopMostOverlay = (): void => {
    throw new Error('to come');
  };

  hideNotificationsOverlay(): void {
    throw new Error('to come');
  }

  /** Cancels every open dialog, the newest first. */
  hideAllDialogs(_options?: { noAnimations?: boolean }): void {
    throw new Error('to come');
  }

  hideAllTabs(): void {
    throw new Error('to come');
  }

  /** The page on top; on mobile the open sidebar counts as one. */
  getPage(): Omit<PageObject, 'show'> | null {
    throw new Error('to come');
  }

  getAllOverlays(): PageObject[] {
    throw new Error('to come');
  }

  /** The topmost shown page with one of the ids, else false. */
  isPageShown(_ids?: string | string[]): PageObject | false {
    throw new Error('to come');
  }

  /** Whether a search overlay is open on mobile, over which pages open as overlays. */
  hasSearchOverlay(): boolean {
    throw new Error('to come');
  }

  /** Refreshes the topmost page, or the topmost with one of the ids. */
  refreshTopMostPage(_ids?: string | string[]): void {
    throw new Error('to come');
  }

  refreshAllPages(): void {
    throw new Error('to come');
  }

  /** Describes the page on the document root, for styles and other components. */
  showPageIdentifierToDocRootEl(_page: PageObject): void {
    throw new Error('to come');
  }

  removeUniqueIdentifier(): void {
    throw new Error('to come');
  }

  /** Applies the wide mode and the page background of a page, an installation or a menu item. */
  togglePageSpecificStates(
    _record?: { config?: { wideMode?: boolean; showPageBackground?: boolean } | null } | null,
    _options?: { forceStateWideMode?: boolean; forceStateShowBackground?: boolean; pageEl?: HTMLElement },
    _forceDefaults?: boolean,
  ): void {
    throw new Error('to come');
  }

  adjustBannerClass(_page?: PageObject): void {
    throw new Error('to come');
  }

  /** Whether the page shows the branch's home menu item. */
  isMainPage(_page?: Pick<PageObject, 'id' | 'menuItemID'> | null): boolean {
    throw new Error('to come');
  }

  /** Puts the header of the current page into the header container of the desktop layout. */
  updatePageHeader(_page: PageObject, _force?: boolean): void {
    throw new Error('to come');
  }

  async updateAdminPageSidebars(_page: PageObject, _sidebarStays?: boolean): Promise<void> {
    throw new Error('to come');
  }

  /** Titles of a page for the document and for its header, as plain texts. */
  getPageTitles(
    _page?: PageObject | null,
    _localization?: LocalizedMap<{ title?: string }> | null,
    _fallback?: string,
    _forceMain?: boolean,
  ): { title: string; headerTitle: string } {
    throw new Error('to come');
  }

  /** The document title while the page is shown. */
  getTitle(_page?: Pick<PageObject, 'title'> | null): string {
    throw new Error('to come');
  }

  /** Sets the document title for the page, where the browser's history is used. */
  updateTitle(_page?: Pick<PageObject, 'title'> | null): void {
    throw new Error('to come');
  }

  /** Hides all overlays from assistive technology while something lies above them. */
  _ariaHideAllOverlays(): void {
    throw new Error('to come');
  }

  _ariaShowTopMostOverlay(): void {
    throw new Error('to come');
  }
}

/** The controller of this window. */
export const navigationMgr = new NavigationMgr();
export default navigationMgr;

setNavigationAdapter({
  getCurrentURL: () => `/${navigationMgr.getCurrentURL()}`,
  goTo: (url, data) => navigationMgr.goTo(url, data),
  pushToHistory: (page) => navigationMgr.history.push(page),
  removeFromHistory: (page) => {
    navigationMgr.history = navigationMgr.history.filter((shown) => shown !== page);
  },
});

declare module '../registry/modules' {
  interface RegistryModules {
    NavigationMgr: NavigationMgr;
  }
}
zarn.setModule('NavigationMgr', navigationMgr);
