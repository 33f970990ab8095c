/*
 * Shows a page of the menu: texts by editors, another site in a frame, or a tab of the phone app
 * where the content needs one. Showing begins with what the menu knows and draws that while the
 * rest is loaded. Loading, refreshing and opening a tab all pass a menu item to take, which sets
 * the installation data that render chooses its view from. Loaded items go through the store
 * first. Disposing ends the request that load began, and update drops what arrives once the widget
 * has gone.
 */
import { createRef, type ReactNode } from 'react';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { bridge } from '../../core/bridge/bridge';
import { sanitizeURL } from '../../core/dom/sanitize';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { AppStore } from '../../core/store/AppStore';
import { installationCache, selectInstallation } from '../../core/store/installationSlice';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { listTab } from '../../toolkit/links/openNativeTab';
import { goHome } from '../../toolkit/pages/goHome';
import { requestMenuItem } from '../../toolkit/pages/MenuItemComponentPage';
import { createPluginFrame, readFrontEnd } from '../plugins/pluginFrame';
import { pluginUtil } from '../plugins/pluginUtil';
import type { LiveText } from '../richText/LiveText';
import { EmbeddedSite } from './EmbeddedSite';
import { InstallationPage, type InstallationPageData } from './InstallationPage';
import { StaticPageBody } from './StaticPageBody';
import { StaticPageStandIn } from './StaticPageStandIn';
import { arrangeButtons, placeEditLink } from './staticPageHeader';

interface StaticPageData extends InstallationPageData {
  pageType?: 'page' | 'embed';
}

/** A page of the menu that editors wrote, or that shows another site. */
export class StaticPage extends InstallationPage {
  data: StaticPageData = {};
  headerTitle = '';
  private call?: PendingCall<MenuNode>;
  private readonly text = createRef<Pick<LiveText, 'refreshWidgets'>>();
  private site?: { address: string; frame: HTMLIFrameElement };

  constructor() {
    super('staticPage');
  }

  get pageType(): 'page' | 'embed' {
    return this.data.pageType ?? 'page';
  }

  /**
   * Missing ids are left out: an embedded site with installation a1 and menu item b2 gets
   * 'plugin-a1 plugin-b2 iframe', and without the menu item 'plugin-a1 iframe'.
   */
  override get classNames(): string {
    const ids = [this.installationID, this.menuItemID].filter(Boolean).map((id) => `plugin-${id}`);
    if (this.requiresNativeView) return [...ids, 'incompatible-iframe'].join(' ');
    if (this.pageType === 'embed') return [...ids, 'iframe'].join(' ');
    const hasSearch = vel.mobile && featureFlags.has('on_page_search');
    return [...ids, hasSearch && 'with-on-page-search'].filter(Boolean).join(' ');
  }

  override async show(data?: StaticPageData | null): Promise<void> {
    if (!data?.menuItemID && !data?.installationID) {
      goHome();
      return;
    }
    this.data = data;
    // This must come before the checks below, for it sets requiresNativeView, isOverlay and the
    // installation data that they read.
    this.begin(data, this.pageType);
    if (this.requiresNativeView) void this.openTab();
    // An overlay leaves everything to the tab. A page in its usual place is still drawn, with a
    // button that opens the tab again.
    if (this.requiresNativeView && this.isOverlay) return;
    this.initUI();
    // The menu knows all of an embedded site.
    const isComplete = this.pageType === 'embed' && this.installationData;
    // Not awaited, so that the page appears with its loader, or with what is known already, while
    // the request runs.
    if (!this.requiresNativeView && !isComplete) void this.load();
    await navigationMgr.show(this);
  }

  /**
   * Follows what an editor has saved, or a translation. Without the page's record it is loaded again, and so is what its
   * widgets show, such as a post that was written from here.
   */
  refresh = (installation?: Installation): void => {
    if (!installation || installation.id !== this.installationID || !this.menuItemData) {
      void this.loadAgain();
      return;
    }
    authMgr.updateInstallation(installation);
    this.update({ ...this.menuItemData, installation });
  };

  refreshHeader(): void {
    this.updateHeader();
  }

  override updateHeader(): void {
    // The titles come first because getHeader takes its text from headerTitle.
    this.updateTitles();
    super.updateHeader();
    placeEditLink(this);
  }

  protected override getHeader(usual: HeaderOptions): HeaderOptions {
    return {
      ...usual,
      title: { text: this.headerTitle },
      buttons: arrangeButtons(this, usual.buttons ?? []),
    };
  }

