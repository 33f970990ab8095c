import { updateUserConfig } from '../../core/api/account';
import { logout } from '../../core/api/session';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { textsLoaded } from '../../core/texts/startTexts';
import { isAppInitialized, isInTheApp } from './errorUtil';
import { getConfirmedLegalDocuments, needsTermsConfirmation, type TermsConfirmation } from './legalTerms';
import { TermsConfirmationDialog } from './TermsConfirmationDialog';

/** Asks the user to accept the legal terms and tells the server; the result says whether they were accepted. */
export async function confirmTerms(error: ApiError): Promise<boolean> {
  const { legalConfig, sessionID } = error;
  await textsLoaded;
  const isAdmin = authMgr.isAdminPanel();
  if (!isAdmin) authMgr.updateBranchLegalConfig(legalConfig);
  const terms = needsTermsConfirmation(isAdmin ? legalConfig : undefined);
  if (!terms) return leave('no legal terms but should');

  const isInApp = isInTheApp();
  const isForSSO = featureFlags.has('legal_sso_confirm');
  const needsLogout = !isAppInitialized() || isInApp || isForSSO;
  if (await ask(terms, needsLogout)) {
    // Whoever is still signing in goes on with the error's session, also after a restart.
    if (sessionID && !authMgr.hasUser()) authMgr.applyTemporarySessionInfo(error);
    else if (sessionID) authMgr.patchSessionID(sessionID);
    const acceptedDocuments = featureFlags.has('legal_doc_targeting_v2')
      ? getConfirmedLegalDocuments()
      : null;
    await waitForAnswer(updateUserConfig({ acceptedLegalNotification: true, acceptedDocuments }));
    return true;
  }
  return needsLogout && leave('declined legal terms', isForSSO && !isInApp);
}

/** Shows the dialog; a restart of the client meanwhile finds out from the storage that it was open. */
async function ask(termsConfirmation: TermsConfirmation, needsLogout: boolean): Promise<boolean> {
  storageMgr.setItem('ongoing-confirmation', true);
  try {
    return await new Promise<boolean>((answer, fail) => {
      const onAccept = () => answer(true);
      const onDeny = () => answer(false);
      TermsConfirmationDialog({ needsLogout, onAccept, onDeny, termsConfirmation }).catch(fail);
    });
  } finally {
    storageMgr.setItem('ongoing-confirmation', false);
  }
}

/** Signs the user out, which starts the client again; only a failure comes back. */
async function leave(reason: string, restartsAnyway = false): Promise<false> {
  const hasLeft = await logout(reason).then(
    () => true,
    () => false,
  );
  if (restartsAnyway) vel.reload();
  return hasLeft ? new Promise(() => {}) : false;
}
