import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { StatusBarStyle } from '../../core/environment/StatusBarStyle';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { type HideOptions, StopNavigationError } from '../../core/navigation/PageObject';
import type { LoginPage, SignInOptions } from '../../core/navigation/signInPages';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import type { Dialog } from '../../toolkit/dialog/Dialog';
import { Header } from '../../toolkit/header/Header';
import { closeOverlay } from '../../toolkit/pages/closeOverlay';
import { setStatusBarStyle } from '../../toolkit/theme/statusBar';
import { askForTerms } from '../entrance/askForTerms';
import { buildFrame } from '../entrance/buildFrame';
import type { StartSignOn } from '../sso/SSOForm';
import type { LoginHost, URLAction } from './LoginHost';
import type { ViewName } from './LoginView';
import { LoginViews } from './LoginViews';
import '../entrance/entrance.css';
import { openLoginDialog } from '../entrance/openLoginDialog';
import { showGroupStep } from './showGroupStep';
import { applyLater, handleURLAction } from './urlActions';

/** The sign-in page of branches whose server doesn't describe one: a page, an overlay or a dialog. */
class Login extends LoginViews implements LoginPage, LoginHost {
  readonly id = 'login';
  widget: HTMLElement | null = null;
  content: HTMLElement | null = null;
  header: HTMLElement | null = null;
  dialog?: Dialog | null;
  renderAsDialog = false;
  renderAsPage = true;
  _tempParams: URLAction | null = null;
  _onClose?: (event?: Event | null, options?: HideOptions) => void;
  protected readonly host = this;
  private options: SignInOptions = {};
  private headerWidget?: Header;

  get title(): string {
    return i18n.get('login.title');
  }

  /** Gives way to the wanted page if the profile that was to be completed is complete by now. */
  beforeShow(): void {
    if (vel._completeProfileLink || !storageMgr.getItem('enforce-complete-profile')) return;
    storageMgr.setItem('enforce-complete-profile', null);
    if (!authMgr.hasUser()) return;
    void navigationMgr._navigate(navigationMgr._currentUrl, navigationMgr._currentData);
    throw new StopNavigationError();
  }

  async show(options?: SignInOptions | null): Promise<void> {
    if (this.widget) return;
    this.options = options ?? {};
    const { asDialog, asPage } = this.options;
    this.renderAsDialog = !vel.mobile && Boolean(asDialog || vel.isPublic);
    this.renderAsPage = asPage ?? !(this.renderAsDialog || vel.isPublic);
    const widget = this.getWidget();
    if (this.renderAsDialog) {
      const dialogOptions = { ariaLabel: this.title, preventHide: this.options.preventHide };
      // Meanwhile the page may have been opened anew.
      const onGone = (dialog: Dialog) => this.dialog === dialog && this.dispose();
      this.dialog = await openLoginDialog(widget, dialogOptions, onGone);
      return;
    }
    if (!vel.mobile) document.documentElement.classList.add('fullscreen-login');
    if (!this.renderAsPage) return navigationMgr.showOverlay(this);
    setStatusBarStyle(this.isDark ? StatusBarStyle.LIGHT_CONTENT : StatusBarStyle.DEFAULT, true);
    await navigationMgr.showPage(this);
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    const forcedView = this.options.forcedView as ViewName | undefined;
    if (forcedView) this.views = {};
    this._prepare(forcedView);
    this.widget = this.build();
    this.showView(this._getInitialView());
    if (this._tempParams) applyLater(this, this._tempParams);
    this._tempParams = null;
    return this.widget;
  }

  afterShow(): void {
    const { elementToFocus } = this;
    if (elementToFocus instanceof HTMLInputElement) elementToFocus.focus();
  }

  dispose(): void {
    document.documentElement.classList.remove('fullscreen-login');
    authMgr.resetTemporarySessionInfo();
    vel._completeProfileLink = null;
    this.headerWidget?.dispose();
    unmountNode(this.widget);
    this.widget?.remove();
    this.widget = this.content = this.header = null;
    this.dialog = this._onClose = this.headerWidget = undefined;
    this.loginContainer = this.legal = this.chooser = undefined;
    this.options = {};
    this.allowedViews = [];
    this.views = {};
    this.curViewObj = undefined;
    this.termsConfirmation = null;
    this.renderAsDialog = false;
    this.renderAsPage = true;
  }

  leave(event?: Event): void {
    if (this.dialog) this.dialog._positive(event);
    else this._onClose?.(event);
  }

  handleURLAction(parameters: URLAction): void {
    handleURLAction(this, parameters);
  }

  canSubmitWithoutShow(): boolean {
    this._prepare();
    return Object.keys(this.views).join() === 'sso';
  }

  submitWithoutShow(event?: Event): void {
    this.views.sso?.submitAction?.(event);
  }

  showGroupChooser(session: SessionInfo): Promise<void> {
    return showGroupStep(this, session);
  }

  _showTermsConfirmation = (callback: StartSignOn, force = false): unknown => {
    const isAsked = this.termsConfirmation && (force || !authMgr.hasFlag('preview_signin_rework'));
    return isAsked && this.termsConfirmation ? askForTerms(this.termsConfirmation, callback) : callback();
  };

  /** Whether the branch wants the page in its colour, on which the phone's status bar is white. */
  private get isDark(): boolean {
    return Boolean(appEnvironment.getWhitelabelOption('darkLoginScreen'));
  }

  private build(): HTMLElement {
    const { createEl } = domUtil;
    if (this.renderAsDialog) {
      this.content = createEl('div');
      Object.assign(this, buildFrame(this.content));
      return this.content;
    }
    const kind = this.renderAsPage ? 'no-header' : 'slide-bottom';
    const widget = createEl('div', `page login ${kind}${this.isDark ? ' dark' : ''}`);
    if (!this.renderAsPage) this.addHeader(widget);
    this.content = createEl('div', 'page-content scrolling', null, null, widget);
    Object.assign(this, buildFrame(this.content));
    return widget;
  }

  private addHeader(widget: HTMLElement): void {
    const onClose = (event?: Event | null, options?: HideOptions) => closeOverlay(this, event, options);
    this._onClose = onClose;
    const type = appEnvironment.isAndroid ? undefined : 'custom';
    const button = this.options.preventHide ? null : { type, text: i18n.get('close'), action: onClose };
    this.headerWidget = new Header({ title: { text: this.title }, asOverlay: true, buttons: [button] });
    this.header = this.headerWidget.getWidget();
    widget.append(this.header);
  }
}

export const login = new Login();
zarn.deploy('vel.ui.login', () => login);
