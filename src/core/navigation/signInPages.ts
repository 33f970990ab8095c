import type { HypermediaLink } from '../links/HypermediaLink';
import type { SessionInfo } from '../records/session';
import { zarn } from '../registry/zarn';
import { hasOnboardingConfig } from '../session/onboarding';
import type { NavigationData, PageObject } from './PageObject';

/** How a sign-in page shows itself when it isn't asked for by its address. */
export interface SignInOptions extends NavigationData {
  asDialog?: boolean;
  asPage?: boolean;
  /** The user can't leave it without an answer. */
  preventHide?: boolean;
  /** Limits the page to one view. */
  forcedView?: string;
}

/** A sign-in page as the rest of the client uses it. */
export interface SignInPage extends PageObject {
  show(options?: SignInOptions | null): unknown;
  /** Set while the page is shown as a dialog. */
  dialog?: unknown;
  /** Continues what a link in an e-mail began. */
  handleURLAction(parameters: Record<string, string | undefined>): void;
  /** Lets a new user choose groups. */
  showGroupChooser(result: SessionInfo): Promise<void>;
  /** Whether one single sign-on is the only way in. */
  canSubmitWithoutShow(): boolean;
  /** Starts that single sign-on. */
  submitWithoutShow(event?: Event): void;
}

/** The sign-in page that the server describes. */
export interface OnboardingPage extends SignInPage {
  /** Goes on with the session of a single sign-on that ended in the phone app. */
  afterSSO(sessionID: string): void;
}

/** The sign-in page of branches whose server doesn't describe one. */
export interface LoginPage extends SignInPage {
  /** Builds the view that asks for what is missing in the profile. */
  initCompleteProfileView(link: HypermediaLink): void;
  showView(id: string): void;
}

declare module '../registry/modules' {
  interface RegistryModules {
    'corvane.ui.signin': OnboardingPage;
    'vel.ui.login': LoginPage;
    /** The sign-in page of the web access area. */
    AccessSigninPage: PageObject & { _renderCompleteProfileView(link: HypermediaLink): void };
  }
}

/** Whether the page is one of the two sign-in pages. */
export function isSignInPage(page?: Pick<PageObject, 'id'> | null): boolean {
  return page?.id === 'login' || page?.id === 'signin';
}

/** Loads the sign-in page that the branch uses. */
export function loadSignInPage(): Promise<SignInPage> {
  return zarn.load(hasOnboardingConfig() ? 'corvane.ui.signin' : 'vel.ui.login');
}
