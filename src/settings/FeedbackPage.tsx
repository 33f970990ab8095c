/*
 * Builds the feedback page from the support entries and, if there is a tutorial, a second group
 * for it. A single page object is made on import and registered for others to find.
 */
import { zarn } from '../core/registry/zarn';
import { useTranslate } from '../core/slots/i18nSlot';
import { hasTutorial, SupportEntries, TutorialEntry } from './SupportEntries';
import { UserSettingsPage } from './UserSettingsPage';

function Feedback() {
  const translate = useTranslate();
  return (
    <>
      <div className="ma-list settings-group">
        <h2>{translate('settings.feedback')}</h2>
        <SupportEntries />
      </div>
      {hasTutorial() && (
        <div className="ma-list settings-group welcome-group">
          <TutorialEntry />
        </div>
      )}
    </>
  );
}

/** Where people find help with the app, and tell what they think of it. */
class FeedbackPage extends UserSettingsPage {
  protected override readonly titleKey = 'settings.feedback';

  override render() {
    return <Feedback />;
  }
}

/**
 * The registry hands out this same object each time, so importing it or looking it up gives one
 * page.
 */
export const feedbackPage = new FeedbackPage('settings-feedback');

declare module '../core/registry/modules' {
  // Typed as an instance, not as the class, because the function registered below returns the page
  // object.
  interface RegistryModules {
    'vel.ui.settings.feedback': FeedbackPage;
  }
}
zarn.deploy('vel.ui.settings.feedback', () => feedbackPage);
