import { navigationMgr } from '../core/navigation/navigationMgr';
import { vel } from '../core/root/vel';
import { useTranslate } from '../core/slots/i18nSlot';
import { Button } from '../toolkit/buttons/Button';
import { Header } from '../toolkit/header/Header';
import { getMenuButtons } from '../toolkit/header/pageButtons';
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

/** Stands in for a page that this build does not hold. */
export class MissingPage extends NoticePage {
  readonly id = 'missing';
  private readonly pageHeader = new Header({
    buttons: vel.mobile ? getMenuButtons() : [null],
    withLogo: true,
    asOverlay: false,
  });
  readonly header = this.pageHeader.getWidget();
  protected render = () => <MissingNotice />;

  override getWidget(): HTMLElement {
    const widget = super.getWidget();
    if (vel.mobile) widget.prepend(this.header);
    return widget;
  }

  override dispose(): void {
    super.dispose();
    this.pageHeader.dispose();
  }
}
