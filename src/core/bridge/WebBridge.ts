import { localFilePath } from '../environment/localFilePath';
import { webStorage } from '../storage/webStorage';
import { debounce } from '../util/common';
import type { Bridge } from './bridgeTypes';
import { openGallery } from './gallery';
import { latestStatus, type NetworkStatus, onBrowserConnectionChange } from './NetworkStatus';

const nothing = async () => {};

function readStatus(): NetworkStatus {
  return { connected: navigator.onLine, connectionType: '' };
}

/** The device as a browser offers it. */
export class WebBridge implements Bridge {
  readonly isSecondShell = false;
  private networkStatus: NetworkStatus = { connected: true, connectionType: '' };

  async initConnectionStateDetection(): Promise<void> {
    this.networkStatus = readStatus();
    onBrowserConnectionChange(
      debounce(() => {
        this.networkStatus = latestStatus(this.networkStatus, readStatus());
      }, 50),
    );
  }

  getNetworkStatus(): NetworkStatus {
    return this.networkStatus;
  }

  getLocalFilePath = localFilePath;

  async setState(key: string, value: string): Promise<void> {
    webStorage.set(key, value);
  }

  async getState(key: string): Promise<string | null> {
    return webStorage.get(key);
  }

  openGallery = openGallery;

  async openTab(): Promise<never> {
    throw new Error('Bridge.openTab is not available on Web');
  }

  getDeviceInfo = async () => null;
  deviceHasPasscode = async () => true;
  getSubscribedChannels = async () => [];
  getPushStatus = async () => [];
  pickContact = async () => null;
  addListener = () => {};
  hideSplashScreen = nothing;
  openPasscodeSettings = nothing;
  setStatusBarVisible = nothing;
  setStatusBarTransparent = nothing;
  setStatusBarStyle = nothing;
  composeMail = nothing;
  allowAnyOrientation = nothing;
  forcePortrait = nothing;
  disableScrolling = nothing;
  registerForNotifications = nothing;
  setBadgeNumber = nothing;
  subscribe = nothing;
  unsubscribe = nothing;
  preloadImages = nothing;
}
