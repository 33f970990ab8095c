import type { SignInPage } from '../../core/navigation/signInPages';
import type { SessionInfo } from '../../core/records/session';
import type { TermsConfirmation } from '../../shell/errors/legalTerms';
import type { URLAction } from '../entrance/urlAction';
import type { StartSignOn } from '../sso/SSOForm';
import type { LoginView, ViewName } from './LoginView';

/** What an error brings that wants something done before somebody may go on. */
export type TemporarySession = Pick<SessionInfo, 'sessionID' | 'csrfToken' | 'user'>;

/** The sign-in page as its views and its other parts use it. */
export interface LoginHost extends SignInPage {
  /** The views by name, in the order in which they were made. */
  views: { [Name in ViewName]?: LoginView };
  /** What has to be accepted before somebody gets an account. */
  readonly termsConfirmation: TermsConfirmation | null;
  /** Parameters of a link that wait until the page is built. */
  _tempParams: URLAction | null;
  /** Makes the views, if that hasn't happened yet. */
  _prepare(): void;
  showView(name?: string, event?: Event): void;
  /** Asks for a new password in the session that the server has opened for it. */
  askForPassword(session: TemporarySession): void;
  /** Calls back once the user has accepted the terms. */
  _showTermsConfirmation: (callback: StartSignOn, force?: boolean) => unknown;
  /** Leaves the page where it was shown over the running app. */
  leave(event?: Event): Promise<void>;
}
