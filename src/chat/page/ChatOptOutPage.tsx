/*
 * Fills the chat's place in the menu with a short notice and a button that leads to
 * `/settings/account`. The panel is a function component because translating needs a hook, while
 * the page class decides at each drawing whether the panel is there.
 */
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Button } from '../../toolkit/buttons/Button';
import { Icon } from '../../toolkit/icons/Icon';
import { MenuItemComponentPage } from '../../toolkit/pages/MenuItemComponentPage';
import './chatOptOut.css';

function OptOutPanel() {
  const translate = useTranslate();
  return (
    <div className="chat-opt-out">
      <span className="chat-opt-out-badge">
        <Icon name="chatOptOut" />
      </span>
      <h2>{translate('chat.deactivated.title')}</h2>
      <p>{translate('chat.deactivated.description')}</p>
      <Button
        type="button"
        text={translate('chat.deactivated.go-to-settings')}
        onClick={() => navigationMgr.goTo('/settings/account')}
      />
    </div>
  );
}

/** Stands in for the chat of somebody who doesn't want to use it, and leads to the setting for that. */
export class ChatOptOutPage extends MenuItemComponentPage {
  constructor() {
    super('chat');
  }

  override render() {
    // False for anybody who hasn't opted out. React draws that as nothing, so the page is then an
    // empty frame.
    const panel = authMgr.isChatOptOut() && <OptOutPanel />;
    // On desktops the panel gets a scroller of its own; on phones it lies directly in the page.
    return <div className="page-content">{vel.mobile ? panel : <div className="scroller">{panel}</div>}</div>;
  }

  override renderError = () => null;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    ChatOptOutPage: typeof ChatOptOutPage;
  }
}
zarn.setModule('ChatOptOutPage', ChatOptOutPage);
