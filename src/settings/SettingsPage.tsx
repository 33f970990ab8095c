/*
 * Puts together the list of entries that leads to the settings, legal documents and help.
 * `Entries` chooses the groups by two questions: whether there is a user, and whether the device
 * signs in by itself. The groups then leave out single entries according to the options of the
 * edition, the feature flags and the data of the branch. `SettingsPage` wraps this list and
 * settles its own id when it is constructed, whereas the entries ask for the session on each
 * render.
 */
import { appEnvironment } from '../core/environment/appEnvironment';
import { featureFlags } from '../core/environment/featureFlags';
import { localFilePath } from '../core/environment/localFilePath';
import { vel } from '../core/root/vel';
import { authMgr } from '../core/session/authMgr';
import { useTranslate } from '../core/slots/i18nSlot';
import { i18n } from '../core/texts/i18n';
import { withCloseButton } from '../toolkit/header/createCloseButton';
import type { HeaderOptions } from '../toolkit/header/HeaderOptions';
import { chatOptOutCheck } from './chatOptOutCheck';
import { Entry } from './Entry';
import { LegalEntries } from './LegalEntries';
import { getSections } from './notificationSections';
import { SignOutItem } from './SignOutItem';
import { hasTutorial, SupportEntries, TutorialEntry } from './SupportEntries';
import { UserSettingsPage } from './UserSettingsPage';

/** Whether only this page leads phones to the channels, as the menu there has no room for them. */
const hasChannelEntry = () =>
  appEnvironment.isIOS &&
  vel.compact &&
  featureFlags.has('preview_channel_subscriptions') &&
  !appEnvironment.getWhitelabelOption('useSimpleIosSidebar');

function OwnSettings() {
  const translate = useTranslate();
  // An entry appears only where there is something to set: notifications need at least one
  // section, and languages at least two locales of the branch, since a single one leaves no
  // choice.
  return (
    <>
      <h2>{translate('settings.title')}</h2>
      <div className="ma-list settings-group">
        {getSections().length > 0 && (
          <Entry href="/settings/notifications" id="notificationSettings">
            {translate('settings.notifications.configuration')}
          </Entry>
        )}
        {hasChannelEntry() && (
          <>
            <h2>{translate('settings.channels')}</h2>
            <Entry href="/settings/channels">{translate('settings.channels.manage')}</Entry>
          </>
        )}
        {i18n.getBranchLocales().length > 1 && (
          <Entry href="/settings/language" id="languageSettings">
            {translate('settings.language.title')}
          </Entry>
        )}
        {!appEnvironment.autoLoginEnabled && (
          <Entry href="/settings/account" id="accountSettings">
            {translate('settings.account.title')}
          </Entry>
        )}
      </div>
    </>
  );
}

/** The ways to get help; when there are many, one entry stands for all but the last. */
function SupportGroup() {
  const translate = useTranslate();
  // Only the number of offers counts below. An option that is not set is negated to true, so help
  // is offered unless it is switched off. With nothing disabled and no tutorial there are three
  // offers and one entry replaces them; disabling the mail leaves two, which are listed directly.
  const offers = [
    !appEnvironment.getWhitelabelOption('disableRecommend'),
    !appEnvironment.getWhitelabelOption('disableSupportEmail'),
    !appEnvironment.getWhitelabelOption('disableSupportPage'),
    hasTutorial(),
  ];
  // Users and visitors reach the feedback page by different paths. The mark for an available
  // update sits on this collective entry, and the entry about the app stays outside the choice, so
  // it is there in both cases.
  return (
    <div className="ma-list settings-group">
      {offers.filter(Boolean).length > 2 ? (
        <Entry
          href={authMgr.hasUser() ? '/settings/feedback' : '/about/feedback'}
          id="settingsFeedback"
          isMarked={authMgr.isUpdateAvailable()}
        >
          {translate('settings.feedback')}
        </Entry>
      ) : (
        <>
          <SupportEntries />
          {hasTutorial() && <TutorialEntry />}
        </>
      )}
      <Entry href="/about/app">{translate('about.appinfo')}</Entry>
    </div>
  );
}

function Entries() {
  const translate = useTranslate();
  const hasUser = authMgr.hasUser();
  // On a device that signs in by itself, nobody is to change the account.
  if (hasUser && appEnvironment.autoLoginEnabled) return <OwnSettings />;
  // Users see their own settings first and the sign-out last; visitors get just the part in
  // between. The logo shows unless the edition disables it.
  return (
    <>
      {hasUser && <OwnSettings />}
      <h2>{translate('about.info', translate('app.title'))}</h2>
      <LegalEntries />
      <SupportGroup />
      {hasUser && (
        <div className="ma-list settings-group">
          <SignOutItem />
        </div>
      )}
      {!appEnvironment.getWhitelabelOption('disableAboutPageLogo') && (
        <div className="logo" style={{ backgroundImage: `url("${localFilePath('img/logo_en.svg')}")` }} />
      )}
    </>
  );
}

/** The settings of the signed-in user; for visitors what the app says of itself. */
export class SettingsPage extends UserSettingsPage {
  /**
   * Field initialisers run after `super` has returned, which is why the id can be read here.
   */
  protected override readonly titleKey = `${this.id}.title`;
  /**
   * `chatOptOutCheck` is called when the page is constructed, not when it closes; what it returns
   * is kept for then.
   */
  readonly afterClose = chatOptOutCheck();

  constructor() {
    // The id is chosen once per instance, so a page built for a visitor keeps `about` even if
    // somebody signs in later.
    super(authMgr.hasUser() ? 'settings' : 'about');
  }

  protected override getHeader(usual: HeaderOptions): HeaderOptions {
    // The arrow function keeps `this` bound to the page when the button calls it.
    return withCloseButton(usual, (event) => this._onClose(event));
  }

  override render() {
    return <Entries />;
  }
}

declare module '../core/registry/modules' {
  interface RegistryModules {
    SettingsPage: typeof SettingsPage;
  }
}