  override render(): ReactNode {
    const { installationData: page, data, title } = this;
    // An embedded site needs no contents, only its record. A content page needs them, but empty
    // ones will do: update sets those for a page without texts, which would otherwise show the
    // loader for good.
    const isComplete = page && (this.pageType === 'embed' || page.contents);
    if (this.requiresNativeView || !isComplete) {
      const openTab = this.requiresNativeView ? this.openTab : undefined;
      return <StaticPageStandIn {...{ title, openTab }} hasFailed={this.hasFailed} reload={this.load} />;
    }
    if (this.pageType === 'embed') return <EmbeddedSite frame={this.getSiteFrame(page.targetURL)} />;
    return (
      <StaticPageBody
        page={page}
        text={this.text}
        refresh={this.loadAgain}
        onTranslate={this.refresh}
        search={data.search}
        hash={data.hash}
        refreshesNewsOnly
      />
    );
  }

  override dispose(): void {
    // Should the ended request reject in load, showFailure passes over aborted calls, so leaving
    // the page reports no error.
    this.call = abortCall(this.call);
    super.dispose();
  }

  /** Loads the page again; when that fails, one that can be read stays. */
  private readonly load = async (): Promise<void> => {
    // Cleared before drawing, so that a page without content shows the loader in place of the
    // earlier error while it tries again.
    this.hasFailed = false;
    this.renderTree();
    try {
      this.call = requestMenuItem(this.menuItemID, this.installationID);
      this.update(await this.call);
    } catch (error) {
      this.showFailure(error as ApiError);
    }
  };

  private readonly loadAgain = async (): Promise<void> => {
    // load deals with its own failures, so the widgets are refreshed even when the page itself
    // could not be fetched.
    await this.load();
    // Those of a text that has changed are made anew anyway.
    this.text.current?.refreshWidgets();
  };

  /** Shows what has come. */
  private update(item: MenuNode): void {
    // The page may have gone meanwhile.
    if (!this.widget) return;
    AppStore.dispatch(installationCache(item.installation));
    // The store keeps a translation that is being read.
    const installation = selectInstallation(AppStore.getState(), item.installation?.id);
    this.take({ ...item, installation });
    // Nobody has written this page yet.
    if (this.installationData) this.installationData.contents ??= {};
    else this.hasFailed = true;
    // Ids may only have become known with the loaded item, so the classes are added again.
    // classList.add throws on an empty name, which is why classNames must leave out empty parts
    // and join with single spaces.
    this.widget.classList.add(...this.classNames.split(' '));
    this.updateHeader();
    this.renderTree();
    // What follows concerns the page in view, so one that finishes loading after the reader has
    // moved on stops here.
    if (navigationMgr.getPage() !== this) return;
    this.afterShow();
    navigationMgr.showPageIdentifierToDocRootEl(this);
  }

  /** The menu knows pages without their texts. */
  protected override take(item: MenuNode): void {
    super.take(item);
    const page = this.installationData;
    // Texts that the store holds already let the page be drawn at once, while load fetches it
    // again.
    const contents = page?.contents ?? selectInstallation(AppStore.getState(), page?.id)?.contents;
    // The copy matters: update may set empty contents on it, which must not change the record in
    // the store.
    this.installationData = page && { ...page, contents };
  }

  /** The frame stays the same until the page leads to another address. */
  private getSiteFrame(address = ''): HTMLIFrameElement {
    // Each drawing of an embedded site comes through here. A new frame would load the site from
    // the start and lose the reader's place in it, so one is made only for another address.
    if (this.site?.address !== address) {
      const permissions = pluginUtil.getSandboxParams('embed');
      this.site = { address, frame: createPluginFrame(readFrontEnd(address), permissions, this.title) };
    }
    return this.site.frame;
  }

  private updateTitles(): void {
    // The fields are written by name, so what getTitles returns decides which of them change.
    Object.assign(this, this.getTitles());
  }

  /** Shows the page in a tab of the phone app, which opens before it is known what will be in it. */
  private readonly openTab = async (): Promise<void> => {
    let tab: BridgeTab | undefined;
    try {
      // With the menu item at hand the address is known and the tab opens straight on it.
      // Otherwise a blank tab opens first and is led to the address once the item has come.
      if (!this.menuItemData) {
        tab = await this.openListedTab('about:blank');
        this.take(await requestMenuItem(this.menuItemID, this.installationID));
        // People may close the blank tab during the request, and then there is nothing left to
        // fill.
        if (tab.isClosed) return;
      }
      const url = sanitizeURL(this.installationData?.targetURL);
      // Thrown so that the catch below handles a missing address like a failed request.
      if (!url) throw new Error('Failed to load static page');
      this.updateTitles();
      if (tab) await tab.open({ url, title: this.headerTitle });
      else await this.openListedTab(url, this.headerTitle);
    } catch (error) {
      // Only a tab that was opened blank is held here; it would stay behind empty if it weren't
      // closed.
      if (tab && !tab.isClosed) void tab.close();
      this.showFailure(error as ApiError);
    }
  };

  private async openListedTab(url: string, title = ''): Promise<BridgeTab> {
    const tab = await bridge.openTab({ url, title });
    listTab(tab);
    return tab;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.staticPage': typeof StaticPage;
  }
}
zarn.deploy('vel.ui.staticPage', () => StaticPage);
