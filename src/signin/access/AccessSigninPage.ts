/*
 * Leads a new user from the access code to a running session, one view at a time. `fill` picks the
 * first view by the session's state; after that, the answers of the server decide. Each submission
 * runs inside `whileLoading`, which hands failures to `_onError`, and a refusal that carries a
 * demand opens the profile view in place of a message. Both ways of signing up end in
 * `_afterSignup`, which either shows the group chooser or reloads the client. All views go through
 * `_showView`, which keeps `view` in step with what is on the page.
 */
import { api } from '../../core/api/api';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import type { LinkedEntity } from '../../core/records/link';
import type { SessionInfo } from '../../core/records/session';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { mustChooseGroups } from '../../shell/start/afterSignupStep';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { name } from '../../toolkit/names/names';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { isPostedByBrowser } from '../../toolkit/ui/publicLogin';
import { getDemandedFields } from '../entrance/demandedFields';
import { EntrancePage } from '../entrance/EntrancePage';
import { loadGroupManager } from '../entrance/groupStep';
import { asTyped } from '../entrance/LoginField';
import { reportError } from '../entrance/reportError';
import { findDemandedLink } from '../onboarding/createViewFromError';
import type { FloatingLabelField } from '../onboarding/FloatingLabelField';
import { getWrongFields, readFields } from '../onboarding/readFields';
import { _createHiddenField, _getIcon } from '../onboarding/renderFields';
import { type AccessView, createAccessView } from './createAccessView';
import { createSuccessContent } from './createSuccessContent';

/** Where new colleagues join with an access code, and learn how to get the phone app. */
class AccessSigninPage extends EntrancePage {
  protected override readonly titleKey = 'signin.title';
  private view?: AccessView;
  /** The browser posts the access code itself, and the server then asks for the rest after a new start. */
  private isRedirectForm = false;
  /** The refusal whose demand is on the screen. */
  private refusal: LinkedEntity | null = null;

  /**
   * The fields go first, because `disposeFields` finds them through `view`.
   */
  override dispose(): void {
    this.disposeFields();
    this.view = undefined;
    this.refusal = null;
    super.dispose();
  }

  /** Asks for what the server misses in the new user's profile. For some refusals, the error manager calls this as well. */
  _renderCompleteProfileView(link: HypermediaLink): void {
    // The error manager and `_onError` may both bring the same refusal; drawing it twice would
    // throw away what the user has typed. A link without an entity is `undefined`, never equal to
    // `null`, and so is always drawn.
    if (link.entity === this.refusal) return;
    // While the browser is to post the code, the demand is not drawn here and the kept link stays.
    // Otherwise the link is used up, so that a later `fill` doesn't find it again.
    if (featureFlags.has('session_cookie')) {
      if (this.isRedirectForm) return;
      vel._completeProfileLink = null;
    }
    this.refusal = link.entity ?? null;
    // Values that the server already knows are shown but locked; names alone go without the
    // `asTyped` settings.
    const inputs = getDemandedFields(link.data.parameters).map((field) => ({
      slug: field.id,
      icon: _getIcon(field),
      type: field.format,
      revealable: field.format === 'password',
      value: field.value,
      disabled: Boolean(field.value),
      required: field.required,
      fieldParams: ['firstName', 'lastName'].includes(field.id) ? undefined : asTyped,
    }));
    const submit = (event: Event) => void this._submitCompleteProfileView(event, link);
    this._showView(createAccessView('complete-profile', { inputs, submit }));
  }

  protected override fill(): void {
    // The kept link counts only with session cookies, and only once there is a user; without one,
    // the access code comes first.
    const link = featureFlags.has('session_cookie') && (vel._completeProfileLink as HypermediaLink | null);
    if (!authMgr.hasUser()) this._renderAccessCodeView();
    else if (link) this._renderCompleteProfileView(link);
    else this._renderSuccessView();
  }

  private _renderAccessCodeView(): void {
    const slug = authMgr.getBranch(true)?.slug ?? '';
    // A known branch changes the text and hides its field: the slug `acme` gives the key
    // `signin.access-code.description.whitelabel`, an empty slug the key without an ending.
    const description = `signin.access-code.description${slug && '.whitelabel'}`;
    const view = createAccessView('access-code', {
      title: i18n.get('signin.access-code.title', i18n.get('app.title')),
      description: i18n.get(description),
      inputs: [
        { slug: 'companySlug', icon: 'handle', value: slug, hidden: Boolean(slug), fieldParams: asTyped },
        { slug: 'secret', icon: 'code', fieldParams: asTyped },
      ],
      submit: (event) => void this._submitAccessCodeView(event),
    });
    this.isRedirectForm = isPostedByBrowser({ id: view.name });
    if (this.isRedirectForm) {
      (view.form as HTMLFormElement).action = api.getSessionsFormURL();
      _createHiddenField('returnURL', `${window.location.origin}/access`, view.form);
    }
    this._showView(view);
  }

