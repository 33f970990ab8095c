import { haveDialogsChanged } from '../../core/navigation/layers';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { getAddressHere, holdsFiles, restartHere } from '../../core/navigation/renewClient';
import { rememberAddress } from '../../core/navigation/wantedAddress';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { windowStorage } from '../../core/storage/webStorage';
import { i18n } from '../../core/texts/i18n';
import { defaultOnError } from '../../toolkit/ui/failures';
import { openSignIn } from '../../toolkit/ui/publicLogin';
import { isInTheApp } from './errorUtil';

const WANTS_SIGN_IN = 'wantsSignIn';

/** The page on which the user has been asked; polls that go on failing there bring no further question. */
let askedOn: ReturnType<typeof navigationMgr.getPage> | undefined;
let isAsking = false;

/**
 * Asks a user whose session the server has ended to sign in again; what is being written can be saved first. Tells
 * whether the question is on the screen.
 */
export function offerSignIn(): boolean {
  const page = navigationMgr.getPage();
  if (isInTheApp() && askedOn !== page && !isAsking) {
    askedOn = page;
    isAsking = true;
    void ask().finally(() => {
      isAsking = false;
    });
  }
  return isAsking;
}

/** Pages keep what is written on them, and most dialogs don't. Nothing keeps a chosen file. */
function getLoss(): string {
  if (haveDialogsChanged({ isRestart: true })) return 'unfinished';
  return holdsFiles() ? 'file' : 'text';
}

async function ask(): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  await new Promise<void>((onHide) => {
    new Dialog(
      {
        type: 'confirm',
        comesUncalled: true,
        headline: i18n.get('session.ended.headline'),
        content: i18n.get(`session.ended.${getLoss()}`),
        okButtonText: i18n.get('session.ended.sign-in'),
        cancelButtonText: i18n.get('session.ended.later'),
        onHide,
      },
      // The new client finds that there is no session any more; the sign-in leads back to this page.
      () => {
        rememberAddress(`/${getAddressHere()}`);
        windowStorage.set(WANTS_SIGN_IN, 'true');
        restartHere();
      },
    );
  });
}

/** Opens the sign-in for which the client has started again: where visitors see something, it doesn't come by itself. */
export function goOnWithSignIn(): void {
  const isWanted = windowStorage.get(WANTS_SIGN_IN);
  windowStorage.set(WANTS_SIGN_IN, null);
  if (isWanted && vel.isPublic) openSignIn().catch(defaultOnError);
}
