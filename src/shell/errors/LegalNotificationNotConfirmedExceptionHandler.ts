import { updateUserConfig } from '../../core/api/account';
import type { CallContext } from '../../core/api/call';
import { logout } from '../../core/api/session';
import { Deferred } from '../../core/deferred/Deferred';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import {
  blockAndResumeIfPossible,
  continueWith,
  type ErrorHandler,
  getApiCall,
  type Handled,
  isAppInitialized,
  isInTheApp,
  skipHandling,
} from './errorUtil';
import { getConfirmedLegalDocuments, needsTermsConfirmation } from './legalTerms';
import { TermsConfirmationDialog } from './TermsConfirmationDialog';

/** What the next refused call waits for while the terms are on the screen: the call refused before it. */
let pending: Handled | undefined;
/** The terms came up while the client started, which then has to start again. */
let isFromStart = false;

/** The user must accept the legal terms: refused calls wait for the answer and are then issued again, in order. */
export const LegalNotificationNotConfirmedExceptionHandler: ErrorHandler = {
  type: 'LegalNotificationNotConfirmedException',
  identifier: 40325,

  handleError(error, context) {
    // These would wait for themselves.
    if (context.callParams.isRepeated || answersTerms(context)) return skipHandling(error, context);

    const isTargeted = error.user?.branch.config?.flags?.includes('legal_doc_targeting_v2');
    if (isTargeted && !authMgr.getBranchConfig()) {
      authMgr.applyTemporarySessionInfo({ sessionID: error.sessionID, user: error.user });
    }
    if (vel.mobile && getApiCall(context) === 'GET /auth/discover' && !isAppInitialized()) {
      isFromStart = true;
      return continueWith(error, context);
    }
    // The terms themselves are open in this window.
    const isReading = authMgr.isClient() && navigationMgr.getCurrentURL().includes('legal');
    if (!vel.mobile && isReading) return continueWith(error, context);

    const waiting = blockAndResumeIfPossible(pending ?? confirmTerms(error, context), context);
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

/** Shows the terms; the result settles with the user's answer. */
function confirmTerms(error: ApiError, context: CallContext): Deferred {
  const confirmation = new Deferred<unknown, ApiError>();
  const isInApp = isInTheApp();
  const mustAcceptForSSO = authMgr.hasFlag('legal_sso_confirm');
  const isAdmin = authMgr.isAdminPanel();
  if (!isAdmin) authMgr.updateBranchLegalConfig(error.legalConfig);
  const termsConfirmation = needsTermsConfirmation(isAdmin ? error.legalConfig : undefined);
  if (!termsConfirmation) return logout('no legal terms but should');

  const needsLogout = !isAppInitialized() || isInApp || mustAcceptForSSO;
  storageMgr.setItem('ongoing-confirmation', true);

  const onAccept = () => {
    storageMgr.setItem('ongoing-confirmation', false);
    authMgr.patchSessionID(error.sessionID);
    const isTargeted = authMgr.hasFlag('legal_doc_targeting_v2');
    const acceptedDocuments = isTargeted ? getConfirmedLegalDocuments() : null;
    updateUserConfig({ acceptedLegalNotification: true, acceptedDocuments })
      .done(() => {
        if (isFromStart) vel.reload();
        isFromStart = false;
        confirmation.resolve();
      })
      .fail((failure) => confirmation.reject(failure));
  };
  const onDeny = () => {
    storageMgr.setItem('ongoing-confirmation', false);
    if (!needsLogout) {
      confirmation.reject(error, context);
      return;
    }
    // A successful logout restarts the client; after a failed one the waiting calls go on and tell their callers.
    logout('declined legal terms')
      .fail((failure) => confirmation.reject(failure))
      .always(() => {
        if (mustAcceptForSSO && !isInApp) vel.reload();
      });
  };
  void TermsConfirmationDialog({ needsLogout, onAccept, onDeny, termsConfirmation });
  return confirmation;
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
