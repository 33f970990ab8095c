/*
 * Keeps a bar with up to five menu entries in step with the menu and the current page. A new menu
 * goes through refresh, which picks and sorts the entries, and render, which puts their links into
 * a widget that is built once and then reused. Navigation goes straight to select, which marks the
 * matching links. Whether the bar is visible hangs on one class of the document's root element; a
 * page can take over that decision by disabling rendering, which leaves the entries themselves up
 * to date.
 */
import { bridge } from '../../core/bridge/bridge';
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import type { MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isToolbarEnabled } from '../../core/session/enabledFeatures';
import { i18n } from '../../core/texts/i18n';
import { onClick } from '../menu/followMenuClick';
import { resetUnreadMarker } from '../menu/unreadBadge';
import { keepFocus } from '../sidebar/keepFocus';
import { createToolbarItem } from './createToolbarItem';
import './toolbar.css';

const MAX_ITEMS = 5;

/**
 * Nothing but the boolean counts; the text "true" doesn't.
 */
const isOffered = ({ config }: MenuNode) => config?.showInToolbar === true;
/**
 * The text "1" gives 1. A missing or unreadable position gives 0, which puts the entry before
 * those with positive numbers.
 */
const getPosition = ({ config }: MenuNode) => Number.parseInt(String(config?.toolbarPosition), 10) || 0;

/** The bar at the bottom of phones, with the entries of the menu that the branch has chosen for it. */
export class Toolbar {
  readonly id = 'toolbar';
  widget: HTMLElement | null = null;
  private items: MenuNode[] = [];
  /** A page that needs the bottom of the screen takes care of the bar itself. */
  private renderingDisabled = false;

  constructor() {
    authMgr.on('menuChanged', (menu) => this.refresh(menu));
    navigationMgr.on('onNavigate', ({ page }) => this.select(page));
  }

  init(): void {
    if (!vel.mobile) return;
    bridge.addListener('keyboardWillShow', () => {
      if (!this.renderingDisabled) this.hide();
    });
    bridge.addListener('keyboardWillHide', () => {
      if (!this.renderingDisabled) this.show();
    });
    this.refresh(authMgr.getMenu());
  }

  /** Takes the entries from a new menu. */
  refresh(menu: MenuNode[]): void {
    // The filter makes a new array, so sorting leaves the menu's own order alone. Entries with
    // equal positions stay in the order of the menu, as the sort is stable.
    const offered = menu.filter(isOffered).sort((a, b) => getPosition(a) - getPosition(b));
    this.items = offered.slice(0, MAX_ITEMS);
    this.render();
  }

  render(): void {
    if (!this.items.length) {
      this.hide();
      return;
    }
    const widget = this.widget ?? this.build();
    this.widget = widget;
    // Only the children are replaced. The widget stays, and with it the click listener that serves
    // its links.
    keepFocus(widget, () => widget.replaceChildren(...this.items.map(createToolbarItem)));
    // New links bear no marks yet. Drawing them anew is no visit to the page, so what is unread
    // there stays unread.
    this.select(navigationMgr.page, { skipResetUnread: true });
    if (!this.renderingDisabled) this.show();
  }

  show(): void {
    if (this.shouldShow()) document.documentElement.classList.add('with-toolbar');
  }

  hide(): void {
    document.documentElement.classList.remove('with-toolbar');
  }

  hasContent(): boolean {
    // This asks the current menu and not the entries held here, so it also answers before init.
    return authMgr.getMenu().some(isOffered);
  }

  shouldShow(): boolean {
    return this.hasContent() && isToolbarEnabled();
  }

  /**
   * This sets the flag only: a bar that is visible stays so until hide is called. Likewise,
   * enabling doesn't bring it back by itself.
   */
  disableRendering(): void {
    this.renderingDisabled = true;
  }

  enableRendering(): void {
    this.renderingDisabled = false;
  }

  private build(): HTMLElement {
    const attributes = { id: this.id, role: 'navigation', 'aria-label': i18n.get('toolbar.title') };
    const widget = domUtil.createEl('menu', null, null, attributes, navigationMgr.pageContainer);
    domUtil.on<MouseEvent>(widget, 'click', 'a', onClick);
    return widget;
  }

  /** Marks the entry of the page, and what is new there as read. */
  private select(page?: PageObject, { skipResetUnread = false } = {}): void {
    // An overlay leaves the marks of the page below it as they are.
    if (!this.widget || !page?.widget || page.widget.classList.contains('overlay')) return;
    const { menuItemID, installationID, channelID, url } = page;
    // The links are matched to the entries by index, which holds because render fills the widget
    // from this same array in the same order.
    for (const [index, { id, installation }] of this.items.entries()) {
      const entry = this.widget.children[index];
      // Several entries can match one page, and each is marked then. Entries without an
      // installation are kept out of the last comparison, or their missing id would match a page
      // that lacks one of its own ids.
      const isCurrent =
        menuItemID === id ||
        // Some pages don't know their menu entry, only their address.
        [url].flat().includes(entry.getAttribute('href') ?? '') ||
        (installation !== undefined && [installationID, channelID].includes(installation.id));
      entry.classList.toggle('selected', isCurrent);
      entry.ariaCurrent = isCurrent ? 'page' : null;
      if (isCurrent && !skipResetUnread) resetUnreadMarker(entry);
    }
  }
}

const toolbar = new Toolbar();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.nav.toolbar': Toolbar;
  }
}
zarn.setModule('corvane.ui.nav.toolbar', toolbar);
export default toolbar;
