import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { SessionInfo } from '../../core/records/session';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { mustChooseGroups } from '../../shell/start/afterSignupStep';
import { _storeSigninCredentials, type Submission } from './rememberedNames';
import type { SigninHost } from './SigninHost';
import { getText } from './viewTexts';

/** What the server answers to a form: a session, a demand, or a word on how a recovery goes on. */
type Answer = SessionInfo & Pick<ApiError, 'type'> & { identifier?: string };

/** Goes on after a form was accepted: with the next step, or into the app. */
export async function _afterSignin(
  page: SigninHost,
  answer: Answer,
  submission?: Submission,
  sessionID = answer.sessionID,
): Promise<void> {
  const demand = vel._completeProfileLink?.entity ?? (api.isBreakingException(answer) && answer);
  if (demand) return page._renderViewFromException(demand as ApiError);
  if (submission && !answer.sessionID && !answer.user && takeNextStep(page, submission, answer)) return;

  if (submission) _storeSigninCredentials(submission);
  if (!answer.user) return _afterSignin(page, await discover(sessionID), submission);
  if (isOverApp(page)) {
    authMgr.updateUser(answer.user);
    await page.leave();
  } else if (mustChooseGroups(answer)) await page.showGroupChooser(answer);
  else await waitForAnswer(api.obtainSessionInfo(answer));
}

/** Recoveries and the proof of an address go on with the code that the server has sent. */
function takeNextStep(page: SigninHost, submission: Submission, { identifier }: Answer): boolean {
  const { view } = submission;
  const isRecovery = view === 'recovery_email' || view === 'recovery_mixed';
  if (!isRecovery && view !== 'bonding') return false;
  const name = isRecovery ? 'identifier' : 'emails/primary';
  page.params[view] = { ...page.params[view], [name]: String(submission[name] ?? '') };
  page._refreshViews();
  if (isRecovery && identifier === 'emails/primary') {
    getGrowlAdapter().show(getText('recovery.sent-email'), { type: 'warning' });
  }
  return true;
}

/** Asks whose session it is. */
async function discover(sessionID?: string): Promise<SessionInfo> {
  const session = await waitForAnswer(
    api.discover({ sessionID, skipToken: true }, { sessionProcessing: false }),
  );
  // Without a user there is nobody to enter the app.
  if (!session.user && !api.isBreakingException(session)) throw { type: 'unknown-error' };
  return session;
}

/** Whether the page asks a signed-in user for something, above the running app. */
function isOverApp(page: SigninHost): boolean {
  const shown = navigationMgr.getPage();
  const isAbove = Boolean(shown && (shown.id !== page.id || shown.widget?.classList.contains('overlay')));
  return isAbove && document.documentElement.classList.contains('loggedin');
}
