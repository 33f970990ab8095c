/*
 * Fills `window.nativeBridge` with an object of the same shape whose members do next to nothing.
 * Callers need no check for a missing bridge: most calls return undefined, and the few questions
 * about the device get a fixed or freshly read answer. Nothing takes effect until
 * `installStubBridge` has run.
 */
import type { NativeBridge, NativeModules } from './nativeBridge';

const nothing = () => undefined;
/**
 * All events share this object. It drops the listener it is given, so code must not wait for one
 * of them to fire.
 */
const event = { addListener: nothing, preventDefault: nothing };

const modules: NativeModules = {
  platform: { getVersion: nothing, getModel: nothing },
  is: {
    // Read at each call, so `secondShell` may appear after the stub is installed; without it the
    // answer is false.
    ios: () => window.secondShell?.platform === 'ios',
    connection: { connected: () => true, wifi: () => true },
  },
  event: {
    connectionStateChange: event,
    messagePushed: event,
    keyboardWillShow: event,
    keyboardWillHide: event,
    appResumed: event,
    appPaused: event,
    backPressed: event,
  },
  launchimage: { hide: nothing },
  cv_passcode: { deviceHasPasscode: nothing, openPasscodeSettings: nothing },
  prefs: { get: nothing, set: nothing },
  display: {
    setStatusBarHidden: nothing,
    setStatusBarTransparent: nothing,
    orientation: { allowAny: nothing, forcePortrait: nothing },
  },
  utils: { canOpenURL: nothing, openURL: nothing },
  parse: {
    registerForNotifications: nothing,
    setBadgeNumber: nothing,
    push: { subscribedChannels: nothing, subscribe: nothing, unsubscribe: nothing },
  },
  contact: { select: nothing },
  tabs: { openAdvanced: nothing },
  request: { ajax: nothing },
  capture: { getImage: nothing, getVideo: nothing },
  file: { URL: nothing, base64: nothing },
  share: { item: nothing },
  notification: { toast: nothing, alert: nothing, confirm: nothing },
  logging: { debug: nothing },
  urlhandler: { urlLoaded: event },
  tools: { getURL: nothing, openURL: nothing },
};

const stubBridge: NativeBridge = { ...modules, enableDebug: nothing, fake: true };

/** Lets code that calls the native bridge run in the second phone app, which has none. */
export function installStubBridge(): void {
  window.nativeBridge = stubBridge;
}
