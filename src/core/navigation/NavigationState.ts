import { Emitter } from '../events/Emitter';
import type { RegistryModules } from '../registry/modules';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { usesHistory } from './browserHistory';
import type { NavigationData, PageObject, Router } from './PageObject';

export interface NavigationEvents {
  /** A routed page has been shown. */
  onNavigate: { page: PageObject; targetURL?: string };
  /** The query of the address changes; it comes with its question mark, or empty. */
  queryupdate: string;
  /** A menu change made the current page the main page, or ended that. */
  onMainPageChange: PageObject | null;
  onOverlayOpened: undefined;
  onOverlayClosed: undefined;
}

/** Where a page lies: its path, and what the navigation to it brought. */
export type Place = Pick<NavigationState, '_currentUrl' | '_currentData'>;

/** One try to open a path. A later one supersedes it. */
export interface Attempt {
  /** How the address came to its new path; absent when it did not change. */
  change?: 'PUSH' | 'POP' | 'REPLACE';
  page?: PageObject;
  /** The route table has answered. */
  handedOver?: boolean;
  place?: Place;
  /** What was the current place until then. */
  before?: Place;
}

/** What the parts of the navigation controller share. */
export abstract class NavigationState extends Emitter<NavigationEvents> {
  /** Shown pages and overlays, the top last. */
  history: PageObject[] = [];
  page?: PageObject;
  prevPage?: PageObject;
  mainPage: PageObject | null = null;
  /**
   * The address of the full page, as it last showed it, to which a refused navigation returns. Pages write it when they come
   * or correct their address. Phones have none.
   */
  pageURL?: string;

  docRootEl = document.documentElement;
  pageContainer: HTMLElement = document.getElementById('wrapper') ?? document.body;
  pageHeaderContainer: HTMLElement = this.pageContainer;
  overlayContainer: HTMLElement = document.body;

  /** The overlay that is opening or closing. */
  isTransitioning?: { method: 'showOverlay' | 'hideOverlay'; page: PageObject } | null;
  /** The overlay that opened last, and when it had come. */
  newest?: { page: PageObject; since: number };
  /** Settles when the overlay that moved last has come to rest. */
  movement?: Promise<void>;

  clientSidebar?: RegistryModules['ClientSidebar'];
  hasMenu?: boolean;
  hasToolbar?: boolean;
  hasQuickNav?: boolean;
  hasSidebar?: boolean;

  applyNavigationRules?: Router;
  /** Runs once, after the first navigation. */
  initialNavigationCallback?: () => unknown;
  /** May veto a navigation by answering false. */
  beforeNavigation?: (absoluteURL: string, data: NavigationData) => unknown;
  /** Links that desktop navigation opens without an entry in the browser's history. */
  preventStateChangeURLs = ['/settings/groups'];

  /** The navigation under way, or the last one if it brought no page. */
  attempt?: Attempt;
  /**
   * The path that the route table got last, without a leading slash: that of the page on top, or of the one that is on its
   * way. Each navigation writes it, on phones, too. Whoever asks "where am I" mostly wants this one.
   */
  _currentUrl = '';
  _currentData?: NavigationData | null;
  /** With which path and data each page has come, also one that is covered by others. Written when a page has loaded. */
  readonly places = new WeakMap<PageObject, Place>();
  /**
   * What the address bar says, with the markers of dialogs and the image viewer. Written when the browser's address has
   * changed, so it stays empty on phones.
   */
  addressPath = '';

  /** Opens a path without touching the address. */
  abstract _navigate(path: string, data?: NavigationData | null): Promise<void>;

  /** Closes the user menu. */
  closeMenu(): void {
    if (this.hasMenu) zarn.find('vel.ui.nav.menu')?.close();
  }

  /** Closes every native tab that lies over the app. */
  hideAllTabs(): void {
    for (const tab of Object.values(vel._nativeTabs ?? {})) tab.close();
  }

  /** Whether navigation goes through the browser's history; else it stays in memory. */
  get useHistory(): boolean {
    return usesHistory();
  }

  /** Runs the listeners after the current work. */
  override emit<Name extends keyof NavigationEvents>(
    name: Name,
    ...payload: NavigationEvents[Name] extends undefined ? [] : [NavigationEvents[Name]]
  ): void {
    queueMicrotask(() => super.emit(name, ...payload));
  }
}
