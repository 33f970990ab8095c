/*
 * Offers the owner of a picture to show, crop, remove or replace it. What happens to the menu
 * differs: showing closes it first, cropping closes it once the crop dialog can follow, choosing a
 * new picture passes it on, and removing keeps it open under a question until the picture is gone.
 * The signal of the visit goes to the steps that may take a while.
 */
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { cropPicture } from './cropPicture';
import { saveProfile } from './saveProfile';
import { showPicture } from './showPicture';
import { choosePicture } from './uploadPicture';

const say = (key: string) => i18n.get(`profile.avatar.action.${key}`);

/** Dialogs need a moment to disappear before something else covers the page. */
const PAUSE_MS = 100;

/** What people can do with their picture. */
export function openPictureMenu(visit: AbortSignal): void {
  // The ids serve both as the ends of the text keys and as the values that the handler below
  // compares.
  const items = ['show', 'crop', 'remove', 'change'].map((id) => ({ id, text: say(id) }));
  const dialog = new Dialog(
    {
      type: 'select',
      cssClass: 'user-pic-actions',
      ariaLabel: i18n.get('profile.info.picture.change'),
      autoHide: false,
      items,
    },
    (event, chosen) => {
      const entry = (event.target as Element).closest<HTMLElement>('.item');
      // The upload gets the menu and the clicked entry, so the menu isn't hidden here.
      if (chosen === 'change') return choosePicture(visit, { dialog, entry });
      if (chosen === 'remove') return askToRemove(dialog);
      if (chosen === 'crop') return void cropPicture(visit, () => dialog.hide());
      // Reached for 'show', the one entry without a branch above.
      dialog.hide();
      const user = authMgr.getUser();
      if (user) setTimeout(() => void showPicture(user), PAUSE_MS);
    },
    () => dialog.hide(),
  );
}

function askToRemove(menu: Dialog): void {
  const question = new Dialog(
    {
      type: 'confirm',
      headline: say('remove.warning.title'),
      content: say('remove.warning.content'),
      cancelButtonText: say('remove.warning.cancel'),
      okButtonText: say('remove.warning.ok'),
      okButtonClass: 'negative',
      autoHide: false,
    },
    async () => {
      // Looked up on the click, when `question` has been assigned.
      const button = question.widget.querySelector<HTMLElement>('.ok-button');
      // A false result ends this here, so no request goes out.
      if (!setBtnLoading(button, true, `${say('remove.warning.ok')} ...`, true)) return;
      try {
        // Null removes the picture; an absent key would say nothing about it.
        await saveProfile({ profile: { avatar: null } });
        // Both dialogs close after a successful save. If it fails, they stay open, the error is
        // shown and the button can be used again.
        menu.hide();
        question.hide();
      } catch (error) {
        defaultOnError(error as Error);
      } finally {
        setBtnLoading(button, false);
      }
    },
    () => question.hide(),
  );
}
