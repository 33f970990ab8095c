import { domUtil } from '../../core/dom/domUtil';
import { sanitizeURL } from '../../core/dom/sanitize';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { wait } from '../../core/util/common';
import type { AdminLinkRecord } from './AdminLinkRecord';
import { addFullEditorLink } from './addFullEditorLink';
import './adminDialog.css';

/** Shows the administration of a plugin in a dialog. */
export async function _showAdminDialog(record: AdminLinkRecord): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  // A dialog that is closing leaves first.
  if (Object.keys(vel._dialogs).length > 0) await wait(150);
  const headline = record.headerText || record.textLong || record.text;
  const dialog = new Dialog(
    {
      type: 'alert',
      headline,
      cssClass: 'wide edit-plugin',
      content: createFrame(sanitizeURL(record.link), headline),
      cancelButtonText: i18n.get('cancel'),
      okButtonText: i18n.get('close'),
      autoHide: false,
    },
    () => dialog.hide(),
  );
  if (record.fullEditorLink) addFullEditorLink(dialog, record.fullEditorLink);
}

/** The administration starts when it receives the message "init", for which it listens once it has loaded. */
function createFrame(address: string, title?: string): HTMLIFrameElement {
  const height = Math.max(500, window.innerHeight - 300);
  const frame = domUtil.createEl('iframe', null, null, { src: address, title, height, scrolling: 'no' });
  const { origin } = new URL(frame.src, window.location.href);
  frame.addEventListener('load', () => frame.contentWindow?.postMessage('init', origin), { once: true });
  return frame;
}
