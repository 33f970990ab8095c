import { api } from '../../core/api/api';
import { bridge } from '../../core/bridge/bridge';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import type { SessionInfo } from '../../core/records/session';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { isPostedByBrowser } from '../../toolkit/ui/publicLogin';
import { _afterSignin } from './afterSignin';
import { getWrongFields, readFields } from './readFields';
import { _storeSigninCredentials } from './rememberedNames';
import type { ShownView, SigninHost } from './SigninHost';

type Values = { [parameter: string]: string | null | undefined };

/** Sends what was typed into a view's form, and goes on with the answer. */
export async function submitView(
  page: SigninHost,
  view: ShownView,
  action: string,
  form?: HTMLFormElement,
): Promise<void> {
  const link = linkStore.getLink(view.id, action);
  const values = link && readValues(page, view.id);
  if (!values) return;
  const submission = { ...values, view: view.id };
  const button = page.buttonsByViewID.get(view.id)?.get(action);
  const text = `${button?.textContent ?? ''} ...`;
  // A second press while the first one is on its way.
  if (button && !setBtnLoading(button, true, text, { radius: 4, length: 3 })) return;

  const isPosted = isPostedByBrowser(view, page.params) && !bridge.isSecondShell;
  /** Lets the browser send the form once more, so that the server can answer with a cookie. */
  const post = () => {
    _storeSigninCredentials(submission);
    form?.submit();
  };
  try {
    const answer = await waitForAnswer(link.perform<SessionInfo>(values));
    if (isPosted) return post();
    if (view.isDemand) forgetDemand();
    // The client starts again with the session, so the button stays as it is.
    await _afterSignin(page, answer ?? {}, submission, link.sessionID);
  } catch (failure) {
    const error = failure as ApiError;
    setBtnLoading(button, false);
    if (api.isBreakingException(error)) {
      _storeSigninCredentials(submission);
      // The posted form opens a session of its own, and that one asks for what is missing.
      if (isPosted) return post();
      if (featureFlags.has('session_cookie')) followSession(error);
    }
    // Who starts the client again before the new password is set is asked for it again.
    if (api.isPasswordRequiredException(error)) authMgr.applyTemporarySessionInfo(error);
    page._onError(error, ...getWrongFields(getFields(page, view.id), error));
  }
}

const getFields = (page: SigninHost, viewID: string) => [
  ...(page.fieldsByViewID.get(viewID)?.values() ?? []),
];

/** What is sent of a view; nothing after a complaint about one of its fields. */
function readValues(page: SigninHost, viewID: string): Values | undefined {
  const fields = getFields(page, viewID);
  const values = readFields(fields, {
    complain: (error, field) => page._onError(error, field),
    email: 'new-signin.email-input',
    secret: 'new-signin.secret-input',
    trustsOptional: true,
  });
  if (!values) return undefined;
  // The server removes an address that is sent empty.
  const email = fields.some(({ field }) => field.name === 'emails/primary') && { 'emails/primary': null };
  return { ...email, ...values, locale: i18n.getLanguage()?.locale };
}

/** The server's demand has been met. */
function forgetDemand(): void {
  vel._completeProfileLink = null;
  storageMgr.setItem('enforce-complete-profile', null);
}

/** With cookies the session of an error becomes the client's own. */
function followSession({ sessionID, csrfToken }: ApiError): void {
  if (sessionID !== authMgr.getSessionID()) authMgr.patchSessionID(sessionID);
  if (csrfToken) authMgr.setCsrfToken(csrfToken);
}
