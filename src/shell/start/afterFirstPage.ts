import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { goToEntrance } from '../../core/api/restart';
import { bridge } from '../../core/bridge/bridge';
import { hideStartupSpinner } from '../../core/dom/startupSpinner';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { startAddress } from '../../core/environment/startAddress';
import type { ApiError } from '../../core/errors/ApiError';
import { discoverMicroFrontends } from '../../core/microFrontends/microFrontends';
import { toAppPath } from '../../core/navigation/addresses';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { loadMovements } from '../../core/navigation/overlays';
import { isSignInPage } from '../../core/navigation/signInPages';
import { forgetAddress, getWantedAddress } from '../../core/navigation/wantedAddress';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isNotificationCenterEnabled } from '../../core/session/enabledFeatures';
import { isSomethingKept, restartClient } from '../../core/session/keepOverRestart';
import { storageMgr } from '../../core/storage/storageMgr';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { nextPages } from '../../toolkit/admin/expectEditor';
import { applySafeAreaInsets } from '../../toolkit/theme/applySafeAreaInsets';
import { defaultOnError } from '../../toolkit/ui/failures';
// Comes along, for it tells people of a connection that is lost right after the start.
import '../../toolkit/toast/Growl';
import { loadPageAhead } from '../routes/loadPageAhead';
import { CustomScriptLoader } from '../scripts/CustomScriptLoader';
import { checkUpdateAvailable } from './checkUpdateAvailable';
import { followOtherWindows } from './followOtherWindows';
import { followSignInAction } from './followSignInAction';
import { showStartFailure } from './showStartFailure';
import { startBlocks } from './startBlocks';
import { finishStart } from './startMark';

vel.checkUpdateAvailable = checkUpdateAvailable;

/** Where most people go from the news. The code of these pages comes once the first one has its pictures. */
const nextPaths = ['/content/news/post/next', '/content/page/next'];
/** Most of these pages hold one of them; the other small widgets come with the last. */
const nextWidgets = [
  'corvane.content.widgets.NewsFeed',
  'corvane.content.widgets.NewsStage',
  'corvane.content.widgets.StaticContent',
] as const;
const REST_MS = 3000;

declare global {
  interface Navigator {
    /** Chromium's browsers have it, the phone app on Android too. */
    connection?: { saveData?: boolean };
  }
}

/** Loads them, but nothing for people who save data, nor before they look at the client. */
async function loadNextPages(): Promise<void> {
  if (navigator.connection?.saveData) return;
  if (document.hidden) return document.addEventListener('visibilitychange', loadNextPages, { once: true });
  const chat = authMgr.getPlugin('chat') ? ['/content/chat/next'] : [];
  await Promise.all([...nextPaths, ...chat].map(loadPageAhead));
  for (const widget of nextWidgets) void zarn.bring(widget);
  nextPages.resolve();
}

/** Whether no page could be loaded, as happens when a new version is put in place at that moment. */
function isScreenEmpty(): boolean {
  return !navigationMgr.getPage() && Object.keys(vel._dialogs).length === 0;
}

/** Whether the user is asked to accept the terms, after which the client may start again. */
const isReadingTerms = () => Boolean(storageMgr.getItem('ongoing-confirmation'));

/** Ends the question of a window that was closed with it, once its user has accepted the terms elsewhere. */
function forgetAcceptedTerms(result?: ApiError): void {
  const isWelcome = authMgr.hasUser() && result && !(result.type ?? result.identifier);
  if (isWelcome) storageMgr.setItem('ongoing-confirmation', null);
}

/** Whether the page on screen has to stay alone: an error, a lock, or something that waits for an answer. */
function mustStayAlone(result?: ApiError): boolean {
  // A page is hidden whose user has gone meanwhile; the wanted address is the next one's by now.
  if (authMgr.isAccessPage() || document.documentElement.hidden) return true;
  // The server wants something of its user first.
  if (authMgr.hasUser() && isSignInPage(navigationMgr.getPage())) return true;
  const readsTerms = isReadingTerms() && navigationMgr.getCurrentURL().includes('legal');
  return (
    Boolean(vel._haltLoadErrorOrUpdate || vel._appLocked || readsTerms) || api.isBreakingException(result)
  );
}

/** Lets people who close the only page, such as a legal document, begin at home. The client asks there what it has to. */
function goHomeFromLastPage(): void {
  navigationMgr.on('onOverlayClosed', () => {
    if (!isScreenEmpty()) return;
    goToEntrance();
    restartClient();
  });
}

