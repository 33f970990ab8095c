/*
 * Builds the branch's menu once the menu data is there and keeps it in step with the menu, the
 * profile and navigation. Everything hangs on one shared build: opening and dragging wait for it,
 * and the event handlers do nothing while there is no widget. On phones the widget goes into a
 * drawer, and the page and the sidebar take turns in being reachable; on desktops it stands in the
 * page container and there is no drawer.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import type { MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isNotificationCenterEnabled } from '../../core/session/enabledFeatures';
import { i18n } from '../../core/texts/i18n';
import { adjustContentMinHeight, initAdjustedContentMinHeight } from '../../toolkit/theme/inlineStyles';
import { onClick } from '../menu/followMenuClick';
import { notificationsManager } from '../notifications/NotificationsManager';
import { addSidebarSearch } from './addSidebarSearch';
import { createProfileHeader } from './createProfileHeader';
import { fillPluginList } from './fillPluginList';
import { keepFocus } from './keepFocus';
import { markCurrentEntry } from './markCurrentEntry';
import { markReadSoon } from './markReadSoon';
import { revealChannelsOnHold } from './revealChannelsOnHold';
import { SidebarDrawer } from './SidebarDrawer';
import './frame.css';
import './smallFrame.css';
import './lowFrame.css';
import './sidebar.css';
import './drawer.css';

const { createEl } = domUtil;

/** The branch's menu: a column beside the pages on desktops, a drawer beneath them on phones. */
export class ClientSidebar {
  readonly id = 'sidebar';
  widget: HTMLElement | null = null;
  private readonly plugins = createEl('div', 'plugin-list');
  private userEl: HTMLElement | null = null;
  /**
   * Exists on phones only, from the end of the build until disposal. Elsewhere the calls to it do
   * nothing and isClosed is true.
   */
  private pageDrawer?: SidebarDrawer;
  private building?: Promise<void>;
  private disposed = false;

  /** Builds the sidebar and puts it into the document, once; on phones a finger can drag it out from beneath the page. */
  init(page?: PageObject | false): Promise<void> {
    // The promise is kept before the build has finished, so calls that overlap share one sidebar.
    // The page of a later call is ignored.
    this.building ??= this.build(page || undefined);
    return this.building;
  }

  async open(): Promise<void> {
    if (this.disposed) return;
    // The drawer comes into being during the build, so it can't be opened earlier. If the build
    // found nothing to show, there is still none afterwards.
    await this.init(navigationMgr.page);
    if (authMgr.hasUser() && isNotificationCenterEnabled()) void notificationsManager.startLiveUpdate();
    await this.pageDrawer?.open();
  }

  close(): void {
    if (this.isClosed()) return;
    // The drawer still counts as open here, so the argument overrides that and the page can be
    // reached at once, not only when the movement has ended.
    this.updateAriaSettings(true);
    this.pageDrawer?.close();
  }

  isClosed(): boolean {
    return !this.pageDrawer?.isOpen;
  }

  enableDrawer(): void {
    this.pageDrawer?.lock(false);
  }

  disableDrawer(): void {
    this.pageDrawer?.lock(true);
  }

  /** Lets a finger drag the sidebar open over this element. */
  async setDragElement(element: HTMLElement): Promise<void> {
    if (this.disposed) return;
    await this.init(navigationMgr.page);
    this.pageDrawer?.setPage(element);
  }

  /** Lets keyboard and screen reader reach either the open sidebar or the page; what lies over both hides the sidebar. */
  updateAriaSettings(isHidden = false): void {
    const { widget } = this;
    if (!vel.mobile || !widget) return;
    // An overlay counts like a closed sidebar: the sidebar becomes inert and the page doesn't.
    const isOpen = !isHidden && !this.isClosed() && navigationMgr.getAllOverlays().length === 0;
    const toolbar = zarn.find('corvane.ui.nav.toolbar')?.widget;
    for (const element of [widget, navigationMgr.page?.widget, toolbar]) {
      if (!element) continue;
      // Open: the widget gets true !== true, so it stays reachable, and the page gets true !==
      // false, so it is inert. Closed, both results turn round.
      element.inert = isOpen !== (element === widget);
      if (element.inert) a11yUtil.hideFromScreenreader(element);
      else a11yUtil.showToScreenreader(element);
    }
  }

