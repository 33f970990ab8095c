import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import type { TermsConfirmation } from '../../shell/errors/legalTerms';
import type { StartSignOn } from '../sso/SSOForm';

/** Opens the question whether the user accepts the terms; the callback gets how the dialog closes. */
export async function askForTerms(
  { content, accept, cancel }: TermsConfirmation,
  callback: StartSignOn,
): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const hide = () => dialog.hide();
  const dialog = new Dialog(
    {
      type: 'confirm',
      content,
      okButtonText: i18n.get(accept),
      cancelButtonText: i18n.get(cancel),
      nativeUI: false,
      autoHide: false,
      cssClass: 'terms-confirmation',
    },
    (event) => callback(hide, event),
    hide,
  );
}
