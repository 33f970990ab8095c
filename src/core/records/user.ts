import type { Branch } from './branch';
import type { Links } from './link';
import type { MediaImage } from './media';

export interface NotificationChannels {
  push: boolean;
  email: boolean;
}

export type NotificationSection = 'posts' | 'comments' | 'mentions' | 'chat';
export type NotificationSettings = { [Section in NotificationSection]?: NotificationChannels };

/** The user's own settings. */
export interface UserConfig {
  locale?: string;
  chatOptOut?: boolean;
  preventTracking?: boolean;
  tutorialActive?: boolean;
  signupGroupsActive?: boolean;
  notifications?: { push?: boolean; email?: boolean };
  notificationSettings?: NotificationSettings;
}

/** A colleague. */
export interface User {
  id: string;
  entityType?: 'user';
  firstName?: string;
  lastName?: string;
  userName?: { value: string };
  externalID?: string;
  created?: string;
  status?: 'activated' | 'pending' | 'deactivated';
  enabled?: boolean;
  pending?: boolean;
  chatOptOut?: boolean;
  position?: string;
  department?: string;
  location?: string;
  publicEmailAddress?: string;
  emails?: { primary?: { value: string; placeholder?: boolean } };
  phoneNumber?: string;
  profile?: { avatar?: MediaImage | null; [slug: string]: unknown };
  avatar?: MediaImage | null;
  /** Where the user was imported from. */
  source?: { name?: string };
  achievementsLevel?: { level?: number } | null;
  links?: Links;
  role?: { type?: string };
  branchRole?: string;
  groupIDs?: string[];
  tags?: string[];
  verificationCode?: { mail?: string };
  secret?: { plain?: string };
  recoveryCode?: { plain: string; expires: string };
}

/** The signed-in user, with what only the user sees. */
export interface SessionUser extends User {
  branch: Branch;
  config: UserConfig;
  rights?: string[];
  credentials?: { password?: boolean; sso?: boolean; simpleCode?: boolean };
  temporary?: boolean;
  /** Where the phone app gets push messages for the user, unless it is the usual channel. */
  pushChannel?: string;
}

/** A group of colleagues. */
export interface Group {
  id: string;
  entityType?: 'userGroup';
  name: string;
  lastName: string;
  type?: string;
  public?: boolean;
  config?: { localization?: { [locale: string]: { title?: string } } };
  users?: { total: number };
  avatar?: MediaImage | null;
  links?: Links;
}

export interface Achievement {
  id: string;
  goal: number;
  current: number;
  points: number;
  icon?: string;
}

/** What the user has reached so far. */
export interface Achievements {
  levelData: { level: number; currentPoints: number; pointsToNextLevel: number };
  achievements: Achievement[];
}
