import { appEnvironment } from '../environment/appEnvironment';
import type { Platform } from '../environment/Platform';
import { vel } from '../root/vel';
import { getBranchConfig } from './branch';
import { changeSession, getSessionInfo } from './sessionRecord';

/** The version of the phone app that the branch recommends. */
export function getRecommendedAppVersion(platform: Platform = appEnvironment.platform): string | undefined {
  const config = getBranchConfig(true)?.whitelabelConfig;
  return { ios: config?.recommendedIOSVersion, android: config?.recommendedAndroidVersion, web: undefined }[
    platform
  ];
}

/** The version that an update would bring. */
export function getUpdateVersion(): string | undefined {
  return getRecommendedAppVersion();
}

/** Whether a newer version of the phone app is recommended than the one that runs. */
export function isUpdateAvailable(): boolean {
  const version = getUpdateVersion();
  if (!vel.native || !version) return false;
  return version.localeCompare(appEnvironment.version, 'en', { numeric: true }) > 0;
}

/** Whether the notice of that update has been shown. */
export function hasSeenUpdateNotification(): boolean {
  return getSessionInfo().seenUpdateVersion === getUpdateVersion();
}

export function markUpdateNotificationSeen(): void {
  changeSession({ seenUpdateVersion: getUpdateVersion() });
}
