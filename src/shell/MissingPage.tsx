import { appEnvironment } from '../core/environment/appEnvironment';
import { navigationMgr } from '../core/navigation/navigationMgr';
import type { HideOptions } from '../core/navigation/PageObject';
import { vel } from '../core/root/vel';
import { useTranslate } from '../core/slots/i18nSlot';
import { i18n } from '../core/texts/i18n';
import { Button } from '../toolkit/buttons/Button';
import { Header } from '../toolkit/header/Header';
import type { HeaderButton } from '../toolkit/header/HeaderOptions';
import { getMenuButtons } from '../toolkit/header/pageButtons';
import { closeOverlay, getOverlayTransition } from '../toolkit/pages/closeOverlay';
import { Notice } from './notice/Notice';
import { NoticePage } from './notice/NoticePage';

function MissingNotice() {
  const translate = useTranslate();
  const home = vel.getHomeLink();
  return (
    <Notice headline={translate('missing-page.headline')}>
      <p>{translate('missing-page.text')}</p>
      {home !== `/${navigationMgr._currentUrl}` && (
        <Button text={translate('missing-page.button')} onClick={() => navigationMgr.goTo(home)} />
      )}
    </Notice>
  );
}

declare module '../core/registry/modules' {
  interface RegistryModules {
    MissingPage: typeof MissingPage;
  }
}

/** Stands in for a page that this build does not hold. On phones it lies over the page that led here. */
export class MissingPage extends NoticePage {
  readonly id = 'missing';
  readonly isOverlay = vel.mobile && Boolean(navigationMgr.page);
  private readonly pageHeader = new Header({
    buttons: this.getHeaderButtons(),
    withLogo: !this.isOverlay,
    asOverlay: this.isOverlay,
  });
  readonly header = this.pageHeader.getWidget();
  protected render = () => <MissingNotice />;

  override getWidget(): HTMLElement {
    const widget = super.getWidget();
    if (vel.mobile) widget.prepend(this.header);
    if (this.isOverlay) widget.classList.add(getOverlayTransition());
    return widget;
  }

  override dispose(): void {
    super.dispose();
    this.pageHeader.dispose();
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    if (this.isOverlay) closeOverlay(this, event, options);
  }

  private getHeaderButtons(): (HeaderButton | null)[] {
    if (!this.isOverlay) return vel.mobile ? getMenuButtons() : [null];
    const label = i18n.get('back');
    // Android shows the page's title there, and this page has none.
    return [{ text: appEnvironment.isAndroid ? '' : label, label, action: (event) => this._onClose(event) }];
  }
}
