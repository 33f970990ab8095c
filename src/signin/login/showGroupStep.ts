/*
 * Turns the widget of the group manager into a view of the sign-in page, with a hint, a headline
 * and a button that enters the app. The widget is completed first, then the page is shown, and
 * after that the view is registered and the manager initialised with the session.
 */
import { element } from '../../core/dom/element';
import { sanitize } from '../../core/dom/sanitize';
import { featureFlags } from '../../core/environment/featureFlags';
import type { SessionInfo } from '../../core/records/session';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import { enterApp, loadGroupManager } from '../entrance/groupStep';
import type { LoginHost } from './LoginHost';
import { createView } from './LoginView';

/** Lets a new user choose groups before the app opens. */
export async function showGroupStep(login: LoginHost, session: SessionInfo): Promise<void> {
  const isRework = featureFlags.has('preview_signin_rework');
  if (!isRework && !session.app?.onboarding) storageMgr.setItem('no_discover', true);

  const manager = await loadGroupManager(session);
  const widget = manager.getWidget(true);
  const headline = isRework ? sanitize(i18n.get('signup.groups.headline'), 'flat').trim() : '';
  const hint = sanitize(i18n.get('signup.groups.hint'), 'flat').trim();
  if (hint) widget.prepend(element('p', 'hint', [hint]));
  // Prepended after the hint, so that it stands above it.
  if (headline) widget.prepend(element('h3', '', [headline], { 'aria-level': 1 }));
  widget.classList.toggle('signin-flow', Boolean(headline));
  const button = element('button', 'action-login', [i18n.get('signup.groups.submit')], { type: 'button' });
  button.addEventListener('click', () => enterApp(button, session.sessionID));
  widget.append(button);

  await login.show();
  // Filling the page can replace `views`, as Login does for a forced view, so the step is added
  // after show().
  login.views.signup_groups = { ...createView('signup_groups', {}), form: widget };
  login.showView('signup_groups');
  manager.init(session, { skipDiscoverProcessing: true });
}
