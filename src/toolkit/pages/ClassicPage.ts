import type { PendingCall } from '../../core/api/PendingCall';
import type { Spinner } from '../../core/dom/Spinner';
import type { ApiError } from '../../core/errors/ApiError';
import type { HideOptions, PageObject } from '../../core/navigation/PageObject';
import type { Header } from '../header/Header';
import type { HeaderOptions } from '../header/HeaderOptions';

/** What every classic page gets from the base unless it has its own. */
export interface ClassicPageMembers {
  /** Builds the page's frame: the element, in it the content area, in it the scroller. */
  _initUI(): void;
  _getHeaderButtons(force?: boolean): NonNullable<HeaderOptions['buttons']>;
  _hasHeaderLogo(): boolean;
  /** Builds the header anew, for another title or other buttons. */
  _refreshHeader(): void;
  _renderHeader(): void;
  /** Shows that the page loads; without a parent a spinner that is there stays where it is. */
  _showLoading(parent?: HTMLElement | null): void;
  _hideLoading(): void;
  /** Whether a page that may be either is to be shown as an overlay. */
  _renderAsOverlay(force?: boolean): boolean;
  _onClose(event?: Event | null, options?: HideOptions): void;
  _onError(error?: ApiError): void;
  getWidget(): HTMLElement | null | undefined;
  /** Ends the page; one that goes on to show another record keeps its frame. */
  dispose(keepWidget?: boolean): void;
  show(data?: unknown): unknown;
}

/** A page that builds its elements by hand, on the base `corvane.template.View`. */
export interface ClassicPage extends Omit<PageObject, keyof ClassicPageMembers>, ClassicPageMembers {
  /** Further classes of the page's element. */
  _classes?: string[] | null;
  _preventPageContentScrolling?: boolean;
  _asOverlay?: boolean;
  /** The page is on the screen already and changes in place. */
  _skipNavigation?: boolean;
  _headerRef?: Header | null;
  headerButtons?: HeaderOptions['buttons'];
  _spinner?: Spinner | null;
  _apiCall?: PendingCall<unknown> | null;
  /** Builds the page in place of `_initUI`. */
  render?(): void;
  _beforeAppendHeader?(): void;
  _onDispose?(keepWidget?: boolean): void;
}
