/*
 * Shows a notice with a way home in place of a page that can't be opened. MissingPage decides how
 * it lies on the screen, and MissingNotice fills it.
 */
import { navigationMgr } from '../core/navigation/navigationMgr';
import { vel } from '../core/root/vel';
import { useTranslate } from '../core/slots/i18nSlot';
import { Button } from '../toolkit/buttons/Button';
import { ComponentPage } from '../toolkit/pages/ComponentPage';
import { Notice } from './notice/Notice';

function MissingNotice() {
  const translate = useTranslate();
  // The button is left out where it would lead to the same place. The current address is compared
  // with a slash put in front, so "home" matches a home link of "/home".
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

/** Stands in for a page that this build does not hold. On phones it lies over the page that led here. */
export class MissingPage extends ComponentPage {
  constructor() {
    super('missing');
  }

  protected override getIsOverlay() {
    // Without a page beneath, as when the app starts at such an address, there is nothing to lie
    // over.
    return vel.mobile && Boolean(navigationMgr.page);
  }

  override render() {
    return <MissingNotice />;
  }
}

declare module '../core/registry/modules' {
  // The registry entry is the class itself, not an instance, hence typeof.
  interface RegistryModules {
    MissingPage: typeof MissingPage;
  }
}
