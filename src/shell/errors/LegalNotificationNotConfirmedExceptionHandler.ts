import type { CallContext } from '../../core/api/call';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { confirmTerms } from './confirmTerms';
import {
  blockAndResumeIfPossible,
  continueWith,
  type ErrorHandler,
  getApiCall,
  type Handled,
  isAppInitialized,
  skipHandling,
} from './errorUtil';

/** What the next refused call waits for while the terms are on the screen: the call refused before it. */
let pending: Handled | undefined;
/** The terms came up while the client started, which then has to start again. */
let isFromStart = false;

/** The user must accept the legal terms: refused calls wait for the answer and are then issued again, in order. */
export const LegalNotificationNotConfirmedExceptionHandler: ErrorHandler = {
  type: 'LegalNotificationNotConfirmedException',
  identifier: 40325,

  handleError(error, context) {
    // The call that accepts the terms, and one that is repeated after it, can't wait for them to be accepted.
    if (context.callParams.isRepeated || answersTerms(context)) return skipHandling(error, context);

    const isTargeted = error.user?.branch.config?.flags?.includes('legal_doc_targeting_v2');
    if (isTargeted && !authMgr.getBranchConfig()) {
      authMgr.applyTemporarySessionInfo({ sessionID: error.sessionID, user: error.user });
    }
    if (vel.mobile && getApiCall(context) === 'GET /auth/discover' && !isAppInitialized()) {
      isFromStart = true;
      return continueWith(error, context);
    }
    // On desktops the terms open in a window of their own, where nobody is asked to accept them.
    const isReading = authMgr.isClient() && navigationMgr.getCurrentURL().includes('legal');
    if (!vel.mobile && isReading) return continueWith(error, context);

    const waiting = blockAndResumeIfPossible(pending ?? confirm(error), context);
    pending = waiting;
    waiting.always(() => {
      if (pending === waiting) pending = undefined;
    });
    return waiting;
  },
};

/** Whether the call tells the server what the user decided. */
function answersTerms({ callParams, callOpts }: CallContext): boolean {
  const isLogout = callParams.type === 'DELETE' && callParams.apiMethodName === 'sessions/current';
  return isLogout || 'acceptedLegalNotification' in (callOpts ?? {});
}

async function confirm(error: ApiError): Promise<void> {
  const isAccepted = await confirmTerms(error);
  if (isAccepted && isFromStart) vel.reload();
  isFromStart = false;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.errors.LegalNotificationNotConfirmedExceptionHandler': ErrorHandler;
  }
}
zarn.setModule(
  'corvane.errors.LegalNotificationNotConfirmedExceptionHandler',
  LegalNotificationNotConfirmedExceptionHandler,
);
