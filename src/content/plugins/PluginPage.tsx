import type { ReactNode } from 'react';
import { api } from '../../core/api/api';
import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { PluginCommunicationMgr } from '../../shell/plugins/PluginCommunicationMgr';
import { openNativeTab } from '../../toolkit/links/openNativeTab';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { requestMenuItem } from '../../toolkit/pages/MenuItemComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { EmbeddedSite } from '../pages/EmbeddedSite';
import { StaticPageStandIn } from '../pages/StaticPageStandIn';
import { addDeepLink, createPluginFrame, getPluginOrigins, readFrontEnd } from './pluginFrame';
import { pluginUtil } from './pluginUtil';

interface PluginPageData extends NavigationData {
  menuItemID?: string;
  installationID?: string;
  pluginID: string;
  /** The way into the plugin: a path and a query. */
  deepLink?: string;
}

/** The page of a plugin that is a service of its own: its front end in a frame, or in a tab of the phone app. */
export class PluginPage extends ComponentPage {
  /** The frame scrolls itself. */
  override readonly frame = null;
  data: PluginPageData = { pluginID: '' };
  menuItemID?: string;
  menuItemData?: MenuNode;
  installationID?: string;
  installationData?: Installation;
  requiresNativeView = false;
  iframe: HTMLIFrameElement | null = null;
  private hasFailed = false;
  private communicationMgr?: PluginCommunicationMgr;

  constructor() {
    super('plugin');
  }

  override async show(data: PluginPageData): Promise<void> {
    const item = authMgr.getMenuItem(data.menuItemID ?? '');
    this.data = data;
    this.menuItemID = data.menuItemID;
    this.installationID = data.installationID ?? item?.installationID;
    this.requiresNativeView = pluginUtil.requiresNativeView(data.pluginID);
    const isBelowOthers = !item || Boolean(item.parent) || navigationMgr.hasSearchOverlay();
    this.isOverlay = vel.mobile && (isBelowOthers || Boolean(data.forceOverlay));
    if (item) this.take(item);
    this.initUI();
    void this.load();
    await navigationMgr.show(this);
  }

  afterShow(): void {
    navigationMgr.togglePageSpecificStates(this.installationData, { pageEl: this.widget });
  }

  override updateHeader(): void {
    const titles = navigationMgr.getPageTitles(this, this.installationData?.config?.localization);
    this.title = titles.headerTitle;
    super.updateHeader();
  }

  override render(): ReactNode {
    if (this.iframe) return <EmbeddedSite frame={this.iframe} />;
    const openTab = this.requiresNativeView ? this.load : undefined;
    return (
      <StaticPageStandIn title={this.title} openTab={openTab} hasFailed={this.hasFailed} reload={this.load} />
    );
  }

  override dispose(): void {
    void this.communicationMgr?.dispose();
    this.communicationMgr = undefined;
    this.iframe = null;
    super.dispose();
  }

  private readonly load = async (): Promise<void> => {
    this.hasFailed = false;
    this.renderTree();
    try {
      const installation = await this.loadInstallation();
      // The page may have gone meanwhile.
      if (!this.widget) return;
      this.updateHeader();
      this.afterShow();
      const frontEnd = readFrontEnd(api.getPluginLink(installation));
      if (!frontEnd) throw new Error(i18n.get('widgets.plugin.error.installation-id.id-unavailable'));
      await this.open(installation, frontEnd);
    } catch (error) {
      if (!this.widget || isAborted(error)) return;
      this.hasFailed = true;
      this.renderTree();
      defaultOnError(error as ApiError);
    }
  };

  /** The installation with its links, which the menu may lack. */
  private async loadInstallation(): Promise<Installation> {
    if (!this.installationID && this.menuItemID) this.take(await requestMenuItem(this.menuItemID));
    const known = this.installationData;
    if (known && api.getPluginLink(known)) return known;
    this.installationData = await api.getInstallation(this.installationID ?? '');
    return this.installationData;
  }

  private take(item: MenuNode): void {
    this.menuItemData = item;
    this.installationID = item.installationID ?? item.installation?.id;
    this.installationData = item.installation;
  }

  /** Shows the front end, ready to answer it from its first word on. */
  private async open(installation: Installation, frontEnd: URL): Promise<void> {
    const address = addDeepLink(frontEnd, this.data.deepLink);
    const origins = getPluginOrigins(frontEnd, installation);
    void this.communicationMgr?.dispose();
    if (this.requiresNativeView) {
      const onTabOpened = (tab: BridgeTab) => {
        this.communicationMgr = new PluginCommunicationMgr(tab);
        this.communicationMgr.start({ tab, origins }).catch(defaultOnError);
      };
      openNativeTab(address.href, { title: this.title, onTabOpened });
      return;
    }
    const permissions = pluginUtil.getSandboxParams(this.data.pluginID);
    const frame = createPluginFrame(address, permissions, this.title);
    const communicationMgr = new PluginCommunicationMgr();
    this.communicationMgr = communicationMgr;
    await communicationMgr.start({ frame, origins });
    if (this.communicationMgr !== communicationMgr) return;
    this.iframe = frame;
    this.renderTree();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.plugin': typeof PluginPage;
  }
}
zarn.setModule('vel.ui.plugin', PluginPage);
