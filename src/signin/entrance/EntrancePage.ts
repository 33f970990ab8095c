import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { StatusBarStyle } from '../../core/environment/StatusBarStyle';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { type HideOptions, StopNavigationError } from '../../core/navigation/PageObject';
import type { SignInOptions } from '../../core/navigation/signInPages';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import { needsTermsConfirmation, type TermsConfirmation } from '../../shell/errors/legalTerms';
import type { DialogOptions } from '../../toolkit/dialog/DialogOptions';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { setStatusBarStyle } from '../../toolkit/theme/statusBar';
import './entrance.css';
import './buttons.css';

/** A sign-in page: it fills the screen, lies over the running app, or stands in a dialog. */
export abstract class EntrancePage extends ComponentPage {
  override readonly frame = null;
  renderAsDialog = false;
  renderAsPage = true;
  /** What has to be accepted before somebody gets an account. */
  termsConfirmation: TermsConfirmation | null = null;
  protected options: SignInOptions = {};

  /** Puts everything into the new page. */
  protected abstract fill(content: HTMLElement): void;

  override get classNames(): string {
    const kind = this.renderAsPage && !this.renderAsDialog ? ' no-header' : '';
    return `entrance${kind}${this.isDark ? ' dark' : ''}`;
  }

  /** Gives way to the wanted page if the profile that was to be completed is complete by now. */
  beforeShow(): void {
    if (vel._completeProfileLink || !storageMgr.getItem('enforce-complete-profile')) return;
    storageMgr.setItem('enforce-complete-profile', null);
    if (!authMgr.hasUser()) return;
    void navigationMgr._navigate(navigationMgr._currentUrl, navigationMgr._currentData);
    throw new StopNavigationError();
  }

  override async show(options?: SignInOptions | null): Promise<void> {
    if (this.widget) return;
    this.options = options ?? {};
    const { asDialog, asPage } = this.options;
    this.renderAsDialog = !vel.mobile && Boolean(asDialog || vel.isPublic);
    this.renderAsPage = asPage ?? !(this.renderAsDialog || vel.isPublic);
    if (!this.renderAsDialog) {
      document.documentElement.classList.toggle('fullscreen-login', !vel.mobile);
      const style = this.isDark ? StatusBarStyle.LIGHT_CONTENT : StatusBarStyle.DEFAULT;
      if (this.renderAsPage) setStatusBarStyle(style, true);
    }
    await super.show(options);
  }

  afterShow(): void {
    const { elementToFocus } = this;
    if (elementToFocus instanceof HTMLInputElement) elementToFocus.focus();
  }

  /** Leaves the page where it was shown over the running app. */
  async leave(event?: Event): Promise<void> {
    if (this.dialog) return this.dialog._positive(event);
    // An overlay that still moves in can't close.
    await navigationMgr.waitForOverlays();
    this._onClose(event, {});
  }

  /** A call without options comes from the phone's back button, which must not close a page that needs an answer. */
  override _onClose(event?: Event | null, options?: HideOptions): void {
    if (options || !this.options.preventHide) super._onClose(event, options);
  }

  /** Slides in from below: what comes from the right can be swiped away. */
  override initUI(): HTMLElement {
    const widget = super.initUI();
    widget.classList.replace('slide-right', 'slide-bottom');
    return widget;
  }

  override dispose(): void {
    super.dispose();
    document.documentElement.classList.remove('fullscreen-login');
    authMgr.resetTemporarySessionInfo();
    vel._completeProfileLink = null;
    this.options = {};
    this.renderAsDialog = false;
    this.renderAsPage = true;
  }

  override renderTree(): void {
    if (!this.renderContainer) return;
    this.content = domUtil.createEl('div', 'page-content scrolling', null, null, this.renderContainer);
    this.fill(this.content);
  }

  /** The page is built by hand. */
  override render(): null {
    return null;
  }

  /** Finds out whether there are terms to accept. */
  protected prepareTerms(): void {
    this.termsConfirmation ??= needsTermsConfirmation();
  }

  protected override getIsOverlay(): boolean {
    return !this.renderAsDialog && !this.renderAsPage;
  }

  protected override getDialog(): DialogOptions | null {
    if (!this.renderAsDialog) return null;
    return {
      cssClass: `${this.id} entrance`,
      headline: '',
      ariaLabel: this.title,
      okButton: false,
      preventHide: this.options.preventHide,
    };
  }

  /** Only what lies over the app has a header, whose button closes it. */
  protected override getHeader(usual: HeaderOptions): HeaderOptions | null {
    if (!this.isOverlay) return null;
    const type = appEnvironment.isAndroid ? undefined : 'custom';
    const close = { type, text: i18n.get('close'), action: (event: Event) => this._onClose(event) };
    return { ...usual, buttons: [this.options.preventHide ? null : close] };
  }

  /** Whether the branch wants the page in its colour, on which the phone's status bar is white. */
  private get isDark(): boolean {
    return Boolean(appEnvironment.getWhitelabelOption('darkLoginScreen'));
  }
}
