import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { InternalLink } from '../../toolkit/frame/InternalLink';
import { Header } from '../../toolkit/header/Header';
import { getMenuButtons } from '../../toolkit/header/pageButtons';
import { closeOverlay, getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { renderPage } from '../../toolkit/pages/renderPage';
import { SignOutItem } from './SignOutItem';
import '../../toolkit/styles/settingsGroup.css';

interface SettingsData extends NavigationData {
  /** Shows a full page on tablets, not an overlay. */
  asPage?: boolean;
}

function Entries() {
  const translate = useTranslate();
  return (
    <div className="scroller">
      <div className="settings-group">
        <InternalLink className="item with-arrow clickable" href="/about/app">
          {translate('about.appinfo')}
        </InternalLink>
      </div>
      {authMgr.hasUser() && (
        <div className="settings-group">
          <SignOutItem />
        </div>
      )}
    </div>
  );
}

/** The settings of the signed-in user; for visitors what the app says of itself. */
export class SettingsPage implements PageObject {
  readonly id = authMgr.hasUser() ? 'settings' : 'about';
  readonly title = i18n.get(`menu.${this.id}`);
  isOverlay = false;
  widget: HTMLElement | null = null;
  content: HTMLElement | null = null;
  header: HTMLElement | null = null;
  private headerWidget?: Header;

  async show(data?: SettingsData | null): Promise<void> {
    const staysPage = data?.asPage && !appEnvironment.isAndroid;
    this.isOverlay = vel.mobile && Boolean(data?.forceOverlay || !staysPage);
    this.build();
    await navigationMgr.show(this);
  }

  dispose(): void {
    unmountNode(this.content);
    this.headerWidget?.dispose();
    this.widget?.remove();
    this.widget = this.content = this.header = null;
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    if (this.isOverlay) closeOverlay(this, event, options);
  }

  private build(): void {
    const { isOverlay } = this;
    const back = { label: i18n.get('back'), action: (event: Event) => this._onClose(event) };
    this.headerWidget = new Header({
      title: { text: this.title },
      buttons: isOverlay ? [back] : vel.mobile ? getMenuButtons() : [null],
      withLogo: !isOverlay,
      asOverlay: isOverlay,
    });
    this.header = this.headerWidget.getWidget();
    this.widget = domUtil.createEl('div', `page settings ${isOverlay ? getOverlayTransition() : ''}`);
    if (vel.mobile) this.widget.append(this.header);
    this.content = domUtil.createEl('div', 'page-content scrolling', null, null, this.widget);
    renderPage(this.content, <Entries />);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    SettingsPage: typeof SettingsPage;
  }
}
