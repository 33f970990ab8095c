import { api } from '../../core/api/api';
import { bridge } from '../../core/bridge/bridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { PrefixedStorage } from '../../core/storage/PrefixedStorage';
import { migrateBackendUrl } from '../migration/BackendUrlMigration';
import { decideSession } from './decideSession';
import { beginStart } from './startMark';

/** Asks the phone for its version, which requests and sign-in addresses name. */
async function readDevice(): Promise<void> {
  const device = await bridge.getDeviceInfo().catch(() => null);
  if (!device) return;
  appEnvironment.deviceInfo = device;
  if (vel.native === 'ios') document.documentElement.classList.add(`ios${device.osVersion.split('.')[0]}`);
  vel.os_version = device.osVersion;
}

/** iOS keeps the backend's cookies only after its own page was open once; true when the window goes there. */
async function fetchCookies(): Promise<boolean> {
  const isNeeded = vel.native === 'ios' && !bridge.isSecondShell && authMgr.hasFlag('session_cookie');
  if (!isNeeded || PrefixedStorage.getItem('initial_ios_cookie_redirect')) return false;
  try {
    await api.checkHealth();
  } catch {
    return false;
  }
  PrefixedStorage.setItem('initial_ios_cookie_redirect', true);
  const returnURL = encodeURIComponent(window.location.href);
  window.location.assign(`${api.getSessionsFormURL()}&returnURL=${returnURL}`);
  return true;
}

/** Starts the client once texts and the stored session are there. */
export async function mainStartup(): Promise<void> {
  beginStart();
  void bridge.initConnectionStateDetection();
  if (vel.native) {
    zarn.load('vel.util.native').catch(ignoreMissing);
    await readDevice();
    if (await fetchCookies()) return;
  }
  await migrateBackendUrl(decideSession);
}
