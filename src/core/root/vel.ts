import type { ApiError } from '../errors/ApiError';
import type { LinkRecord } from '../records/link';
import type { SessionInfo } from '../records/session';
import type { Namespace } from '../registry/modules';

export type Area = 'client' | 'admin' | 'control' | 'access';
export type NativePlatform = 'ios' | 'android';
export type BrowserId = 'moz' | 'edge' | 'msie' | 'safari' | 'chrome';

/** What the client knows of itself and its surroundings. */
export interface VelState {
  buildHash: string;
  version: string;
  commitHash: string;
  /** Says that the client can't start; the host page has it. */
  showStartNotice(): void;
  platform: NativePlatform | 'web';
  /** The phone app's platform, false in a browser. */
  native: NativePlatform | false;
  /** Phones, tablets and narrow screens have the mobile layout: drawer, overlays, navigation in memory. */
  mobile: boolean;
  /** Only phones and narrow screens: a tablet has the mobile layout, but room for more. */
  compact: boolean;
  /** People can swipe and pull, also on the touch screen of a desktop computer. */
  touch: boolean;
  browser?: BrowserId;
  simulated?: string;
  _classes?: string[];
  os?: string;
  component: Area;
  minimalUI?: boolean;
  adminpanel?: boolean;
  publicMode?: boolean;
  urlParameters: Record<string, string | undefined>;
  isPublic?: boolean;
  os_version?: string;
  appState?: 'active' | 'paused';
  eventClient?: string;
  useNativeUpload?: boolean;
  loading?: boolean;
  /**
   * What the address bar says, without the markers of dialogs and the image viewer. Written with `addressPath`, before the
   * page has come, and missing on phones.
   */
  currentURL?: string;
  _haltLoadErrorOrUpdate?: ApiError;
  _appLocked?: boolean;
  _skipResume?: boolean;
  _localeChangedByUser?: boolean;
  /** Styles in place of the branch's own, for previews of them. */
  _customCSS?: string;
  /** The pending link to complete the profile, with the error that asked for it. */
  _completeProfileLink?: { entity?: ApiError; data: LinkRecord } | null;
  _globalSearch?: (HTMLElement & { dispose?: () => void }) | null;
  /** Open dialogs by id, the newest last. */
  _dialogs: Record<string, OpenDialog>;
  /** Open native tabs by id. */
  _nativeTabs?: Record<string, { close(): void }>;
}

/** A dialog as others see it while it is open. */
export interface OpenDialog {
  widget: HTMLElement;
  _inner: HTMLElement;
  options: {
    /** The kind of its entry in the browser's history. */
    type?: 'alert' | 'confirm' | 'select';
    noAnimations?: boolean;
    /** Whether it holds work that closing would lose. */
    hasChanged?: () => boolean;
    /** What has changed in it is there again after a restart of the client. */
    outlivesRestart?: boolean;
    [option: string]: unknown;
  };
  hide(): void;
  cancel?(): void;
  trapFocus?(): void;
  untrapFocus?(): void;
}

/** The functions that the application's main module puts on the root object. */
export interface VelFunctions {
  getHomeLink(): string;
  hasPublicArea(discovered?: SessionInfo): boolean;
  checkPublicArea(discovered?: SessionInfo): boolean;
  afterSignupStep(
    result?: SessionInfo | null,
    sessionID?: string,
    onDone?: (result: SessionInfo) => void,
    onFail?: (error?: ApiError) => void,
  ): Promise<void>;
  addAppResumeListener(listener: () => void): void;
  addAppPauseListener(listener: () => void): void;
  checkUpdateAvailable(): void;
  reload(): void;
}

export type Vel = VelState & VelFunctions & Namespace<'vel'>;

declare global {
  interface Window {
    vel: Vel;
    corvane: Namespace<'corvane'>;
  }
}

window.vel ??= {} as Vel;
window.corvane ??= {} as Namespace<'corvane'>;

/** The root object; the host page creates it before any module runs. */
export const vel: Vel = window.vel;
vel.urlParameters ??= {};
vel._dialogs ??= {};
vel.component ??= 'client';
