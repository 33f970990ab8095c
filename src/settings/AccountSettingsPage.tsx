/*
 * Draws the account settings as two groups: sign-in details, switches and signing out, then the
 * removal of the account and, where profiles are disabled, the user's name. Which entries appear
 * is worked out at each render from the session, the feature flags and the whitelabel options. The
 * page class supplies the title, the hook for closing and the element, while the components hold
 * the React state.
 */
import type { ReactNode } from 'react';
import { appEnvironment } from '../core/environment/appEnvironment';
import { featureFlags } from '../core/environment/featureFlags';
import { authMgr } from '../core/session/authMgr';
import { useSessionUser } from '../core/session/useSessionUser';
import { useTranslate } from '../core/slots/i18nSlot';
import { name } from '../toolkit/names/names';
import { useAction } from '../toolkit/ui/useAction';
import { askToDeleteAccount } from './askToDeleteAccount';
import { chatOptOutCheck } from './chatOptOutCheck';
import { SignOutItem } from './SignOutItem';
import { ChatSwitch, TrackingSwitch } from './savedSwitches';
import { UserSettingsPage } from './UserSettingsPage';

/**
 * The label is a translation key; the children are shown as they are.
 */
function Detail({ label, children }: { label: string; children: ReactNode }) {
  const translate = useTranslate();
  return (
    <div className="item">
      {translate(label)}
      <span className="details">{children}</span>
    </div>
  );
}

function DeleteItem() {
  const translate = useTranslate();
  // The button stays disabled while the question opens, so a second click can't ask again.
  const [isOpening, ask] = useAction(askToDeleteAccount);
  return (
    <button type="button" className="item delete" disabled={isOpening} onClick={ask}>
      {translate('settings.account.delete')}
    </button>
  );
}

function AccountSettings() {
  const translate = useTranslate();
  const user = useSessionUser();
  // Both are called without authMgr in front, so they must not rely on "this".
  const { isSimpleCodeUser, isSSOUserOnly } = authMgr;
  const userName = authMgr.getUserName();
  const email = authMgr.getPrimaryEmailAddress();
  // A placeholder address or that of a simple code user isn't shown, even though there is an
  // email.
  const hasOwnEmail = email && !authMgr.hasPlaceholderEmailAddress() && !isSimpleCodeUser();
  // Who has opted out keeps the switch when the flag is off and can still change it back; without
  // the chat plugin there is none.
  const hasChat = authMgr.hasPlugin('chat') && (featureFlags.has('chat_opt_out') || authMgr.isChatOptOut());
  // Here too a choice already made keeps its switch, whatever the flag says.
  const hasTracking = featureFlags.has('analytics_opt_out') || authMgr.hasPreventTracking();
  return (
    <>
      <div className="ma-list settings-group">
        <h2>{translate('settings.account')}</h2>
        {userName && <Detail label="settings.account.identifier">{userName}</Detail>}
        {hasOwnEmail && <Detail label="settings.account.email">{email}</Detail>}
        {!isSSOUserOnly() && !isSimpleCodeUser() && (
          <a className="item with-arrow clickable" href="/settings/password">
            {translate('settings.account.password')}
          </a>
        )}
        {hasChat && <ChatSwitch />}
        {hasTracking && <TrackingSwitch />}
        <SignOutItem />
      </div>
      <div className="ma-list settings-group">
        {!appEnvironment.getWhitelabelOption('disableAccountRemoval') && <DeleteItem />}
        {user && appEnvironment.getWhitelabelOption('disableProfile') && (
          <Detail label="settings.account.name">{name(user, '\u00a0')}</Detail>
        )}
      </div>
    </>
  );
}

/** What belongs to the user's account, and the ways out of it. */
export class AccountSettingsPage extends UserSettingsPage {
  protected override readonly titleKey = 'settings.account.title';
  /**
   * The check is called as the page is constructed, and what it returns is kept for the closing.
   */
  readonly afterClose = chatOptOutCheck();

  constructor() {
    super('settings-account');
  }

  override render() {
    // The hooks need a component of their own, since this method is a plain call on a class.
    return <AccountSettings />;
  }
}

declare module '../core/registry/modules' {
  interface RegistryModules {
    AccountSettingsPage: typeof AccountSettingsPage;
  }
}