  /** The height that desktop pages have at least, so that the sidebar doesn't end below them. */
  getSidebarHeight(): number {
    // Is 0 before the build, after disposal and while the widget isn't in the document.
    return this.widget?.offsetHeight ?? 0;
  }

  dispose(): void {
    // Stays set for good, so a build that still waits for the menu stops instead of adding a
    // sidebar afterwards.
    this.disposed = true;
    this.pageDrawer?.dispose();
    this.pageDrawer = undefined;
    this.widget?.remove();
    // Without a widget, the handlers for menu, profile and navigation events return at once.
    this.widget = null;
  }

  private async build(page?: PageObject): Promise<void> {
    // The sidebar can be disposed during this wait, which is why the flag is checked after it.
    const menu = await authMgr.getMenuAsync();
    // Beside the sign-in page there is nothing to choose from.
    if (this.disposed || !(vel.mobile || authMgr.hasUser() || vel.isPublic)) return;
    const label = i18n.get('sidebar.title');
    const widget = createEl('div', null, null, { id: 'sidebar', role: 'navigation', 'aria-label': label });
    // Must be set before refreshMenu, which returns early without a widget.
    this.widget = widget;
    if (vel.mobile) addSidebarSearch(widget);
    else widget.append(element('h3', '', [label]));
    widget.append(this.plugins);
    this.refreshMenu(menu);

    // One listener on the widget also serves the links that later refreshes draw.
    domUtil.on<MouseEvent>(widget, 'click', 'a', onClick);
    authMgr.on('menuChanged', this.refreshMenu);
    authMgr.on('userSystemProfileFieldChanged', this.refreshProfile);
    navigationMgr.on('onNavigate', ({ page: shown, targetURL }) => this.select(shown, targetURL));
    if (vel.mobile) this.initDrawer(widget, page);
    else {
      navigationMgr.pageContainer.prepend(widget);
      await initAdjustedContentMinHeight();
    }
  }

  private initDrawer(widget: HTMLElement, page?: PageObject): void {
    document.body.prepend(widget);
    // The callback runs whenever the drawer has come to rest, so that inertness follows its final
    // state.
    this.pageDrawer = new SidebarDrawer(widget, page?.widget, () => this.updateAriaSettings());
    if (vel.touch) revealChannelsOnHold(widget);
    // The drawer starts closed, so this makes the sidebar inert from the beginning.
    this.updateAriaSettings();
    navigationMgr.on('onOverlayOpened', () => this.updateAriaSettings());
    navigationMgr.on('onOverlayClosed', () => this.updateAriaSettings());
    // For a page that needs a native view the sidebar opens right away, and the lock then keeps a
    // finger from dragging it until enableDrawer is called.
    if (!page?.requiresNativeView) return;
    void this.pageDrawer.open();
    this.pageDrawer.lock(true);
  }

  /**
   * An arrow function, so that it keeps its `this` when handed over as a listener; the same goes
   * for refreshProfile.
   */
  private readonly refreshMenu = (menu: MenuNode[]): void => {
    if (!this.widget) return;
    keepFocus(this.widget, () => {
      fillPluginList(this.plugins, menu, () => this.select());
      this.refreshProfile();
      // Only now the channels of the current entry show.
      this.select();
    });
    // A changed menu can change the height of the column, which matters only where it stands
    // beside the page.
    if (!vel.mobile) void adjustContentMinHeight();
  };

  private readonly refreshProfile = (): void => {
    const { widget } = this;
    if (!widget) return;
    keepFocus(widget, () => {
      // The header can contain the notification bell, a React tree that has to be ended before its
      // element is dropped.
      unmountNode(this.userEl);
      this.userEl?.remove();
      this.userEl = createProfileHeader();
      // There is no header on desktops, without a user, or when it would have nothing to offer.
      // Otherwise it goes above the search field and the list.
      if (this.userEl) widget.prepend(this.userEl);
    });
  };

  private select(page = navigationMgr.page, targetURL?: string): void {
    // A page shown as an overlay leaves the mark on the entry that had it.
    if (!this.widget || !page?.widget || page.widget.classList.contains('overlay')) return;
    const entry = markCurrentEntry(this.widget, page, targetURL);
    if (entry) markReadSoon(entry);
  }
}

/**
 * Creating it touches only a detached list element; the document changes with init.
 */
const clientSidebar = new ClientSidebar();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    ClientSidebar: ClientSidebar;
  }
}
export default clientSidebar;
