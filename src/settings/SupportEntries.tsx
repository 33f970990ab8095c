import { appEnvironment } from '../core/environment/appEnvironment';
import { zarn } from '../core/registry/zarn';
import { authMgr } from '../core/session/authMgr';
import { useTranslate } from '../core/slots/i18nSlot';
import { getDiagnostics } from '../shell/about/Diagnostics';
import { FeedbackMailLink } from '../shell/about/FeedbackMailLink';
import { useAction } from '../toolkit/ui/useAction';
import { AppLinks } from './AppLinks';
import { Entry } from './Entry';

/** Whether the branch has an introduction to the app. */
export function hasTutorial(): boolean {
  const { tutorialParts, tutorialActive } = authMgr.getBranchConfig(true) ?? {};
  return Boolean(tutorialActive && tutorialParts?.length);
}

/** The apps, the help that this edition offers, and the way to tell colleagues of it. */
export function SupportEntries() {
  const translate = useTranslate();
  return (
    <>
      <AppLinks />
      {!appEnvironment.getWhitelabelOption('disableSupportPage') && (
        <Entry href={translate('support.link')} target="_blank" rel="noopener">
          {translate('support.helpdesk')}
        </Entry>
      )}
      {authMgr.hasUser() && !appEnvironment.getWhitelabelOption('disableRecommend') && (
        <Entry href="/about/recommend">{translate('about.recommend')}</Entry>
      )}
      {!appEnvironment.getWhitelabelOption('disableSupportEmail') && (
        <FeedbackMailLink {...getDiagnostics()} />
      )}
    </>
  );
}

/** Shows the introduction again, also to those who have finished it. */
export function TutorialEntry() {
  const translate = useTranslate();
  const [isOpening, open] = useAction(async () => (await zarn.load('vel.ui.welcome')).show(true));
  return (
    <button type="button" className="item with-arrow clickable" disabled={isOpening} onClick={open}>
      {translate('about.welcome')}
    </button>
  );
}
