import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import { sanitize } from '../../core/dom/sanitize';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import type { LoginHost } from './LoginHost';
import { createView } from './LoginView';

const { createEl } = domUtil;

/** Lets a new user choose groups before the app opens. */
export async function showGroupStep(login: LoginHost, session: SessionInfo): Promise<void> {
  const { sessionID, user, app } = session;
  // Who starts the client again before choosing is signed in.
  authMgr.storeForNextStart(session);
  const isRework = authMgr.hasFlag('preview_signin_rework');
  if (!isRework && !app?.onboarding) storageMgr.setItem('no_discover', true);
  // The step comes once, whether or not the user finishes it.
  api.updateUserConfig({ signupGroupsActive: false, sessionID, skipToken: true }).done(() => {
    if (user) user.config.signupGroupsActive = false;
  });

  const manager = await zarn.load('vel.ui.groupManager');
  manager.dispose();
  const widget = manager.getWidget(true);
  const headline = isRework ? sanitize(i18n.get('signup.groups.headline'), 'flat').trim() : '';
  const hint = sanitize(i18n.get('signup.groups.hint'), 'flat').trim();
  const above: HTMLElement[] = [];
  if (headline) above.push(createEl('h3', null, encodeHTML(headline), { 'aria-level': 1 }));
  if (hint) above.push(createEl('p', 'hint', encodeHTML(hint)));
  widget.prepend(...above);
  widget.classList.toggle('signin-flow', Boolean(headline));
  widget.append(createLoginButton(sessionID));

  await login.show();
  login.views.signup_groups = { ...createView('signup_groups', {}), form: widget };
  login.showView('signup_groups');
  manager.init(session, { skipDiscoverProcessing: true });
}

/** The button that enters the app. */
function createLoginButton(sessionID?: string): HTMLElement {
  const text = encodeHTML(i18n.get('signup.groups.submit'));
  const button = createEl('button', 'action-login', text, { type: 'button' });
  button.addEventListener('click', () => {
    setBtnLoading(button, true, '', true);
    authMgr.resetTemporarySessionInfo();
    api.discover({ sessionID }).fail((error) => {
      setBtnLoading(button, false);
      defaultOnError(error);
    });
  });
  return button;
}
