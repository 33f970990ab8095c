import type { ReactNode } from 'react';
import { api } from '../../core/api/api';
import type { BridgeTab } from '../../core/bridge/BridgeTab';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { PluginCommunicationMgr } from '../../shell/plugins/PluginCommunicationMgr';
import { openNativeTab } from '../../toolkit/links/openNativeTab';
import { requestMenuItem } from '../../toolkit/pages/MenuItemComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { EmbeddedSite } from '../pages/EmbeddedSite';
import { InstallationPage, type InstallationPageData } from '../pages/InstallationPage';
import { StaticPageStandIn } from '../pages/StaticPageStandIn';
import { addDeepLink, createPluginFrame, getPluginOrigins, readFrontEnd } from './pluginFrame';
import { pluginUtil } from './pluginUtil';

interface PluginPageData extends InstallationPageData {
  pluginID: string;
  /** The way into the plugin: a path and a query. */
  deepLink?: string;
}

/** The page of a plugin that is a service of its own: its front end in a frame, or in a tab of the phone app. */
export class PluginPage extends InstallationPage {
  data: PluginPageData = { pluginID: '' };
  iframe: HTMLIFrameElement | null = null;
  /**
   * Also tells open whether its run is still the current one: another value after the wait means
   * that the page was disposed of or loaded again.
   */
  private communicationMgr?: PluginCommunicationMgr;

  constructor() {
    super('plugin');
  }

  override async show(data: PluginPageData): Promise<void> {
    this.data = data;
    this.begin(data, data.pluginID);
    this.initUI();
    void this.load();
    await navigationMgr.show(this);
  }

  override updateHeader(): void {
    this.title = this.getTitles().headerTitle;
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
    // Clearing the field makes an open that still waits for its manager give up instead of setting
    // a frame on a page that is gone.
    void this.communicationMgr?.dispose();
    this.communicationMgr = undefined;
    this.iframe = null;
    super.dispose();
  }

  /**
   * An arrow function, because render passes it on as a callback and it must keep its "this".
   */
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
      // Reached when the link is missing or isn't http or https; the catch below shows it like a
      // failed request.
      if (!frontEnd) throw new Error(i18n.get('widgets.plugin.error.installation-id.id-unavailable'));
      await this.open(installation, frontEnd);
    } catch (error) {
      if (this.widget) this.showFailure(error as ApiError);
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

  /** Shows the front end, ready to answer it from its first word on. */
  private async open(installation: Installation, frontEnd: URL): Promise<void> {
    // A front end at /app with the deep link "plans/2?tab=a" opens at /app/plans/2?tab=a.
    const address = addDeepLink(frontEnd, this.data.deepLink);
    const origins = getPluginOrigins(frontEnd, installation);
    void this.communicationMgr?.dispose();
    if (this.requiresNativeView) {
      const onTabOpened = (tab: BridgeTab) => {
        this.communicationMgr = new PluginCommunicationMgr(tab);
        // Nobody awaits this start, so the catch in load would miss its failure.
        this.communicationMgr.start({ tab, origins }).catch(defaultOnError);
      };
      openNativeTab(address.href, { title: this.title, onTabOpened });
      return;
    }
    const permissions = pluginUtil.getSandboxParams(this.data.pluginID);
    const frame = createPluginFrame(address, permissions, this.title);
    const communicationMgr = new PluginCommunicationMgr();
    this.communicationMgr = communicationMgr;
    // The frame is rendered only after the manager has started, since a plugin may send its first
    // message as soon as it loads.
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
