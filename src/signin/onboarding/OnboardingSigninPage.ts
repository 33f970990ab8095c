import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { sanitize } from '../../core/dom/sanitize';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { linkStore } from '../../core/links/LinkStore';
import type { OnboardingPage } from '../../core/navigation/signInPages';
import type { OnboardingLink, OnboardingView } from '../../core/records/onboarding';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import { openLink } from '../../toolkit/links/openLink';
import { askForTerms } from '../entrance/askForTerms';
import { buildFrame, buildLegalLinks } from '../entrance/buildFrame';
import { enterApp, loadGroupManager } from '../entrance/groupStep';
import { clearParameters, type URLAction } from '../entrance/urlAction';
import { type ConfirmTerms, SSOForm } from '../sso/SSOForm';
import { _afterSignin } from './afterSignin';
import { OnboardingViews } from './OnboardingViews';
import { getAllViews } from './previousViews';
import { getRememberedNames } from './rememberedNames';
import type { ShownView } from './SigninHost';
import { submitView } from './submitView';
import { findView, followURLAction } from './urlActions';
import { getProviderName, getText } from './viewTexts';

/** The sign-in page of branches whose server says which ways in there are. */
export class OnboardingSigninPage extends OnboardingViews implements OnboardingPage {
  protected override readonly titleKey = 'new-signin.title';
  protected readonly host = this;

  override dispose(): void {
    this.disposeFields();
    super.dispose();
    this.viewContainer = undefined;
    this.params = {};
  }

  _onSubmitView(view: ShownView, action: string, form?: HTMLFormElement): Promise<void> {
    return submitView(this, view, action, form);
  }

  handleURLAction(parameters: URLAction): void {
    if (!parameters.action) return;
    clearParameters();
    const view = findView(parameters);
    if (view && parameters.action === 'restart-SSO') this.submitWithoutShow(undefined, view, true);
    else if (!(view && followURLAction(this, view, parameters)) && !this.widget) this.dispose();
  }

  canSubmitWithoutShow(): boolean {
    this.prepareTerms();
    return Boolean(this._getDirectSubmitSSOViewConfig());
  }

  submitWithoutShow(event?: Event, view = this._getDirectSubmitSSOViewConfig(), restart = false): void {
    const link = view?.links?.start;
    if (!view || !link) return;
    linkStore.addLinksFromEntity(view, 'id');
    const form = this._getSSOForm(view, link);
    if (restart) form.restart();
    else form.submit(event);
  }

  /** Goes on with the session of a single sign-on that ended in the phone app. */
  afterSSO(sessionID: string): void {
    _afterSignin(this, { sessionID }).catch((error) => this._onError(error));
  }

  async showGroupChooser(session: SessionInfo): Promise<void> {
    const manager = await loadGroupManager(session);
    const form = manager.getWidget(true);
    form.classList.add('signin-form');
    const text = getText('choose-groups.button.submit');
    const button = element('button', 'clickable submit type-submit', [text], { type: 'button' });
    form.append(button);
    button.addEventListener('click', () => enterApp(button, session.sessionID));
    await this.show();
    this._renderViews({ views: [{ id: 'choose-groups', display: 'embedded', links: {}, form }] });
    manager.init(session, { skipDiscoverProcessing: true });
  }

  _getSSOForm(view: OnboardingView, { href, localization }: OnboardingLink): SSOForm {
    const name = i18n.getContent(localization)?.title || getProviderName(view);
    const basicAuth = appEnvironment.ssoConfig[view.configKey ?? '']?.basicAuth ?? false;
    return new SSOForm(
      { name, baseURL: href, basicAuth },
      this.termsConfirmation && this._showTermsConfirmation,
    );
  }

  _showTermsConfirmation: ConfirmTerms = (accept) =>
    this.termsConfirmation && askForTerms(this.termsConfirmation, accept);

  protected fill(content: HTMLElement): void {
    const { createEl } = domUtil;
    this.prepareTerms();
    this.params.signin = { ...getRememberedNames(), ...this.params.signin };
    const container = buildFrame(content, 'signin-container');
    this.viewContainer = createEl('div', 'signin-view-container', null, null, container);
    this.showFirstViews();
    const help = createEl('div', 'help-link-container', sanitize(getText('need-help')), null, container);
    domUtil.on(help, 'click', 'a', (event) => openLink(null, event));
    buildLegalLinks('legal-link-container', container);
  }

  /** Begins with what the server demands of the user, if there is anything. */
  private showFirstViews(): void {
    const demand = vel._completeProfileLink?.entity;
    if (demand) {
      storageMgr.setItem('enforce-complete-profile', null);
      this._renderViewFromException(demand);
    } else if (storageMgr.getItem('enforce-change-password')) {
      storageMgr.setItem('enforce-change-password', null);
      this._renderViewFromException({
        type: 'PasswordRequiredException',
        sessionID: authMgr.getSessionID(),
      });
    } else this._renderViews({ views: getAllViews() });
  }

  /** The single sign-on that is the only way in, if the server offers nothing else. */
  private _getDirectSubmitSSOViewConfig(): OnboardingView | undefined {
    const [view, ...others] = authMgr.getOnboardingConfig()?.views ?? [];
    const isDirect = view?.type === 'sso' && view.display === 'embedded' && view.links?.start;
    return isDirect && others.length === 0 ? view : undefined;
  }
}

const page = new OnboardingSigninPage('signin');
zarn.deploy('corvane.ui.signin', () => page);
export default page;