  private async _submitAccessCodeView(event: Event): Promise<void> {
    event.preventDefault();
    const { view } = this;
    if (!view) return;
    const empty = view.fields.filter((field) => !field.getValue());
    for (const field of empty) field.highlight();
    if (empty.length) return;
    // Relies on the order of the inputs in `_renderAccessCodeView`: first the company, then the
    // code.
    const [companySlug, secret] = view.fields.map((field) => field.getValue());
    const locale = i18n.getLanguage()?.locale ?? '';
    await this.whileLoading(view, async () => {
      try {
        const session = await waitForAnswer(api.signinAccessCode({ companySlug, secret, locale }));
        // Returning here skips the form post below, which is for the redirect form alone.
        if (!this.isRedirectForm) return this._afterSignup(session);
        authMgr.applyTemporarySessionInfo(session);
      } catch (error) {
        // For a redirect form, a breaking refusal is no failure: the form is posted all the same,
        // and the demand follows after the new start. Any other error goes on to `whileLoading`.
        if (!this.isRedirectForm || !api.isBreakingException(error as ApiError)) throw error;
      }
      // Calling `submit()` fires no submit event, so this doesn't lead back into the handler.
      (view.form as HTMLFormElement).submit();
    });
  }

  private async _submitCompleteProfileView(event: Event, link: HypermediaLink): Promise<void> {
    event.preventDefault();
    const { view } = this;
    const values =
      view &&
      readFields(view.fields, {
        complain: (error, field) => this._onError(error, field),
        email: 'login.email-input',
        secret: 'signin.secret-input',
      });
    // Without a view, or when `readFields` yields nothing, no request is made.
    if (!values) return;
    await this.whileLoading(view, async () => {
      await waitForAnswer(link.perform(values));
      const { sessionID } = link;
      // The session is fetched in a request of its own, by the link's id, and `_afterSignup` then
      // applies it.
      await this._afterSignup(await waitForAnswer(api.discover({ sessionID }, { sessionProcessing: false })));
    });
  }

  /** Lets a new user choose groups, or starts the client again with the new session. */
  private async _afterSignup(session: SessionInfo): Promise<void> {
    authMgr.applyTemporarySessionInfo(session);
    if (mustChooseGroups(session)) await this._renderGroupChooserView(session);
    else vel.reload();
  }

  private async _renderGroupChooserView(session: SessionInfo): Promise<void> {
    const manager = await loadGroupManager(session);
    const submit = () => vel.reload();
    // The manager's widget is on the page before `init` runs.
    this._showView(createAccessView('group-chooser', { form: manager.getWidget(true), submit }));
    manager.init(session, { skipDiscoverProcessing: true });
  }

  private _renderSuccessView(): void {
    const user = authMgr.getUser();
    const welcomed = user && name(user, '');
    // A user without a name gets the general welcome as title.
    const view = createAccessView('success', {
      title: welcomed ? i18n.get('signin.success.title', welcomed) : i18n.get('welcome.title'),
      description: i18n.get('signin.success.description', i18n.get('app.title')),
      form: createSuccessContent(),
    });
    this._showView(view);
  }

  private _showView(view: AccessView): void {
    // Must come before `view` changes, or the old fields would never be disposed of.
    this.disposeFields();
    this.view = view;
    this.content?.replaceChildren(view.widget);
    // The first empty field gets the focus: with the company filled in, that is the code. Touch
    // devices are left out, where focus can bring up the keyboard.
    const input = view.fields.find((field) => !field.getValue())?.field;
    if (!vel.touch) input?.focus();
  }

  private disposeFields(): void {
    for (const field of this.view?.fields ?? []) field.dispose();
  }

  /** Says what went wrong, or asks for what the server still wants. */
  private _onError(error: ApiError, ...fields: FloatingLabelField[]): false {
    scrollToTop();
    // Only a breaking refusal with a link that can be found leads to the profile view; everything
    // else is reported at the given fields.
    const link = api.isBreakingException(error) && findDemandedLink(error);
    if (!link) return reportError(error, ...fields);
    this._renderCompleteProfileView(link);
    return false;
  }

  /** Shows on the view's button that its request runs, and what comes of a failure. */
  private async whileLoading({ button, fields }: AccessView, act: () => Promise<void>): Promise<void> {
    // Without a button, or when `setBtnLoading` declines, `act` doesn't run at all.
    if (!button || !setBtnLoading(button, true, `${button.textContent} ...`)) return;
    try {
      await act();
    } catch (failure) {
      const error = failure as ApiError;
      // Only a failure frees the button again. After a success it stays busy, since another view,
      // a form post or a reload follows.
      setBtnLoading(button, false);
      this._onError(error, ...getWrongFields(fields, error));
    }
  }
}

export const accessSigninPage = new AccessSigninPage('signin');