/** Puts the home page below a first page that opened over nothing, before anybody leaves that one. */
async function addHomePage(): Promise<void> {
  if (navigationMgr.page) return;
  await navigationMgr._navigate(toAppPath(vel.getHomeLink())).catch(ignoreMissing);
}

/** Goes where the user wanted to go before the sign-in, and home if nothing else lies below what was opened meanwhile. */
function continueToWantedPage(): void {
  const wanted = getWantedAddress();
  // Whoever asked for no page in particular is at home by now.
  const isElsewhere = wanted !== '/' && !wanted.includes('/admin/');
  if (authMgr.getUser() && wanted && isElsewhere) {
    // A site that embeds the client opens in a dialog what people ask for themselves.
    if (!isReadingTerms())
      navigationMgr.goTo(wanted, undefined, { isRedirect: Boolean(startAddress.embedMode) });
  } else if (!navigationMgr.page) navigationMgr.goTo(vel.getHomeLink());
}

/** Opens the editor again if its user was writing when the client started anew. */
async function reopenEditor(): Promise<void> {
  if (isSomethingKept('unsavedWork')) await zarn.load('corvane.ui.editor');
}

function welcomeUser(): void {
  if (!isReadingTerms()) forgetAddress();
  reopenEditor().catch(ignoreMissing);
  ActivityTracker.trackActivity(ActivityTracker.EVENTS.OPEN_APP, { type: 'initial' });
  const wantsTutorial = authMgr.getBranchConfig()?.tutorialActive && authMgr.getUserConfig()?.tutorialActive;
  if (appEnvironment.isDevEnvironment && featureFlags.has('dev_widget_editor_preview')) {
    void zarn.load('WidgetSchemaPlayground');
  }
  if (!wantsTutorial || vel.simulated) return;
  zarn
    .load('vel.ui.welcome')
    .then((tutorial) => tutorial.show())
    .catch(ignoreMissing);
}

/** Shows what a visitor has to know; true when a link leads on to the sign-in page. */
function welcomeVisitor(): boolean {
  const error = storageMgr.getItem<ApiError>('showErrorAfterLogout');
  if (error) {
    defaultOnError(error);
    storageMgr.setItem('showErrorAfterLogout', null);
  }
  return followSignInAction();
}

/** Makes the screen ready for use once the first page is on it. */
function uncoverScreen(): void {
  hideStartupSpinner();
  applySafeAreaInsets();
  a11yUtil.setupGlobalListeners();
  void bridge.setStatusBarTransparent(true);
  void bridge.hideSplashScreen();
}

/** Builds what surrounds the first page and starts what goes on in the background. */
export async function afterFirstPage(result?: ApiError): Promise<void> {
  if (!appEnvironment.isInSimulationMode) {
    import('../serviceWorker/ServiceWorkerMgr')
      .then(({ serviceWorkerMgr }) => serviceWorkerMgr.init())
      .catch(ignoreMissing);
  }
  uncoverScreen();
  if (vel.mobile) void loadMovements();
  followOtherWindows();
  import('../../core/dom/outliveTranslators').catch(ignoreMissing);
  if (isScreenEmpty()) return showStartFailure('No page came, not even the error page');
  // These help where a connection gets lost, so they are loaded while there is one.
  for (const name of ['corvane.errorMgr', 'vel.ui.widget.Dialog'] as const)
    zarn.load(name).catch(ignoreMissing);
  forgetAcceptedTerms(result);
  if (mustStayAlone(result)) return goHomeFromLastPage();

  void startBlocks();
  zarn.setModule('corvane.scriptMgr', new CustomScriptLoader());
  await addHomePage();
  await navigationMgr.initMenuAndSidebar();
  // Somebody quick has signed in meanwhile, and owes the server an answer.
  if (mustStayAlone(result)) return;
  continueToWantedPage();
  if (vel.native)
    void zarn
      .load('vel.util.native')
      .then((native) => native.init())
      .catch(ignoreMissing);
  // The chat opens only after this answer, so the client asks in advance.
  if (authMgr.getPlugin('chat')) discoverMicroFrontends().catch(ignoreMissing);
  if (authMgr.getUser()) welcomeUser();
  else if (welcomeVisitor()) return;

  setTimeout(checkUpdateAvailable, 300);
  setTimeout(loadNextPages, REST_MS);
  import('./followResume').then(({ followResume }) => followResume()).catch(ignoreMissing);
  if (vel.native && authMgr.hasRight('ACCESS_ADMIN_SETTINGS') && authMgr.needsWalkthrough('usedApps')) {
    void api.updateBranchConfig({ walkthrough_usedApps: true });
  }
  document.documentElement.classList.toggle('with-notification-bell', isNotificationCenterEnabled());
  finishStart();
}
