import type { HypermediaLink } from '../../core/links/HypermediaLink';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { EntrancePage } from '../entrance/EntrancePage';
import { getAllowedViews } from './allowedViews';
import { buildForm } from './buildForm';
import { Chooser } from './Chooser';
import { createViews } from './createViews';
import type { LoginHost, TemporarySession } from './LoginHost';
import { demandViews, type LoginView, type ViewName } from './LoginView';
import { prefill } from './prefill';
import { createChangePasswordView } from './views/changePasswordView';
import { createCompleteProfileView } from './views/completeProfileView';

/** The views of the sign-in page, of which one shows at a time. */
export abstract class LoginViews extends EntrancePage {
  views: LoginHost['views'] = {};
  allowedViews: ViewName[] = [];
  curViewObj?: LoginView;
  chooser?: Chooser | null;
  /** Holds the shown view, above the legal links. */
  protected loginContainer?: HTMLElement;
  protected legal?: HTMLElement;
  /** Where somebody was who left signing up for the login. */
  private lastSignupView?: ViewName;

  /** The page that the views belong to. */
  protected abstract readonly host: LoginHost;

  /** Makes the views, if that hasn't happened yet; a forced one is then the only one. */
  _prepare(forcedView?: ViewName): void {
    this.prepareTerms();
    if (Object.keys(this.views).length) return;
    this.allowedViews = forcedView ? [forcedView] : getAllowedViews();
    createViews(this.host, this.allowedViews);
  }

  /** Makes the view that asks for what is missing in the profile. */
  initCompleteProfileView(link: HypermediaLink): void {
    if (this.views.complete_profile) return;
    vel._completeProfileLink = link;
    this.views.complete_profile = createCompleteProfileView(this.host, link);
  }

  askForPassword(session: TemporarySession): void {
    authMgr.applyTemporarySessionInfo(session);
    this.views.change_password ??= createChangePasswordView();
    this.showView('change_password');
  }

  /** Shows a view, by default the first one that is allowed. */
  showView = (name?: string, event?: Event): void => {
    event?.preventDefault();
    const { loginContainer, legal, curViewObj: previous } = this;
    const view = this.views[name as ViewName] ?? this.getFirstAllowedView();
    if (!view || !loginContainer || view === previous) return;
    view.form ??= buildForm(view, this.views);
    prefill(view, previous, this.views);
    const canSignUp = this.allowedViews.some((allowed) => ['signup_email', 'signup_code'].includes(allowed));
    if (demandViews.includes(view.name)) this.chooser?.element.remove();
    else if (canSignUp) this.showChooser(view.name, loginContainer);
    previous?.form?.remove();
    loginContainer.insertBefore(view.form, legal ?? null);
    this.curViewObj = view;
    if (view.name.includes('signup')) this.lastSignupView = view.name;
    this.elementToFocus = this.findElementToFocus();
    if (previous) this.elementToFocus?.focus();
  };

  protected forgetViews(): void {
    this.loginContainer = this.legal = this.chooser = this.curViewObj = undefined;
    this.allowedViews = [];
    this.views = {};
  }

  /** The view with which the page opens. */
  protected _getInitialView(): ViewName | undefined {
    const { complete_profile: profile, change_password: password, sso } = this.views;
    const first = profile ?? password ?? sso;
    if (first) return first.name;
    const wanted = storageMgr.getItem<ViewName>('login_view');
    return wanted && this.views[wanted] ? wanted : this.getFirstAllowedView()?.name;
  }

  /** Where the keyboard starts. With a soft keyboard that is the heading, so that it doesn't cover the page unasked. */
  private findElementToFocus(): HTMLElement | null {
    const { form, fields = {}, primaryButton } = this.curViewObj ?? {};
    if (vel.touch) return form?.querySelector('h3') ?? null;
    const empty = Object.values(fields).find((field) => field.isEditable && !field.input.value);
    return empty?.input ?? primaryButton ?? form?.querySelector<HTMLElement>('button, a') ?? null;
  }

  private getFirstAllowedView(): LoginView | undefined {
    return this.allowedViews.map((name) => this.views[name]).find(Boolean);
  }

  private showChooser(view: ViewName, container: HTMLElement): void {
    this.chooser ??= new Chooser((item) =>
      this.showView(item === 'signup' ? this.getWayToSignUp() : 'login'),
    );
    if (!this.chooser.element.isConnected) container.prepend(this.chooser.element);
    this.chooser.update(view);
  }

  /** Who is signing up already begins anew: after a mistyped address there is no other way back. */
  private getWayToSignUp(): ViewName {
    const { lastSignupView: last = 'signup', curViewObj } = this;
    return last === curViewObj?.name && last !== 'signup_groups' ? 'signup' : last;
  }
}
