import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { MemoryRouter } from 'react-router';
import { retryUnlessMissing } from '../../core/cache/queryClient';
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { type NavigationData, StopNavigationError } from '../../core/navigation/PageObject';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { AppStore } from '../../core/store/AppStore';
import { cacheMenuItem, selectorMenuItemById } from '../../core/store/menuSlice';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import type { PageContextValue } from '../../toolkit/pages/PageContext';
import { RoutedPageContext } from './RoutedPageContext';
import { RoutedViews } from './RoutedViews';

/** Server data that all routed pages share; what one has loaded is there for the next. */
const queryClient = new QueryClient({
  // Without a connection a first try fails, which tells the user; the next one waits for the connection.
  defaultOptions: { queries: { retry: retryUnlessMissing, networkMode: 'offlineFirst' } },
});

/** What the navigation controller adds to the page's element stays when the view changes its own classes. */
const keptClasses = ['overlay', 'show-overlay', 'after-show-overlay', 'wide-mode', 'without-page-background'];

/** A page that finds the view for its address itself, and can go on to another view of the same content. */
export class RoutedPage extends ComponentPage {
  /** The views bring header and frame. */
  override readonly frame = null;
  readonly menuItemID?: string;
  /** The pattern of the address that is in view. */
  currentPath?: string;
  /** Holds what loads the current view again. */
  readonly refreshRef: { current: (() => unknown) | null } = { current: null };
  private menuNode?: MenuNode;
  /** The classes that each view on the page asks for, the one that came last at the end. */
  private classLists: string[][] = [];

  constructor(
    readonly url: string,
    readonly routingData: NavigationData = {},
  ) {
    super('page', true);
    if (typeof routingData.menuItemID === 'string') this.menuItemID = routingData.menuItemID;
  }

  async beforeShow(data?: NavigationData | null): Promise<void> {
    const shown = navigationMgr.getPage()?.url;
    if (vel.mobile && data?.url && [shown].flat().includes(data.url as string)) {
      throw new StopNavigationError("Stop navigation as it's already fulfilled!");
    }
    // The view's header comes into it on the desktop layout.
    this.header = domUtil.createEl('div', 'page-header-wrapper');
    this.menuNode = await this.loadMenuNode();
    this.isOverlay = this.getIsOverlay();
  }

  override async show(data?: NavigationData | null): Promise<void> {
    await super.show(data);
    navigationMgr.togglePageSpecificStates(this.menuNode ?? {}, { pageEl: this.widget });
  }

  protected override getHeader() {
    return null;
  }

  override render(): ReactNode {
    // The mobile layout navigates in memory: the browser's address says nothing about its pages.
    const search = vel.mobile ? '' : window.location.search;
    const { hash = '' } = this.routingData;
    const context: PageContextValue = {
      header: this.header ?? undefined,
      locationSearch: this.routingData.search,
      isOverlay: this.isOverlay,
      isMainPage: navigationMgr.isMainPage(this),
      setTitle: this.setTitle,
      setClassName: this.setClassName,
      refreshRef: this.refreshRef,
    };
    const keepPath = (path: string) => {
      this.currentPath = path;
    };
    return (
      <QueryClientProvider client={queryClient}>
        <MemoryRouter initialEntries={[this.url + search + hash]}>
          <RoutedPageContext page={context}>
            <RoutedViews onMatch={keepPath} />
          </RoutedPageContext>
        </MemoryRouter>
      </QueryClientProvider>
    );
  }

  readonly setTitle = (title: string): void => {
    this.title = title;
    this.widget?.setAttribute('aria-label', title);
    navigationMgr.updateTitle(this);
  };

  /** Gives the page these classes, in place of an earlier view's, until the returned function gives those back. */
  readonly setClassName = (names: string[]): (() => void) => {
    this.classLists.push(names);
    this.applyClasses();
    return () => {
      this.classLists = this.classLists.filter((list) => list !== names);
      this.applyClasses();
    };
  };

  refresh(): void {
    this.refreshRef.current?.();
  }

  override dispose(): void {
    super.dispose();
    this.header?.remove();
    this.header = null;
  }

  private applyClasses(): void {
    const { widget } = this;
    if (!widget) return;
    const kept = keptClasses.filter((name) => widget.classList.contains(name));
    const transition = this.isOverlay ? [getOverlayTransition()] : [];
    widget.className = ['page', ...kept, ...transition, ...(this.classLists.at(-1) ?? [])].join(' ');
  }

  /** The entry of the menu that the page belongs to, if its address names one; the page also shows without it. */
  private async loadMenuNode(): Promise<MenuNode | undefined> {
    const { menuItemID } = this;
    if (!menuItemID) return undefined;
    const known = selectorMenuItemById(AppStore.getState(), menuItemID);
    return known ?? AppStore.dispatch(cacheMenuItem(menuItemID)).catch(() => undefined);
  }

  /** On phones only the entries of the menu's top level are full pages. */
  protected override getIsOverlay(): boolean {
    if (!vel.mobile) return false;
    if (this.routingData.forceOverlay || navigationMgr.hasSearchOverlay()) return true;
    const parentID = this.menuNode?.parentID;
    return Boolean(parentID) && parentID !== authMgr.getBranch()?.id;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    RoutedPage: typeof RoutedPage;
  }
}
