import type { NativePlatform } from '../root/vel';
import type { Rgba } from '../util/colour';

type Done<Result = void> = (result: Result) => void;
type Failed = (error?: unknown) => void;

interface NativeEvent<Payload = void> {
  addListener(listener: (payload: Payload) => void, onUnavailable?: Failed): void;
}

/** A file that was picked on the device. */
export interface NativeFile {
  uri: string;
  name?: string;
  /** "image", "video" or a media type. */
  type?: string;
}

export interface NativeTabOptions {
  url: string;
  title?: string;
  /** The tab closes as soon as it loads an address of this pattern, "*" standing for anything. */
  pattern?: string;
  [option: string]: unknown;
}

/** Where and why a native tab closed. */
export interface TabClosedEvent {
  url?: string;
  userCancelled?: boolean;
}

/** An in-app browser tab of the phone app. */
export interface NativeTab {
  closed: NativeEvent<TabClosedEvent>;
  loadFinished: NativeEvent<{ url?: string }>;
  executeJS(code: string, success?: Done<unknown>, error?: Failed): void;
  setTitle(title: string, success: Done, error: Failed): void;
  close(success: Done, error: Failed): void;
  addButton(
    options: { icon?: string; title?: string; position: 'right'; tint: Rgba },
    onTap: () => void,
  ): void;
}

export interface NativeRequest {
  type: string;
  url: string;
  data: Record<string, unknown>;
  files: NativeFile[];
  headers: Record<string, string>;
  timeout: number;
  fileUploadMethod?: 'raw';
  success(content: string, headers: Record<string, string>): void;
  error(failure: { statusCode: string | number; content: string }): void;
}

/** A push message that reached the phone. */
export interface PushMessage {
  notificationID?: string | number | null;
  /** The address to open. */
  link?: string;
}

export interface DeviceContact {
  emails?: { value: string; type?: string }[];
}

interface CaptureOptions {
  source?: 'camera' | 'gallery';
}

/** The phone app's functions by module. A build may leave modules out; an operation ends in its callbacks. */
export interface NativeModules {
  platform: {
    getVersion(success: Done<string>, error: Failed): void;
    getModel(success: Done<string>, error: Failed): void;
  };
  is: { ios(): boolean; connection: { connected(): boolean; wifi(): boolean } };
  event: {
    connectionStateChange: NativeEvent;
    messagePushed: NativeEvent<PushMessage>;
    keyboardWillShow: NativeEvent;
    keyboardWillHide: NativeEvent;
    appResumed: NativeEvent;
    appPaused: NativeEvent;
    /** Hands its listener the default action: leaving the app. */
    backPressed: NativeEvent<() => void> & { preventDefault(): void };
  };
  launchimage: { hide(): void };
  cv_passcode: { deviceHasPasscode(yes: Done, no: Done): void; openPasscodeSettings(): void };
  prefs: {
    get(key: string, success: Done<string | null>, error: Failed): void;
    set(key: string, value: string): void;
  };
  display: {
    setStatusBarHidden(hidden: boolean): void;
    setStatusBarTransparent(transparent: boolean): void;
    orientation: { allowAny(): void; forcePortrait(): void };
  };
  utils: {
    setStatusBarStyle?(style: 'default' | 'light_content'): void;
    composeMail?(mail: { to: string; subject?: string; body?: string }): void;
    disableScrolling?(): void;
    getPushStatus?(success: Done<unknown>, error: Failed): void;
    canOpenURL(url: string, yes: Done, no: Done): void;
    openURL(url: string): void;
  };
  parse: {
    registerForNotifications(success: Done, error: Failed): void;
    setBadgeNumber(count: number, success: Done, error: Failed): void;
    push: {
      subscribedChannels(success: Done<string[]>, error: Failed): void;
      subscribe(channel: string, success: Done, error: Failed): void;
      unsubscribe(channel: string, success: Done, error: Failed): void;
    };
  };
  contact: { select(success: Done<DeviceContact>, error: Failed): void };
  tabs: { openAdvanced(options: NativeTabOptions, success: Done<NativeTab>, error: Failed): void };
  request: { ajax(request: NativeRequest): void };
  capture: {
    getImage(
      options: CaptureOptions & { width: number; height: number },
      success: Done<NativeFile>,
      error: Failed,
    ): void;
    getVideo(
      options: CaptureOptions & { videoDuration?: number; videoQuality?: string },
      success: Done<NativeFile>,
      error: Failed,
    ): void;
  };
  file: {
    URL(file: NativeFile, success: Done<string>, error: Failed): void;
    base64(file: NativeFile, success: Done<string>, error: Failed): void;
  };
  share: {
    item(item: { text?: string; subject?: string; url?: string }, success: Done, error: Failed): void;
  };
  notification: {
    toast(text: string, success: Done, error: Failed): void;
    alert(title: string, message: string, success: Done, error: Failed): void;
    confirm(
      title: string,
      message: string,
      confirmTitle: string | undefined,
      cancelTitle: string | undefined,
      success: Done<boolean>,
      error: Failed,
    ): void;
  };
  logging: { debug(line: string): void };
  urlhandler: { urlLoaded: NativeEvent<{ url: string }> };
  tools: { getURL(path: string, success: Done<string>): void; openURL(url: string): void };
}

export interface NativeBridge extends Partial<NativeModules> {
  enableDebug?(): void;
  /** Set on the stand-in that does nothing. */
  fake?: boolean;
}

declare global {
  interface Window {
    /** The phone app's functions, put into the page before any of the client's code runs. */
    nativeBridge?: NativeBridge;
    /** A second kind of phone app, which has no native bridge of its own. */
    secondShell?: { isNative(): boolean; platform: NativePlatform };
  }
}

/** A module of the phone app; throws when this build of the app lacks it. */
export function nativeModule<Name extends keyof NativeModules>(name: Name): NativeModules[Name] {
  const module = window.nativeBridge?.[name];
  if (module) return module as NativeModules[Name];
  throw new TypeError(`nativeBridge.${name === 'cv_passcode' ? 'passcode' : name} is not defined`);
}

/** Turns an operation that ends in a success or an error callback into a promise. */
export function callNative<Result = void>(
  operation: (success: Done<Result>, error: Failed) => void,
): Promise<Result> {
  return new Promise((resolve, reject) => operation(resolve, reject));
}
