import type { Links } from './link';
import type { LocalizedMap } from './localized';
import type { MediaImage } from './media';

/** A legal document that the branch shows or asks its people to confirm. */
export interface LegalItem {
  id: string;
  slug: string;
  majorVersion: number;
  minorVersion: number;
  confirmable?: boolean;
  localization: LocalizedMap<{ title: string; content?: string }>;
  showInPublic?: boolean;
  visibility?: string;
}

export interface WhitelabelConfig {
  appName?: string;
  customDistributionLink?: string;
  androidStoreLink?: string;
  iosStoreLink?: string;
  legal?: { items: LegalItem[] };
  mailLogoURL?: string;
  publicAreaAPITokenID?: string;
  useInformalLanguage?: boolean;
  useLocalePtPT?: boolean;
  useLocaleZhHK?: boolean;
  recommendedAndroidVersion?: string;
  recommendedIOSVersion?: string;
  frontendURL?: string;
  forcedSSO?: string;
}

export interface TutorialPart {
  contents: LocalizedMap<{ title?: string; content?: string; image?: MediaImage }>;
}

export interface PasswordPolicy {
  minimumLength?: number;
  minimumComplexity?: number;
}

/** The profile fields that every branch has; their labels are texts of the client. */
export const systemProfileFields = [
  'firstName',
  'lastName',
  'avatar',
  'department',
  'location',
  'position',
  'phoneNumber',
  'publicEmailAddress',
] as const;

/** A field of the people's profiles that the branch defines. */
export interface ProfileField {
  slug: string;
  type: string;
  format?: string;
  /** The icon is a character of the icon font. */
  localization?: LocalizedMap<{ title: string; icon?: string; image?: MediaImage }>;
  readOnly?: boolean;
  optional?: boolean;
  visible?: boolean;
  /** The directory can show only people with certain values of the field. */
  filterable?: boolean;
  /** The directory shows the value below the name. */
  primary?: boolean;
}

/** The branch's settings. */
export interface BranchConfig {
  backgroundImage?: MediaImage;
  backofficeLogo?: MediaImage;
  backofficeLogoCollapsed?: MediaImage;
  customCSS?: string;
  customJS?: string[];
  availableLocales?: string[];
  defaultLocale?: string;
  displayName?: string;
  localization?: LocalizedMap<{ emailFooterText?: string }>;
  whitelabelConfig?: WhitelabelConfig;
  tutorialParts?: TutorialPart[];
  commentTranslationEnabled?: boolean;
  trackingActive?: boolean;
  tutorialActive?: boolean;
  signupGroupsActive?: boolean;
  passwordPolicy?: PasswordPolicy;
  sessions?: { idletime?: Record<string, number> };
  flags?: string[];
  walkthrough_cancelled?: boolean;
  walkthrough_finished?: boolean;
  walkthrough_invitedUser?: boolean;
  walkthrough_usedApps?: boolean;
}

/** The customer organisation whose people use the client. */
export interface Branch {
  id: string;
  slug: string;
  name?: string;
  image?: MediaImage | null;
  companyID?: string;
  profileFieldsID?: string;
  profileFields?: ProfileField[];
  colors?: { backgroundColor?: string; textColor?: string };
  config?: BranchConfig;
  tags?: string[];
  links?: Links;
}
