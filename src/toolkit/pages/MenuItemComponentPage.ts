import type { ReactNode } from 'react';
import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData, PageObject } from '../../core/navigation/PageObject';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { Header } from '../header/Header';
import { getMenuButtons } from '../header/pageButtons';
import { renderPage } from './renderPage';

/** A full page that shows one item of the branch's menu, under the item's title. */
export abstract class MenuItemComponentPage implements PageObject {
  id = '';
  menuItemID?: string;
  menuItemData?: MenuNode;
  installation?: Installation;
  installationID?: string;
  widget?: HTMLElement | null;
  /** Takes the page's components below its header, on mobile. */
  content?: HTMLElement | null;
  header?: HTMLElement | null;
  /** The element that the components are rendered into. */
  renderContainer?: HTMLElement | null;
  title?: string;
  apiCall?: PendingCall<MenuNode>;
  private headerWidget?: Header;

  /** Further classes of the page's element. */
  get classNames(): string {
    return '';
  }

  get installationData(): Installation | undefined {
    return this.installation;
  }

  abstract render(): ReactNode;
  renderError?(error: ApiError): ReactNode;

  /** Shows the page at once; what the client doesn't know of its menu item yet follows. */
  async show(data?: NavigationData | null): Promise<void> {
    this.menuItemID = data?.menuItemID as string | undefined;
    this.installationID = data?.installationID as string | undefined;
    const item = this.menuItemID && authMgr.getMenuItem(this.menuItemID);
    if (item) this.init(item);
    else void this.loadMenuItem();
    await navigationMgr.showPage(this);
  }

  /** Takes the title, the content and the look from the menu item. */
  init(item: MenuNode): void {
    this.menuItemID = item.id;
    this.menuItemData = item;
    this.installationID = item.installationID ?? item.installation?.id;
    this.installation = item.installation;
    if (this.widget) this.updateHeader();
    this.getWidget();
    navigationMgr.showPageIdentifierToDocRootEl(this);
    this.applyLook();
    navigationMgr.updateTitle(this);
  }

  /** The page before has just taken its own look away. */
  afterShow(): void {
    this.applyLook();
  }

  /** Asks the server for the menu item, or for the first one that leads to the installation. */
  async loadMenuData(): Promise<MenuNode> {
    this.apiCall = this.menuItemID
      ? api.getMenuItem(this.menuItemID)
      : api.getInstallationMenuItems(this.installationID ?? '').map(firstItem);
    try {
      return await this.apiCall;
    } finally {
      this.apiCall = undefined;
    }
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = domUtil.createEl('div', `page ${this.id} ${this.classNames}`.trim());
    this.content = vel.mobile ? domUtil.createEl('div', 'page-body', null, null, this.widget) : undefined;
    this.renderContainer = this.content ?? this.widget;
    this.updateHeader();
    if (this.installation) this.renderTree();
    return this.widget;
  }

  updateHeader(): void {
    const localization = this.installation?.config?.localization;
    this.title = this.installation && navigationMgr.getPageTitles(this, localization).headerTitle;
    this.removeHeader();
    this.headerWidget = new Header({
      title: { text: this.title ?? '' },
      buttons: vel.mobile ? getMenuButtons() : [],
      withLogo: true,
      bypassComponents: true,
    });
    this.header = this.headerWidget.getWidget();
    if (vel.mobile) this.widget?.prepend(this.header);
    else navigationMgr.updatePageHeader(this);
  }

  renderTree(): void {
    if (this.renderContainer && this.installation) renderPage(this.renderContainer, this.render());
  }

  dispose(): void {
    this.apiCall = api.abortCall(this.apiCall);
    unmountNode(this.renderContainer);
    this.removeHeader();
    this.widget?.remove();
    this.widget = this.content = this.renderContainer = null;
  }

  private applyLook(): void {
    navigationMgr.togglePageSpecificStates(this.installation, { pageEl: this.widget });
  }

  private removeHeader(): void {
    this.headerWidget?.dispose();
    this.header?.remove();
    this.header = null;
  }

  private async loadMenuItem(): Promise<void> {
    const item = await this.loadMenuData().catch((error: ApiError) => this.showError(error));
    // The page may have gone meanwhile.
    if (!item || !this.widget) return;
    this.init(item);
    this.renderTree();
  }

  private showError(error: ApiError): undefined {
    if (isAborted(error) || !this.renderError || !this.renderContainer) return;
    renderPage(this.renderContainer, this.renderError(error));
  }
}

function firstItem({ data: [item] }: { data: MenuNode[] }): MenuNode {
  if (!item) throw { type: 'NotFoundException' };
  return item;
}
