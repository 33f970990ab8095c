/*
 * Shows the settings to signed-in users and the app's information to visitors. The constructor
 * picks the page's id by whether there is a user, and the title follows from that id. The entries
 * ask authMgr again when they render, and only a user gets the sign-out entry.
 */
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { InternalLink } from '../../toolkit/frame/InternalLink';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { SignOutItem } from './SignOutItem';
import '../../toolkit/styles/settingsGroup.css';

function Entries() {
  const translate = useTranslate();
  return (
    <>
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
    </>
  );
}

/** The settings of the signed-in user; for visitors what the app says of itself. */
export class SettingsPage extends ComponentPage {
  /**
   * Field initialisers run after super(), so the id is already there: 'settings' leads to the text
   * menu.settings, 'about' to menu.about.
   */
  override title = i18n.get(`menu.${this.id}`);

  constructor() {
    super(authMgr.hasUser() ? 'settings' : 'about');
  }

  override get classNames() {
    return 'settings';
  }

  override render() {
    return <Entries />;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    SettingsPage: typeof SettingsPage;
  }
}
