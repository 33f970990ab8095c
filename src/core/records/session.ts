import type { Plugin } from './installation';
import type { LinkRecord } from './link';
import type { MenuNode } from './menu';
import type { OnboardingConfig } from './onboarding';
import type { Group, SessionUser } from './user';

/** The server's answer to a sign-in and to every rediscovery of the session. */
export interface SessionInfo {
  sessionID?: string;
  csrfToken?: string;
  user?: SessionUser;
  app?: { onboarding?: OnboardingConfig };
  groups?: { total: number; data?: Group[] };
  /** The menu of the public area, for visitors without a session. */
  token?: { menuNodes?: { data: MenuNode[] } };
  userSearchLink?: LinkRecord;
  /** The plugins that are installed in the branch. */
  plugins?: { data: Plugin[] };
  versions?: { backend?: string };
}
