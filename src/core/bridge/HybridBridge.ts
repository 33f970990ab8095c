import type { DeviceInfo } from '../environment/appEnvironment';
import { localFilePath } from '../environment/localFilePath';
import { StatusBarStyle } from '../environment/StatusBarStyle';
import { debounce } from '../util/common';
import type { Bridge, BridgeEvents } from './bridgeTypes';
import { latestStatus, type NetworkStatus, onBrowserConnectionChange } from './NetworkStatus';
import { callNative, type DeviceContact, type NativeModules, nativeModule } from './nativeBridge';
import { openBridgeTab } from './openBridgeTab';
import { WebBridge } from './WebBridge';

const nativeEvents: { [Name in keyof BridgeEvents]?: keyof NativeModules['event'] } = {
  messagePushed: 'messagePushed',
  keyboardWillShow: 'keyboardWillShow',
  keyboardWillHide: 'keyboardWillHide',
  appResumed: 'appResumed',
  appPaused: 'appPaused',
  backButtonPressed: 'backPressed',
};

function readStatus(): NetworkStatus {
  const { connection } = nativeModule('is');
  return { connected: connection.connected(), connectionType: connection.wifi() ? 'wifi' : 'cellular' };
}

/** The device as the phone app offers it. */
export class HybridBridge implements Bridge {
  readonly isSecondShell = false;
  private readonly web = new WebBridge();
  private networkStatus: NetworkStatus = { connected: true, connectionType: 'wifi' };

  async getDeviceInfo(): Promise<DeviceInfo> {
    const platform = nativeModule('platform');
    const osVersion = await callNative<string>((...ends) => platform.getVersion(...ends));
    const model = await callNative<string>((...ends) => platform.getModel(...ends));
    return { osVersion, model };
  }

  async initConnectionStateDetection(): Promise<void> {
    this.networkStatus = readStatus();
    const check = debounce(() => {
      this.networkStatus = latestStatus(this.networkStatus, readStatus());
    }, 50);
    nativeModule('event').connectionStateChange.addListener(check, () => onBrowserConnectionChange(check));
  }

  getNetworkStatus(): NetworkStatus {
    return this.networkStatus;
  }

  async hideSplashScreen(): Promise<void> {
    nativeModule('launchimage').hide();
  }

  getLocalFilePath = localFilePath;

  async deviceHasPasscode(): Promise<boolean> {
    const passcode = nativeModule('cv_passcode');
    return new Promise((resolve) => {
      passcode.deviceHasPasscode(
        () => resolve(true),
        () => resolve(false),
      );
    });
  }

  async openPasscodeSettings(): Promise<void> {
    nativeModule('cv_passcode').openPasscodeSettings();
  }

  async setState(key: string, value: string): Promise<void> {
    nativeModule('prefs').set(key, value);
  }

  async getState(key: string): Promise<string | null> {
    const prefs = nativeModule('prefs');
    try {
      return await callNative<string | null>((...ends) => prefs.get(key, ...ends));
    } catch (error) {
      throw error instanceof Error ? error : new Error(String(error));
    }
  }

  async setStatusBarVisible(visible: boolean): Promise<void> {
    nativeModule('display').setStatusBarHidden(!visible);
  }

  async setStatusBarTransparent(transparent: boolean): Promise<void> {
    nativeModule('display').setStatusBarTransparent(transparent);
  }

  async setStatusBarStyle(style: StatusBarStyle): Promise<void> {
    const isDefault = style === StatusBarStyle.LIGHT || style === StatusBarStyle.DEFAULT;
    nativeModule('utils').setStatusBarStyle?.(isDefault ? 'default' : 'light_content');
  }

  async composeMail(mail: { to: string; subject?: string; body?: string }): Promise<void> {
    nativeModule('utils').composeMail?.(mail);
  }

  async allowAnyOrientation(): Promise<void> {
    nativeModule('display').orientation.allowAny();
  }

  async forcePortrait(): Promise<void> {
    nativeModule('display').orientation.forcePortrait();
  }

  async disableScrolling(): Promise<void> {
    nativeModule('utils').disableScrolling?.();
  }

  async registerForNotifications(): Promise<void> {
    const parse = nativeModule('parse');
    await callNative((...ends) => parse.registerForNotifications(...ends));
  }

  async setBadgeNumber(count: number): Promise<void> {
    const parse = nativeModule('parse');
    await callNative((...ends) => parse.setBadgeNumber(count, ...ends));
  }

  async getSubscribedChannels(): Promise<string[]> {
    const { push } = nativeModule('parse');
    return callNative<string[]>((...ends) => push.subscribedChannels(...ends));
  }

  async subscribe(channel: string): Promise<void> {
    const { push } = nativeModule('parse');
    await callNative((...ends) => push.subscribe(channel, ...ends));
  }

  async unsubscribe(channel: string): Promise<void> {
    const { push } = nativeModule('parse');
    await callNative((...ends) => push.unsubscribe(channel, ...ends));
  }

  async getPushStatus(): Promise<unknown> {
    const utils = nativeModule('utils');
    if (!utils.getPushStatus) throw new Error('getPushStatus is not available');
    return callNative<unknown>((...ends) => utils.getPushStatus?.(...ends));
  }

  addListener<Name extends keyof BridgeEvents>(
    name: Name,
    listener: (payload: BridgeEvents[Name]) => void,
  ): void {
    const event = nativeModule('event');
    const nativeName = nativeEvents[name];
    if (!nativeName) return;
    if (nativeName === 'backPressed') event.backPressed.preventDefault();
    event[nativeName].addListener(listener as () => void);
  }

  exitApp(leave: () => void): void {
    leave();
  }

  async pickContact(): Promise<DeviceContact> {
    const contact = nativeModule('contact');
    return callNative<DeviceContact>((...ends) => contact.select(...ends));
  }

  openGallery = this.web.openGallery;
  preloadImages = this.web.preloadImages;
  openTab = openBridgeTab;
}
