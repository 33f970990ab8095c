/*
 * Shows a website while the client stays open. The page object lets through only http and https
 * addresses and leads home otherwise. Where vel.native is 'ios' the site opens in a tab through
 * the bridge; elsewhere a new page is made around a frame. Either way the optional callback runs
 * when the site is closed.
 */
import { bridge } from '../../core/bridge/bridge';
import { blur } from '../../core/dom/blur';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { createCloseButton } from '../../toolkit/header/createCloseButton';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { listTab } from '../../toolkit/links/openNativeTab';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { closeOverlay } from '../../toolkit/pages/closeOverlay';
import { goHome } from '../../toolkit/pages/goHome';
import { defaultOnError } from '../../toolkit/ui/failures';
import { createPluginFrame, readFrontEnd } from '../plugins/pluginFrame';
import { EmbeddedSite } from './EmbeddedSite';

interface ExternalAddressData extends NavigationData {
  url?: string;
  options?: {
    title?: string;
    /** Class of the movement with which the page comes. */
    animation?: string;
    /** Called when the page, or the phone's tab, closes. */
    callback?: () => void;
  };
}

/** A website that people look at without leaving the client. Each visit makes a page of its own. */
class ExternalAddressPage extends ComponentPage {
  override readonly frame = null;
  protected override readonly transition: string;
  private readonly site: HTMLIFrameElement;

  constructor(
    address: URL,
    private readonly options: NonNullable<ExternalAddressData['options']>,
  ) {
    super('iframe');
    this.title = options.title ?? '';
    this.transition = options.animation ?? 'slide-bottom';
    // The frame is made once for the page, so drawing the page again hands over the same element
    // and doesn't load the site afresh.
    this.site = createPluginFrame(address, [], this.title);
  }

  protected override getIsOverlay(): boolean {
    return vel.mobile;
  }

  protected override getHeader(usual: HeaderOptions): HeaderOptions {
    return { ...usual, buttons: [null, createCloseButton((event) => this._onClose(event))] };
  }

  override render() {
    return <EmbeddedSite frame={this.site} />;
  }

  override _onClose(event?: Event | null, options?: HideOptions): void {
    // Without a widget there is nothing to close, so neither the callback nor a navigation
    // follows.
    if (!this.widget) return;
    if (vel.mobile) blur();
    this.options.callback?.();
    // An overlay is closed as such; a page that isn't one leads to the home link instead.
    if (this.isOverlay) closeOverlay(this, event, options);
    else navigationMgr.goTo(vel.getHomeLink());
  }
}

async function openTab(
  url: string,
  { title, callback }: NonNullable<ExternalAddressData['options']>,
): Promise<void> {
  try {
    // An empty title is passed as undefined, not as an empty text.
    const tab = await bridge.openTab({ url, title: title || undefined });
    listTab(tab);
    tab.addListener('closed', () => callback?.());
  } catch (error) {
    // When opening fails no listener has been added, so the callback doesn't run.
    defaultOnError(error as Error);
  }
}

/** Opens websites inside the client: in a page, or on iPhones in a tab of the phone app. */
export const externalAddressPage: PageObject = {
  id: 'iframe',
  async show(data?: ExternalAddressData | null) {
    // The scheme is tested before the address is read: '/news' or a missing address fails the
    // test, gives undefined and leads home.
    const address = /^https?:/i.test(data?.url ?? '') ? readFrontEnd(data?.url) : undefined;
    if (!address) {
      goHome();
      return;
    }
    const options = data?.options ?? {};
    if (vel.native === 'ios') await openTab(address.href, options);
    else await new ExternalAddressPage(address, options).show();
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    EmbeddedPageOverlay: typeof externalAddressPage;
  }
}
