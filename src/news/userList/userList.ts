/*
 * Lists the people behind a reaction, either as an overlay page or in a dialog. Each call of show
 * first clears away the last list, then builds a new widget, brings it up and starts filling it.
 * The widget also serves as the mark of the current list: work that finishes late compares its own
 * widget with the one in the field and stops if they differ. Clicks on people are passed to the
 * navigation instead of loading a new page.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import type { Dialog } from '../../toolkit/dialog/Dialog';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import { Header } from '../../toolkit/header/Header';
import { closeOverlay, getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { fillUserList, type UserListKind } from './fillUserList';
import './userList.css';

export interface UserListData extends NavigationData {
  /** The post, or the comment whose likes are listed. */
  postID: string;
  type: UserListKind;
}

const { createEl, on } = domUtil;

/** A dialog takes this long to disappear. */
const CLOSING_MS = 300;

/** Who liked a post or a comment, or took note of a post: a page on phones, a dialog elsewhere. */
class UserListPage implements PageObject {
  readonly id = 'userList';
  isOverlay = false;
  title = '';
  widget: HTMLElement | null = null;
  header: HTMLElement | null = null;
  content: HTMLElement | null = null;
  /** Holds the people. */
  scroller: HTMLElement | null = null;
  private headerWidget?: Header;
  private dialog?: Dialog;
  /**
   * Ends the filling that is running; it is undefined before a list has started and after dispose.
   */
  private stopFilling?: () => void;

  async show({ postID, type, forceOverlay }: UserListData): Promise<void> {
    // This must come first: getWidget returns the widget it already has, so without it the old
    // people would be shown again.
    this.dispose();
    // Mode and title are set before getWidget, which picks the layout by the one and writes the
    // other into the header.
    this.isOverlay = Boolean(vel.mobile || forceOverlay);
    this.title = i18n.get(`userList.${type}.title`);
    const widget = this.getWidget();
    // Both layouts go through buildList, which sets the scroller, so it is not null here.
    const list = this.scroller as HTMLElement;
    if (this.isOverlay) {
      navigationMgr.showOverlay(this);
      a11yUtil.focusHeader(this.header);
      this.stopFilling = fillUserList({ kind: type, id: postID, list, scroller: this.content ?? list });
      return;
    }
    // While the dialog class loads, another show or a dispose can run and change the widget field.
    const ListDialog = await zarn.load('vel.ui.widget.Dialog');
    // Another list was asked for meanwhile.
    if (this.widget !== widget) return;
    // The callback leaves the list in place until the dialog has gone. If another list has been
    // opened by then, the widgets differ and the timer leaves the new one alone.
    const dialog = new ListDialog(
      {
        cssClass: `dialog-user-list dialog-user-list-${type}`,
        headline: i18n.get(`userList.${type}.dialog.title`),
        content: widget,
        okButtonText: i18n.get('userList.close'),
        okButtonClass: 'light',
        nativeUI: false,
      },
      () => setTimeout(() => this.widget === widget && this.dispose(), CLOSING_MS),
    );
    this.dialog = dialog;
    const onGrow = () => dialog.recalcPos();
    this.stopFilling = fillUserList({ kind: type, id: postID, list, scroller: dialog.widget, onGrow });
  }

  getWidget(): HTMLElement {
    this.widget ??= this.isOverlay ? this.buildPage() : this.buildList();
    return this.widget;
  }

  dispose(): void {
    // It would stay, without its list, when another one is asked for.
    if (this.dialog) this.dialog.options.noAnimations = true;
    this.dialog?.hide();
    this.dialog = undefined;
    this.stopFilling?.();
    this.stopFilling = undefined;
    this.widget?.remove();
    this.headerWidget?.dispose();
    this.headerWidget = undefined;
    // Clearing the widget makes getWidget build a new one, and stops a show that is still waiting
    // for the dialog class.
    this.widget = this.header = this.content = this.scroller = null;
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    // Does nothing for a dialog, which has its own way to close.
    if (this.isOverlay) closeOverlay(this, event, options);
  }

  private buildPage(): HTMLElement {
    const page = createEl('div', `page userList ${getOverlayTransition()}`);
    this.headerWidget = new Header({
      title: { text: this.title },
      buttons: [{ label: i18n.get('back'), action: (event) => this._onClose(event) }],
      asOverlay: true,
    });
    this.header = this.headerWidget.getWidget();
    this.content = createEl('div', 'page-content scrolling');
    this.content.append(this.buildList('scroller'));
    page.append(this.header, this.content);
    return page;
  }

  private buildList(classes = 'userList'): HTMLElement {
    this.scroller = createEl('div', `user-list ${classes}`);
    // One listener on the container serves the rows of later pages too, so they need none of their
    // own.
    on<MouseEvent>(this.scroller, 'click', 'a', (event, link) => {
      // Clicks that are to open somewhere else are left to the browser, so this check stands
      // before preventDefault.
      if (opensElsewhere(event)) return;
      event.preventDefault();
      navigationMgr.goTo(link.getAttribute('href') ?? '');
    });
    return this.scroller;
  }
}

export const userList = new UserListPage();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.userList': typeof userList;
  }
}
zarn.setModule('vel.ui.userList', userList);
