import type { Installation } from '../records/installation';
import type { MenuNode } from '../records/menu';
import type { Channel, Post } from '../records/post';
import type { SwipeDrawer } from './SwipeDrawer';

/** What travels with a navigation to the page it opens. */
export interface NavigationData {
  /** Query part of the target, with or without its question mark. */
  search?: string;
  /** Anchor part of the target. */
  hash?: string;
  /** Leaves the current page without asking for unsaved changes. */
  ignoreHasChanged?: boolean;
  /** Opens the page as an overlay on the mobile layout. */
  forceOverlay?: boolean;
  [key: string]: unknown;
}

export interface HideOptions {
  skipTransition?: boolean | 'allExceptLast';
}

/** The operations of the pull-to-refresh widget that pages and the controller use. */
export interface PullToRefreshHandle {
  /** The sign above the content; pages put it first when they fill their content anew. */
  el?: HTMLElement;
  dispose(): void;
  load(): void;
  updateScrollOffset(pixels: number): void;
  afterLoad?(): void;
}

/** A screen of the client, shown as a full page or as an overlay. The controller tests each member before use. */
export interface PageObject {
  id: string;
  /** In-app address of the page, or all that it stands for; the mobile layout doesn't open it a second time. */
  url?: string | string[];
  widget?: HTMLElement | null;
  content?: HTMLElement | null;
  scroller?: HTMLElement | null;
  header?: HTMLElement | null;
  title?: string;
  headerTitle?: string;
  _headerTitle?: string;
  elementToFocus?: HTMLElement | null;
  scrollToComments?: boolean;
  initialScrollOffset?: number;
  /** The page itself takes readers who come back to where they were. */
  keepsPlace?: boolean;
  isOverlay?: boolean;
  config?: { wideMode?: boolean; showPageBackground?: boolean };
  menuItemID?: string;
  installationID?: string;
  channelID?: string;
  /** How many posts of an archive come before those that it shows first. */
  initialOffset?: number;
  menuItemData?: MenuNode | null;
  channelData?: Channel | null;
  installationData?: Installation | null;
  post?: Post | null;
  sidebar?: { header?: HTMLElement | string; content?: HTMLElement };
  toolbar?: { content?: HTMLElement };
  hasDraftBanner?: boolean;
  requiresNativeView?: boolean;
  /** The frame of a page that shows a plugin. */
  iframe?: HTMLIFrameElement | null;
  data?: NavigationData | null;
  pullToRefreshOptions?: Record<string, unknown>;
  disablePullToRefresh?: boolean;

  /** True while the page holds unsaved changes. */
  hasChanged?(): boolean;
  /** True while the page saves something and can't close. */
  isBusy?(): boolean;
  /** Prepares the page; may throw `StopNavigationError`. */
  beforeShow?(data?: NavigationData | null): unknown;
  /** Builds the page and announces it to the navigation controller. */
  show(data?: NavigationData | null): unknown;
  getWidget?(): HTMLElement | null | undefined;
  /** A page object like this one, for phones that show the same page above it. */
  makeAnother?(): PageObject;
  afterShow?(): void;
  refreshOnPull?(rediscover?: boolean): unknown;
  beforeClose?(): void;
  afterClose?(): void;
  dispose?(): void;
  _onClose?(event?: Event | null, options?: HideOptions): void;
  /** Whether a search within the page is open, which the phone's back button closes first. */
  _isSearchOpen?(): boolean;
  _closeSearch?(): void;
  refresh?(...args: unknown[]): unknown;
  refreshHeader?(): void;

  /** Resolves once the page shows what people open it for, or can't. */
  firstContent?: PromiseLike<unknown>;

  /** Written by the controller. */
  pullToRefresh?: PullToRefreshHandle | null;
  /** Moves an overlay that slides in from the right; pages switch dragging on and off. */
  drawer?: SwipeDrawer | null;
}

/** Thrown by `beforeShow` to end a navigation without a message. */
export class StopNavigationError extends Error {
  override name = 'StopNavigationError';
}

type Hook = 'afterShow' | 'beforeClose' | 'afterClose' | 'dispose' | 'refresh';

/** Runs a page's own step. One that fails is reported, so that the page is still shown or closed to the end. */
export function callPage(page: Partial<PageObject>, hook: Hook): void {
  try {
    page[hook]?.();
  } catch (error) {
    console.error(`The page "${page.id}" failed in ${hook}`, error);
  }
}

/** Shows a page under its address; called without a page it only ends the navigation. */
export type LoadPage = (page?: PageObject, data?: NavigationData | null, address?: string) => unknown;

/** The route table: finds the page of an in-app path and hands it over. */
export type Router = (path: string, load: LoadPage, data?: NavigationData | null) => unknown;
