import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { unmountNode } from '../../core/dom/unmountNode';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { Header } from '../header/Header';
import type { HeaderOptions } from '../header/HeaderOptions';
import { getPageButtons } from '../header/pageButtons';
import { defaultOnError } from '../ui/failures';
import { closeOverlay } from './closeOverlay';

const { createEl } = domUtil;

/**
 * The base of pages that build their elements by hand. `View` gives its methods, but no fields, to pages of separately
 * built bundles, so no field has a first value here.
 */
export abstract class ClassicPage implements PageObject {
  abstract readonly id: string;
  widget?: HTMLElement | null;
  header?: HTMLElement | null;
  content?: HTMLElement | null;
  scroller?: HTMLElement | null;
  title?: string;
  headerTitle?: string;
  headerButtons?: HeaderOptions['buttons'];
  /** Further classes of the page's element. */
  _classes?: string[] | null;
  _preventPageContentScrolling?: boolean;
  _asOverlay?: boolean;
  /** The page is on the screen already and changes in place. */
  _skipNavigation?: boolean;
  _headerRef?: Header | null;
  _spinner?: Spinner | null;
  _apiCall?: PendingCall<unknown> | null;

  /** Builds the page in place of `_initUI`. */
  render?(): void;
  _beforeAppendHeader?(): void;
  _onDispose?(keepWidget?: boolean): void;

  /** Builds the page's frame: the element, in it the content area, in it the scroller. */
  _initUI(): void {
    const scrolling = this._preventPageContentScrolling ? '' : ' scrolling';
    this.widget = createEl('div', ['page', this.id, ...(this._classes ?? [])].join(' '));
    this.content = createEl('div', `page-content${scrolling}`, null, null, this.widget);
    this.scroller = createEl('div', 'scroller', null, null, this.content);
  }

  _getHeaderButtons(force?: boolean): NonNullable<HeaderOptions['buttons']> {
    if (!this.headerButtons || force) {
      this.headerButtons = getPageButtons(Boolean(this._asOverlay), (event) => this._onClose(event));
    }
    return this.headerButtons;
  }

  _hasHeaderLogo(): boolean {
    return !this._asOverlay;
  }

  /** Builds the header anew, for another title or other buttons. */
  _refreshHeader(): void {
    this._headerRef?.dispose();
    this.header?.remove();
    this.header = null;
    this._renderHeader();
  }

  _renderHeader(): void {
    this._headerRef = new Header({
      title: { text: this.headerTitle },
      buttons: this._getHeaderButtons(),
      withLogo: this._hasHeaderLogo(),
      asOverlay: Boolean(this._asOverlay),
    });
    this.header = this._headerRef.getWidget();
    this._beforeAppendHeader?.();
    if (vel.mobile) this.widget?.prepend(this.header);
    else navigationMgr.updatePageHeader(this);
    a11yUtil.focusHeader(this.header);
  }

  /** Shows that the page loads; without a parent a spinner that is there stays where it is. */
  _showLoading(parent?: HTMLElement | null): void {
    if (!parent) return;
    this._spinner ??= new Spinner({ parent, cssClass: 'alone' });
    this._spinner.showOrAdd(parent);
  }

  _hideLoading(): void {
    this._spinner?.wrapper.remove();
  }

  /** Whether a page that may be either is to be shown as an overlay. */
  _renderAsOverlay(force?: boolean): boolean {
    return Boolean(vel.mobile && (force || navigationMgr.hasSearchOverlay()));
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    if (!this._asOverlay) return;
    if (vel.mobile) closeOverlay(this, event, options);
    else navigationMgr.goTo(vel.getHomeLink());
  }

  _onError(error?: ApiError): void {
    defaultOnError(error);
  }

  getWidget(): HTMLElement | null | undefined {
    if (this.widget) return this.widget;
    if (this.render) this.render();
    else this._initUI();
    return this.widget;
  }

  /** Ends the page; one that goes on to show another record keeps its frame. */
  dispose(keepWidget = false): void {
    this._apiCall = api.abortCall(this._apiCall);
    this._onDispose?.(keepWidget);
    unmountNode(this.scroller);
    this.scroller?.replaceChildren();
    if (!keepWidget) {
      this.widget?.remove();
      this._headerRef?.dispose();
      this._headerRef = this.widget = this.header = this.content = this.scroller = null;
    }
    this._hideLoading();
    this._spinner = this._classes = null;
    this._asOverlay = this._skipNavigation = false;
    this.headerButtons = this.headerTitle = undefined;
  }

  show(): unknown {
    if (this._skipNavigation) return;
    return this._asOverlay ? navigationMgr.showOverlay(this) : navigationMgr.showPage(this);
  }
}
