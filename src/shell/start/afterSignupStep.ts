import { api } from '../../core/api/api';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import { loadSignInPage } from '../../core/navigation/signInPages';
import type { SessionInfo } from '../../core/records/session';
import { authMgr } from '../../core/session/authMgr';
import { defaultOnError } from '../../toolkit/ui/failures';
import { reload } from './reload';

type OnDone = (result: SessionInfo) => void;
type OnFail = (error?: ApiError) => void;

/** Whether a new user still has groups to choose. */
export function mustChooseGroups({ user, groups }: SessionInfo): boolean {
  const isActive = user?.branch?.config?.signupGroupsActive && user.config?.signupGroupsActive;
  return Boolean(isActive) && (groups?.total ?? 0) > 0;
}

/** Completes a sign-in or a sign-up; without callbacks the client starts again. */
export async function afterSignupStep(
  result?: SessionInfo | null,
  givenSessionID?: string,
  onDone?: OnDone,
  onFail?: OnFail,
): Promise<void> {
  const fail = (error?: ApiError) => {
    // The error manager asks for the missing input itself.
    if (api.isInputRequiredException(error)) return;
    if (typeof onFail === 'function') onFail(error);
    else reload();
  };
  const done = (session: SessionInfo) => {
    if (typeof onDone === 'function') onDone(session);
  };

  const sessionID = result?.sessionID ?? givenSessionID;
  if (!sessionID && !featureFlags.has('session_cookie')) return fail();

  if (result?.user) {
    if (mustChooseGroups(result)) {
      const choice = (await loadSignInPage()).showGroupChooser(result);
      // A client that is still starting must go on, for the page comes with its first navigation.
      if (onDone) choice.catch(defaultOnError);
      else await choice;
    } else await api.obtainSessionInfo(result);
    return done(result);
  }

  let answer: SessionInfo;
  try {
    answer = await api.discover({ sessionID, skipToken: true }, { sessionProcessing: false });
  } catch (error) {
    return fail(error as ApiError);
  }
  if (answer.user) {
    if (answer.csrfToken) authMgr.setCsrfToken(answer.csrfToken);
    if (answer.app?.onboarding?.views) authMgr.setHasOnboardingConfig();
    return afterSignupStep(answer, answer.sessionID, onDone, onFail);
  }
  if (typeof onDone === 'function') onDone(answer);
  else reload();
}
