import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { needsTermsConfirmation, type TermsConfirmation } from './legalTerms';
import './termsConfirmationDialog.css';

interface TermsConfirmationOptions {
  /** Declining signs the user out. */
  needsLogout: boolean;
  onAccept: () => void;
  onDeny: () => void;
  termsConfirmation?: TermsConfirmation | null;
}

/** Asks the user to accept the legal terms; only an answer closes the dialog. */
export async function TermsConfirmationDialog({
  needsLogout,
  onAccept,
  onDeny,
  termsConfirmation = needsTermsConfirmation(),
}: TermsConfirmationOptions): Promise<void> {
  if (!termsConfirmation) return;
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const dialog = new Dialog(
    {
      type: 'confirm',
      comesUncalled: true,
      ariaLabel: i18n.get('legal.confirmation.headline'),
      content: termsConfirmation.content,
      okButtonText: i18n.get(termsConfirmation.accept),
      cancelButtonText: i18n.get(needsLogout ? 'legal.confirmation.logout' : 'legal.confirmation.cancel'),
      cssClass: 'terms-confirmation component-dialog clean',
      nativeUI: false,
      submitByButton: true,
      // Only its buttons close it, because "no" may sign the user out.
      preventHide: true,
      fullCoverWithLogo: !authMgr.isAdminPanel(),
    },
    onAccept,
    onDeny,
  );
  dialog._inner.classList.add('clean');
  setTimeout(() => dialog.widget.scrollTo({ top: 0 }), 250);
}
