import type { PageObject } from '../../core/navigation/PageObject';
import type { SessionInfo } from '../../core/records/session';
import { authMgr } from '../../core/session/authMgr';
import { loadPage } from '../routes/loadPage';

/** What the rest of the client asks of a sign-in page, besides showing it. */
export interface SignInPage extends PageObject {
  /** Continues what a link in an e-mail began. */
  handleURLAction(parameters: Record<string, string | undefined>): void;
  /** Lets a new user choose groups. */
  showGroupChooser(result: SessionInfo): void;
}

/** Loads the sign-in page that the branch uses. */
export async function loadSignInPage(): Promise<SignInPage> {
  const name = authMgr.hasOnboardingConfig() ? 'corvane.ui.signin' : 'vel.ui.login';
  return (await loadPage(name)) as SignInPage;
}
