import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { Header } from '../header/Header';
import { getPageButtons } from '../header/pageButtons';
import { defaultOnError } from '../ui/failures';
import type { ClassicPage, ClassicPageMembers } from './ClassicPage';
import { closeOverlay } from './closeOverlay';

const { createEl } = domUtil;

const members: ClassicPageMembers & ThisType<ClassicPage> = {
  _initUI() {
    const scrolling = this._preventPageContentScrolling ? '' : ' scrolling';
    this.widget = createEl('div', ['page', this.id, ...(this._classes ?? [])].join(' '));
    this.content = createEl('div', `page-content${scrolling}`, null, null, this.widget);
    this.scroller = createEl('div', 'scroller', null, null, this.content);
  },

  _getHeaderButtons(force) {
    if (!this.headerButtons || force) {
      this.headerButtons = getPageButtons(Boolean(this._asOverlay), (event) => this._onClose(event));
    }
    return this.headerButtons;
  },

  _hasHeaderLogo() {
    return !this._asOverlay;
  },

  _refreshHeader() {
    this._headerRef?.dispose();
    this.header?.remove();
    this.header = null;
    this._renderHeader();
  },

  _renderHeader() {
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
  },

  _showLoading(parent) {
    if (!parent) return;
    this._spinner ??= new Spinner({ parent, cssClass: 'alone' });
    this._spinner.showOrAdd(parent);
  },

  _hideLoading() {
    this._spinner?.wrapper.remove();
  },

  _renderAsOverlay(force) {
    return Boolean(vel.mobile && (force || navigationMgr.hasSearchOverlay()));
  },

  _onClose(event, options) {
    if (!this._asOverlay) return;
    if (vel.mobile) closeOverlay(this, event, options);
    else navigationMgr.goTo(vel.getHomeLink());
  },

  _onError: defaultOnError,

  getWidget() {
    if (this.widget) return this.widget;
    if (this.render) this.render();
    else this._initUI();
    return this.widget;
  },

  dispose(keepWidget = false) {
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
  },

  show() {
    if (this._skipNavigation) return;
    return this._asOverlay ? navigationMgr.showOverlay(this) : navigationMgr.showPage(this);
  },
};

/** The base of pages that build their elements by hand. */
export const View = {
  /** Gives the page every member of the base that it doesn't have itself. */
  extend<Page extends object>(page: Page): Page & Omit<ClassicPageMembers, keyof Page> {
    const missing = Object.entries(members).filter(([name]) => !(name in page));
    return Object.assign(page, Object.fromEntries(missing)) as Page & Omit<ClassicPageMembers, keyof Page>;
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.template.View': typeof View;
  }
}
zarn.deploy('corvane.template.View', () => View);
