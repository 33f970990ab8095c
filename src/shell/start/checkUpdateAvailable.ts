/*
 * Shows a confirm dialog with a download link in the native app when an update is available and
 * its notification hasn't been seen. Accepting opens the link, and cancelling hides the dialog.
 */
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { openLink } from '../../toolkit/links/openLink';

/** Offers a newer version of the phone app, once for each version. */
export async function checkUpdateAvailable(): Promise<void> {
  const link = authMgr.getCustomDownloadLink();
  // The dialog's code is loaded only after all these checks have passed.
  if (!vel.native || !link || !authMgr.isUpdateAvailable() || authMgr.hasSeenUpdateNotification()) return;
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const dialog = new Dialog(
    {
      type: 'confirm',
      headline: i18n.get('update.recommended.title'),
      content: i18n.get('update.recommended.content', [i18n.get('app.title')]),
      cssClass: 'update-notification',
      okButtonText: i18n.get('update.recommended.install'),
      okButtonLink: link,
      cancelButtonText: i18n.get('update.recommended.cancel'),
      autoHide: false,
    },
    () => openLink({ useDefault: true }, vel.native === 'ios' ? authMgr.getRedirectURL(link) : link),
    () => dialog.hide(),
  );
  // Marked once the dialog exists, whatever the user answers; if loading it fails, the next call
  // offers the update again.
  authMgr.markUpdateNotificationSeen();
}
