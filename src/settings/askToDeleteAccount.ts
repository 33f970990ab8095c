/*
 * Asks in a dialog for a confirming word, deletes the account and finds out what happened if the
 * answer is lost. `confirm` sends the request once the typed text matches; after a lost answer
 * `isSessionOver` asks the server for the current user, and the result decides between leaving the
 * session and showing the error.
 */
import { api } from '../core/api/api';
import { leaveSession } from '../core/api/restart';
import { element } from '../core/dom/element';
import { zarn } from '../core/registry/zarn';
import { isAnswerLost, waitForAnswer } from '../core/requests/lostAnswer';
import { send } from '../core/requests/send';
import { vel } from '../core/root/vel';
import { i18n } from '../core/texts/i18n';
import { ActivityTracker } from '../core/tracking/ActivityTracker';
import { defaultOnError } from '../toolkit/ui/failures';
import { highlight } from '../toolkit/ui/inputs';
import { setBtnLoading } from '../toolkit/ui/loadingButton';
import './deleteAccount.css';

const text = (key: string, ...input: string[]) => i18n.get(`settings.account.delete.${key}`, input);
const { DELETE_ACCOUNT } = ActivityTracker.EVENTS;

/** An account that is gone although the answer was lost has no session any more. */
const isSessionOver = () =>
  waitForAnswer(send({ method: 'GET', endpoint: '/api/users/me' })).then(
    () => false,
    ({ type }) => type === 'NotLoggedInException',
  );

/** Deletes the user's account once they have typed the word that confirms it. */
export async function askToDeleteAccount(): Promise<void> {
  // Returning before the tracking keeps simulated calls from being counted as attempts.
  if (vel.simulated) return defaultOnError({ type: 'callNotAllowedInSimulatedMode' });
  ActivityTracker.trackActivity(DELETE_ACCOUNT, { type: 'attempted' });
  const Dialog = await zarn.load('vel.ui.widget.Dialog');

  // The word comes from the translations and doubles as placeholder. The comparison in `confirm`
  // is exact, so capitals and spaces count.
  const word = text('placeholder');
  const id = 'deleteAccountTextField';
  const label = element('label', '', [text('text', word, text('ok'))], { for: id });
  const attributes = { id, type: 'text', placeholder: word, 'aria-label': word, autocomplete: 'off' };
  const field = element('input', '', [], attributes);
  const group = element('div', 'input-group attention', [field]);
  const content = element('div', '', [label, group]);

  let wasLost = false;
  // `dialog` is declared further down; that works because this function runs only after the dialog
  // has been built.
  const confirm = () => {
    if (field.value !== word) return highlight(group);
    const button = dialog.widget.querySelector<HTMLElement>('.ok-button');
    setBtnLoading(button, true, vel.compact ? '' : text('loading'), true);
    ActivityTracker.trackActivity(DELETE_ACCOUNT, { type: 'finished' });
    waitForAnswer(api.deleteAccount()).catch(async (error) => {
      // The flag outlasts a single try: if the first answer was lost and the second try fails for
      // another reason, the session is still checked, as the first may have deleted the account.
      wasLost ||= isAnswerLost(error);
      if (wasLost && (await isSessionOver())) return leaveSession();
      setBtnLoading(button, false);
      defaultOnError(error);
    });
  };
  const dialog = new Dialog(
    {
      type: 'confirm',
      headline: text('headline'),
      content,
      cssClass: 'delete-account',
      autoHide: false,
      nativeUI: false,
      cancelButtonText: text('cancel'),
      okButtonText: text('ok'),
      okButtonClass: 'negative',
    },
    confirm,
  );
}
