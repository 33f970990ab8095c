/*
 * Provides the sign-in page as one `login` instance and deploys it under 'vel.ui.login'. Filling
 * the page prepares the views, builds the frame and the legal links, then shows the initial view.
 * Parameters that handleURLAction() left in `_tempParams` are applied after that. Link actions and
 * the group step live in functions of their own, which get this object as their host.
 */
import { featureFlags } from '../../core/environment/featureFlags';
import type { LoginPage } from '../../core/navigation/signInPages';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { askForTerms } from '../entrance/askForTerms';
import { buildFrame, buildLegalLinks } from '../entrance/buildFrame';
import type { URLAction } from '../entrance/urlAction';
import type { StartSignOn } from '../sso/SSOForm';
import type { LoginHost } from './LoginHost';
import type { ViewName } from './LoginView';
import { LoginViews } from './LoginViews';
import { showGroupStep } from './showGroupStep';
import { applyLater, handleURLAction } from './urlActions';

/** The sign-in page of branches whose server doesn't describe one. */
class Login extends LoginViews implements LoginPage, LoginHost {
  protected override readonly titleKey = 'login.title';
  _tempParams: URLAction | null = null;
  protected readonly host = this;

  override dispose(): void {
    super.dispose();
    this.forgetViews();
    this.termsConfirmation = null;
  }

  handleURLAction(parameters: URLAction): void {
    handleURLAction(this, parameters);
  }

  canSubmitWithoutShow(): boolean {
    this._prepare();
    // The names are joined, so 'sso' matches when it is the sole view, while 'sso,signin' doesn't.
    return Object.keys(this.views).join() === 'sso';
  }

  submitWithoutShow(event?: Event): void {
    this.views.sso?.submitAction?.(event);
  }

  showGroupChooser(session: SessionInfo): Promise<void> {
    return showGroupStep(this, session);
  }

  _showTermsConfirmation = (callback: StartSignOn, force = false): unknown => {
    // With the flag on, the terms are asked for only under `force`; without a `termsConfirmation`
    // the callback runs at once.
    const isAsked = this.termsConfirmation && (force || !featureFlags.has('preview_signin_rework'));
    return isAsked && this.termsConfirmation ? askForTerms(this.termsConfirmation, callback) : callback();
  };

  protected fill(content: HTMLElement): void {
    const forcedView = this.options.forcedView as ViewName | undefined;
    if (forcedView) this.views = {};
    this._prepare(forcedView);
    this.loginContainer = buildFrame(content, 'login-container');
    this.legal = buildLegalLinks('legal', this.loginContainer);
    this.showView(this._getInitialView());
    if (this._tempParams) applyLater(this, this._tempParams);
    // Emptied so that the next filling doesn't apply the same link again.
    this._tempParams = null;
  }
}

export const login = new Login('login');
zarn.deploy('vel.ui.login', () => login);
