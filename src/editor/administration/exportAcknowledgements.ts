/*
 * Loads the acknowledgements of a post page by page while a dialog shows a loading button, then
 * turns that button into a download of a CSV file. The dialog and the loading loop share `call`,
 * the request that is under way, so closing the dialog aborts it and ends the loop through its
 * `catch`. `showFile` runs only after the last page.
 */
import { api } from '../../core/api/api';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import { element } from '../../core/dom/element';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { type ListedUser, UserCSVGenerator } from './UserCSVGenerator';

const PAGE = 100;
const say = (name: string) => i18n.get(`editor.toolbar.acknowledgement.export${name}`);

/** Name of the file, with the day on which it was made. */
function getFileName(): string {
  const today = new Date();
  // Months count from zero, hence the added one; 7 March 2026 becomes `2026-03-07` in local time.
  const day = [today.getFullYear(), today.getMonth() + 1, today.getDate()];
  const date = day.map((part) => String(part).padStart(2, '0')).join('-');
  return `${authMgr.getBranch()?.slug}_acknowledgements_export_${date}.csv`;
}

/** Offers the list of people who took note of a post as a file, once all of them have been loaded. */
export async function exportAcknowledgements(postID: string): Promise<void> {
  const button = element('span', 'button', [say('.download-csv')]);
  const link = element('a', 'download-link', [button]);
  let call: PendingCall<unknown> | undefined;
  const dialog = new Dialog({
    type: 'alert',
    cssClass: 'export-status',
    headline: say(''),
    content: link,
    okButtonText: say('.close'),
    okButtonClass: 'light',
    onHide: () => {
      call = abortCall(call);
    },
  });
  setBtnLoading(button, true, say('.loading-users'), true);
  const users: ListedUser[] = [];
  try {
    // The assumed total of 1 lets the first request happen; its answer sets the real one. A total
    // of 250 leads to the offsets 0, 100 and 200.
    for (let offset = 0, total = 1; offset < total; offset += PAGE) {
      const page = api.getPostAcknowledges(postID, { offset, limit: PAGE });
      // Has to be stored before waiting, or `onHide` would have nothing to abort.
      call = page;
      const answer = await page;
      total = answer.total ?? 0;
      for (const { user, created } of answer.data)
        if (user) users.push({ ...user, acknowledgeDate: created });
    }
  } catch (error) {
    dialog.hide();
    // An abort comes from closing the dialog, so it is no error to report.
    if (!isAborted(error)) defaultOnError(error as ApiError);
    return;
  }
  setBtnLoading(button, false);
  showFile(link, button, users);
}

function showFile(link: HTMLAnchorElement, button: HTMLElement, users: ListedUser[]): void {
  const generator = new UserCSVGenerator({
    renderInviteMail: true,
    renderInviteCode: true,
    renderUsername: true,
    renderBranchRole: true,
    renderUserTags: true,
    renderAcknowledgeDate: true,
  });
  const text = generator.getCSV(users);
  // Without any text there is nothing to download, and a message takes the place of the link and
  // its button.
  if (!text) {
    link.replaceWith(say('.no-result'));
    return;
  }
  link.href = generator.getLink(text);
  link.download = getFileName();
  button.append(element('small', 'meta', [` ${link.download} (${formatBytes(text.length)})`]));
}
