import type { ReactNode } from 'react';
import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { expectMenuItem } from '../../core/requests/expectMenuItem';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import type { HeaderOptions } from '../header/HeaderOptions';
import { renderThemed } from '../theme/renderThemed';
import { ComponentPage } from './ComponentPage';

/** A full page that shows one item of the branch's menu, under the item's title. */
export abstract class MenuItemComponentPage extends ComponentPage {
  override readonly frame: ComponentPage['frame'] = null;
  menuItemID?: string;
  menuItemData?: MenuNode;
  installation?: Installation;
  installationID?: string;
  apiCall?: PendingCall<MenuNode>;

  get installationData(): Installation | undefined {
    return this.installation;
  }

  renderError?(error: ApiError): ReactNode;

  /** Shows the page at once; what the client doesn't know of its menu item yet follows. */
  override async show(data?: NavigationData | null): Promise<void> {
    this.menuItemID = data?.menuItemID as string | undefined;
    this.installationID = data?.installationID as string | undefined;
    const item = authMgr.getMenuItem(this.menuItemID ?? '');
    if (item?.installation) this.init(item);
    else void this.loadMenuItem();
    await navigationMgr.show(this);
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
    this.apiCall = requestMenuItem(this.menuItemID, this.installationID);
    try {
      const item = await this.apiCall;
      // There would be nothing to show.
      if (!item.installation) throw { type: 'NotFoundException' };
      return item;
    } finally {
      this.apiCall = undefined;
    }
  }

  override updateHeader(): void {
    const localization = this.installation?.config?.localization;
    this.title = this.installation ? navigationMgr.getPageTitles(this, localization).headerTitle : '';
    super.updateHeader();
  }

  protected override getHeader(usual: HeaderOptions): HeaderOptions {
    return { ...usual, bypassComponents: true };
  }

  override renderTree(): void {
    if (this.installation) super.renderTree();
  }

  override dispose(): void {
    this.apiCall = api.abortCall(this.apiCall);
    super.dispose();
  }

  private applyLook(): void {
    navigationMgr.togglePageSpecificStates(this.installation, { pageEl: this.widget });
  }

  protected async loadMenuItem(): Promise<void> {
    const item = await this.loadMenuData().catch((error: ApiError) => this.showError(error));
    // The page may have gone meanwhile.
    if (!item || !this.widget) return;
    this.init(item);
    this.renderTree();
  }

  private showError(error: ApiError): undefined {
    if (isAborted(error) || !this.renderError || !this.renderContainer) return;
    renderThemed(this.renderContainer, this.renderError(error));
  }
}

/** Whether a page of the menu lies above others: on phones, only the menu's top level leads to full pages. */
export function liesAboveOthers({ menuItemID, forceOverlay }: NavigationData): boolean {
  const item = authMgr.getMenuItem(String(menuItemID ?? ''));
  return vel.mobile && Boolean(forceOverlay || !item || item.parent || navigationMgr.hasSearchOverlay());
}

/** Asks for the menu item of that id, else for the first one that leads to the installation. */
export function requestMenuItem(id?: string, installationID = ''): PendingCall<MenuNode> {
  if (id) return api.getMenuItem(id);
  return api.getInstallationMenuItems(installationID).map((answer) => expectMenuItem(answer?.data?.[0]));
}
