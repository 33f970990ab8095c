import { navigationMgr } from '../core/navigation/navigationMgr';
import { vel } from '../core/root/vel';
import { useTranslate } from '../core/slots/i18nSlot';
import { Button } from '../toolkit/buttons/Button';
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
  protected render = () => <MissingNotice />;
}
