import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { loadSignInPage } from '../../core/navigation/signInPages';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { wait } from '../../core/util/common';

const signInActions = ['verify-email', 'use-invitation', 'signin', 'restart-SSO', 'recovery'];

async function goOn(): Promise<void> {
  const page = await loadSignInPage();
  await wait(10);
  page.handleURLAction(vel.urlParameters);
}

/** Lets a visitor go on in the sign-in page with what a link began; false when there is nothing of the kind. */
export function followSignInAction(): boolean {
  if (authMgr.getUser() || !signInActions.includes(vel.urlParameters.action ?? '')) return false;
  goOn().catch(ignoreMissing);
  return true;
}
