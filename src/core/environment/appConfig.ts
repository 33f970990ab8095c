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

/** Web addresses beside the backend's. A feature whose address is missing is left out. */
export interface WebURLs {
  /** The client itself, for links that people share; without it the address that the browser shows. */
  default?: string;
  /** A server of its own for protected files, to which the Android app may send a reader's token. */
  media?: string;
  /** The video platform's player. Addresses of videos begin with its host. */
  videoPlayer?: string;
  /** The script with which the platform puts its player into a page. */
  videoEmbedScript?: string;
  /** What that script asks for a video; its id follows at once. */
  videoPlayAPI?: string;
  /** Where the platform's pictures and files lie, whose addresses don't end like those of pictures. */
  videoImages?: string;
  videoAssets?: string;
  /** Shows an address of a profile on a map; "/?q=…" follows. */
  maps?: string;
  /** The same on iPhones, where that differs. */
  iosMaps?: string;
  /** What comes before the names that people enter as their profiles there. */
  slackProfiles?: string;
  linkedInProfiles?: string;
  /** The company's office suite, in which people can go on searching. */
  office?: string;
  /** The service that measures how fast the client is. */
  vantro?: string;
  /** The script of the chat application in whose window the client can run. */
  'workspace-chat'?: string;
}

/** Addresses and kind of the backend system. */
export interface SystemConfig {
  /** Address of the backend without a slash at the end; empty or relative for the page's own server. */
  baseURL: string;
  /** Addresses that the backend had when the client didn't yet store which one it used, the latest last. */
  formerBaseURLs?: string[];
  webURLs: WebURLs;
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
