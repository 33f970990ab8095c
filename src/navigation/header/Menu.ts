/*
 * Creates the one user menu when the module loads, and registers it under its name. The
 * constructor makes and fills the list and follows the session's events; the bar around it is
 * built later, by `init` or the first `open`. Opening and closing are left to a `MenuReveal`,
 * which exists only after `init` and only for signed-in users. On desktops the bar also gets the
 * `DesktopHeader`, which is loaded separately.
 */
import { createElement } from 'react';
import { renderInto } from '../../core/dom/componentRoots';
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions } from '../../core/navigation/PageObject';
import type { SessionUser } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { onClick } from '../menu/followMenuClick';
import { fillUserMenuList } from './fillUserMenuList';
import { MenuReveal } from './MenuReveal';
import './menu.css';

const { createEl } = domUtil;

/** The user menu: on desktops a list under the user's avatar, on Android phones what the headers' menu button opens. */
export class Menu {
  readonly id = 'menu';
  /** The bar that holds everything; made by `init`. */
  widget: HTMLElement | null = null;
  /** The entries; visitors have none. */
  readonly list: HTMLElement | null = null;
  /** The avatar that opens the list, on desktops. */
  userEl: HTMLElement | null = null;
  /**
   * Missing for visitors and before `init`, which is why `open` and `close` ask for it with `?.`.
   */
  private reveal?: MenuReveal;

  constructor() {
    // Visitors get neither a list nor listeners. This is asked once, so the session must be known
    // before the module loads.
    if (!authMgr.hasUser()) return;
    const list = createEl('div', 'menu-list', null, { role: 'menu', 'aria-label': i18n.get('menu.title') });
    this.list = list;
    // Listens on the list rather than on its entries, so it keeps working when they are replaced.
    domUtil.on<MouseEvent>(list, 'click', 'a', onClick);
    this.refreshMenuList();
    // Class fields are set before the constructor's body runs, so the arrow function declared
    // further down is there already.
    authMgr.on('menuChanged', this.refreshMenuList);
    if (vel.mobile) return;
    authMgr.on('rightsChanged', this.refreshMenuList);
    authMgr.on('userInfoChanged', (user) => {
      // Does nothing before `init`, as there is no avatar button yet. `addAvatar` then reads the
      // current user itself.
      this.showAvatar(user);
      this.refreshMenuList();
    });
  }

  /** Builds the bar and puts it before the pages, once. */
  init(): void {
    // `open` calls this each time, so a second run must not build another bar.
    if (this.widget) return;
    this.widget = createEl('menu', null, null, { id: 'menu', role: 'group' });
    let parent = navigationMgr.pageContainer;
    if (this.list) {
      if (vel.mobile) parent = document.body;
      else this.addAvatar(this.widget);
      this.widget.append(this.list);
      // Has to follow `addAvatar`, which sets the button. On phones the whole bar is revealed and
      // there is no button; on desktops the bar stays and only the list is.
      this.reveal = new MenuReveal(vel.mobile ? this.widget : this.list, this.userEl);
    }
    // Not awaited: the bar is put in place at once, and its neighbours fill in when their code has
    // come.
    if (!vel.mobile) void this.addNeighbours(this.widget);
    parent.prepend(this.widget);
  }

  open(event?: Event): void {
    this.init();
    // The event goes along so that the click that opens the menu can be stopped before it closes
    // it again.
    this.reveal?.open(event);
  }

  close(): void {
    this.reveal?.close();
  }

  _onClose(_event?: Event | null, _options?: HideOptions): void {
    this.close();
  }

  getList(): HTMLElement | null {
    return this.list;
  }

  private readonly refreshMenuList = () => {
    if (!this.list) return;
    fillUserMenuList(this.list);
    // The list has the role of a menu, so its links need the matching role. Each refill brings new
    // links, hence the repetition.
    for (const entry of this.list.querySelectorAll('a')) entry.setAttribute('role', 'menuitem');
  };

  /** Puts search, launcher and notifications beside the avatar. */
  private async addNeighbours(bar: HTMLElement): Promise<void> {
    const place = createEl('div', 'menu-neighbours');
    bar.prepend(place);
    // In the capture phase, for the bell lets none of its clicks through.
    place.addEventListener('click', () => this.close(), true);
    const { DesktopHeader } = await import('./DesktopHeader');
    // A list exists only for signed-in users, so it tells whether there is one.
    renderInto(place, createElement(DesktopHeader, { loggedIn: Boolean(this.list), isLegacy: true }));
  }

  private addAvatar(bar: HTMLElement): void {
    const label = i18n.get('menu.dropdown');
    this.userEl = createEl('button', 'user-menu-btn', null, { type: 'button', 'aria-label': label }, bar);
    this.userEl.addEventListener('click', (event) => this.open(event));
    this.showAvatar(authMgr.getUser());
  }

  private readonly showAvatar = (user: SessionUser | null) => {
    this.userEl?.replaceChildren(getUserPic(user, 35));
  };
}

/**
 * Modules run once, so importers and the registry share this instance.
 */
const menu = new Menu();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.nav.menu': Menu;
  }
}
zarn.setModule('vel.ui.nav.menu', menu);
export default menu;
