import { navigationMgr } from '../core/navigation/navigationMgr';
import { vel } from '../core/root/vel';
import { authMgr } from '../core/session/authMgr';
import { useTranslate } from '../core/slots/i18nSlot';
import { Button } from '../toolkit/buttons/Button';
import { Notice } from './notice/Notice';
import { NoticePage } from './notice/NoticePage';

function MissingNotice() {
  const translate = useTranslate();
  const isVisitor = !authMgr.getUser() && !vel.isPublic;
  const isHome = navigationMgr.getCurrentURL() === vel.getHomeLink().slice(1);
  const key = isVisitor ? 'missing-page.visitor' : 'missing-page';
  return (
    <Notice headline={translate(`${key}.headline`)}>
      <p>{translate(`${key}.text`)}</p>
      {!isVisitor && !isHome && (
        <Button
          text={translate('missing-page.button')}
          onClick={() => navigationMgr.goTo(vel.getHomeLink())}
        />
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
