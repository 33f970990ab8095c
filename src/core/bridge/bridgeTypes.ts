import type { DeviceInfo } from '../environment/appEnvironment';
import type { StatusBarStyle } from '../environment/StatusBarStyle';
import type { BridgeTab } from './BridgeTab';
import type { GalleryItem } from './gallery';
import type { NetworkStatus } from './NetworkStatus';
import type { DeviceContact, NativeTabOptions, PushMessage } from './nativeBridge';

export interface TabOptions extends NativeTabOptions {
  navbarEnabled?: boolean;
  basicAuthDisabled?: boolean;
}

/** Events of the phone app, with what their listeners get. */
export interface BridgeEvents {
  messagePushed: PushMessage;
  statusTapped: undefined;
  keyboardWillShow: undefined;
  keyboardWillHide: undefined;
  appResumed: undefined;
  appPaused: undefined;
  /** A function that does what the button does by default: leave the app. */
  backButtonPressed: () => void;
}

/** What the device does for the client. In a browser the operations that only a phone has do nothing. */
export interface Bridge {
  /** Whether the client runs in the second kind of phone app. */
  readonly isSecondShell: boolean;
  getDeviceInfo(): Promise<DeviceInfo | null>;
  /** Begins to follow the connection; until then `getNetworkStatus` assumes one. */
  initConnectionStateDetection(): Promise<void>;
  getNetworkStatus(): NetworkStatus;
  hideSplashScreen(): Promise<void>;
  /** Address of a file that ships with the client. */
  getLocalFilePath(path: string): string;
  deviceHasPasscode(): Promise<boolean>;
  openPasscodeSettings(): Promise<void>;
  setState(key: string, value: string): Promise<void>;
  getState(key: string): Promise<string | null>;
  setStatusBarVisible(visible: boolean): Promise<void>;
  setStatusBarTransparent(transparent: boolean): Promise<void>;
  setStatusBarStyle(style: StatusBarStyle): Promise<void>;
  composeMail(mail: { to: string; subject?: string; body?: string }): Promise<void>;
  allowAnyOrientation(): Promise<void>;
  forcePortrait(): Promise<void>;
  disableScrolling(): Promise<void>;
  registerForNotifications(): Promise<void>;
  setBadgeNumber(count: number): Promise<void>;
  getSubscribedChannels(): Promise<string[]>;
  subscribe(channel: string): Promise<void>;
  unsubscribe(channel: string): Promise<void>;
  getPushStatus(): Promise<unknown>;
  addListener<Name extends keyof BridgeEvents>(
    name: Name,
    listener: (payload: BridgeEvents[Name]) => void,
  ): void;
  /** Runs the function that "backButtonPressed" handed over; only in the phone app. */
  exitApp?(leave: () => void): void;
  /** Lets the user pick a contact; rejects with the type "EXPECTED_FAILURE" when the user gives up. */
  pickContact(): Promise<DeviceContact | null>;
  /** Opens the photo viewer at that picture. */
  openGallery(items: GalleryItem[], index?: number): Promise<void>;
  preloadImages(addresses: string[]): Promise<void>;
  /** Opens an in-app browser tab; rejects in a browser. */
  openTab(options: TabOptions): Promise<BridgeTab>;
}
