import type { Branch } from '../records/branch';
import type { LocalizedMap } from '../records/localized';
import type { OnboardingConfig } from '../records/onboarding';
import type { SSOConfig } from '../records/singleSignOn';
import type { Platform } from './Platform';

/** Links to the phone apps in their stores, by kind of app. */
export interface StoreLinks {
  type: string;
  links: { platform: string; link: string }[];
}

/** Options of this edition of the client. */
export interface WhitelabelOptions {
  darkLoginScreen?: boolean;
  disableAboutPageLogo?: boolean;
  disableAccountRemoval?: boolean;
  disableNativeGetLinks?: boolean;
  disableNativeRateLinks?: boolean;
  disableProfile?: boolean;
  disableRecommend?: boolean;
  /** True removes both ways to sign up. */
  disableSignupView?: boolean | ('email' | 'code')[];
  disableSupportEmail?: boolean;
  disableSupportPage?: boolean;
  hideDisabledLanguages?: boolean;
  linkColor?: string;
  showExternalLinkWarning?: boolean;
  /** Menu item id → text, or a translation key in double braces. */
  sidebarSubtitles?: Record<string, string>;
  quenlorAdjustments?: boolean;
  useInformalLanguage?: boolean;
  useSimpleIosSidebar?: boolean;
}

/** The parts around the code in the address and password of such an account. */
export interface SimpleCodeAccounts {
  emailPrefix: string;
  emailDomain: string;
  passwordPrefix: string;
}

/** Addresses and kind of the backend system. */
export interface SystemConfig {
  /** Address of the backend without a slash at the end; empty or relative for the page's own server. */
  baseURL: string;
  /** Addresses that the backend had when the client didn't yet store which one it used, the latest last. */
  formerBaseURLs?: string[];
  webURLs: { [name: string]: string | undefined };
  /** "live" is the production system. */
  type: string;
  region: string;
  systemSlug: string;
  /** Where single sign-on ends in the phone app, whose tab closes there; by default a page of the backend. */
  nativeSSOReturnURL?: string;
  /** What the accounts are made of that people got with a simple code. */
  simpleCodeAccounts?: SimpleCodeAccounts;
}

/** The file "app.json": what a build is told about the branch and the system it serves. */
export interface AppConfig {
  appSlug: string;
  appTitle: LocalizedMap<string>;
  branchSlug?: string;
  /** The branch as it was when the app was shipped. */
  branchSnapshot?: Branch;
  distConfig: { type: string; storeLinks: StoreLinks[] };
  publicArea?: { apiToken?: string; restrictedPlatforms?: Platform[] };
  system: SystemConfig;
  /** How people sign in where the server describes it; a session brings the latest description. */
  onboarding?: OnboardingConfig;
  options?: WhitelabelOptions;
  /** Signs everybody in as this user, for devices that people share. */
  autoLogin?: { user: string; password: string };
  /** The service that records sessions for analysis, and the organisation it records for. */
  sessionRecording?: { script: string; orgId: string };
  /** Single sign-on by configuration key; entries with a type are offered on the classic sign-in page. */
  ssoConfig?: Record<string, Partial<SSOConfig>>;
}

/** What holds for a record that the file lacks. */
export const defaultAppConfig: AppConfig = {
  appSlug: 'test',
  appTitle: { en_US: 'Kesmo One' },
  distConfig: { type: 'web', storeLinks: [] },
  system: { baseURL: '', webURLs: {}, type: 'test', region: 'de', systemSlug: 'testDE' },
};
