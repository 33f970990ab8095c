import type { ComponentType } from 'react';
import type { HideOptions, PageObject, PullToRefreshHandle } from './PageObject';

/** The navigation drawer of the mobile layout, the sidebar list on desktop. */
export interface ClientSidebar extends Omit<PageObject, 'show'> {
  init(page?: PageObject | false): Promise<void>;
  open(dragElement?: HTMLElement | null): Promise<void>;
  close(): void;
  isClosed(): boolean;
  enableDrawer(): void;
  disableDrawer(): void;
  setDragElement(element: HTMLElement): Promise<void>;
  updateAriaSettings(hidden?: boolean): void;
  getSidebarHeight(): number;
}

/** The user menu; the hooks serve the phone's back button. */
export interface UserMenu {
  widget: HTMLElement | null;
  init(): void;
  open(): void;
  close(): void;
  _isSearchOpen?(): boolean;
  _closeSearch?(): void;
  _onClose?(event?: Event | null, options?: HideOptions): void;
}

/** The column beside the pages of the admin area. */
export interface AdminSidebar {
  show(header: HTMLElement | string | undefined, content: HTMLElement): void;
  hide(): void;
}

/** The admin area's choice of the space whose content is shown. */
export interface SpaceManager {
  on(event: 'currentSpaceChanged', listener: () => void): () => void;
}

/**
 * What the navigation controller asks of modules on higher floors. It loads each on demand and does without those
 * that a build doesn't hold.
 */
declare module '../registry/modules' {
  interface RegistryModules {
    /** The image viewer while it is open. */
    activeGallery: { close(): void };
    ClientSidebar: ClientSidebar;
    EmbeddedPageOverlay: PageObject;
    KeyboardQuickNav: ComponentType;
    SharePointHostBridge: unknown;
    initAppHeader: () => Promise<void>;
    initializeNavigation: (page?: PageObject) => Promise<void>;
    initializeNotifications: () => Promise<void>;
    initializeSidebarNavigation: (page?: PageObject) => Promise<ClientSidebar>;
    'corvane.spaceMgr': SpaceManager;
    'corvane.ui.nav.toolbar': { init(): void };
    'vel.ui.nav.menu': UserMenu;
    'vel.ui.nav.sidebar': AdminSidebar;
    'vel.ui.widget.PullToRefresh': new (
      content: HTMLElement,
      options: Record<string, unknown> & { callback: (rediscover?: boolean) => unknown },
    ) => PullToRefreshHandle;
  }
}
