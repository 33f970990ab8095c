import { navigationMgr } from '../core/navigation/navigationMgr';
import { vel } from '../core/root/vel';
import { authMgr } from '../core/session/authMgr';
import { useTranslate } from '../core/slots/i18nSlot';
import { Notice } from './notice/Notice';
import { NoticePage } from './notice/NoticePage';

function MissingNotice() {
  const translate = useTranslate();
  const isVisitor = !authMgr.getUser() && !vel.isPublic;
  const key = isVisitor ? 'missing-page.visitor' : 'missing-page';
  return (
    <Notice headline={translate(`${key}.headline`)}>
      <p>{translate(`${key}.text`)}</p>
      {!isVisitor && (
        <button type="button" onClick={() => navigationMgr.goTo(vel.getHomeLink())}>
          {translate('missing-page.button')}
        </button>
      )}
    </Notice>
  );
}

/** Stands in for a page that this build does not hold. */
export class MissingPage extends NoticePage {
  readonly id = 'missing';
  protected render = () => <MissingNotice />;
}
