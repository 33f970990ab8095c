import { featureFlags } from '../../core/environment/featureFlags';
import '../resume/appResumeMgr';
import { api } from '../../core/api/api';
import { bridge } from '../../core/bridge/bridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { describeFailure } from '../../core/errors/describeFailure';
import { readErrorParameter } from '../../core/errors/readErrorParameter';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { PrefixedStorage } from '../../core/storage/PrefixedStorage';
import { wait } from '../../core/util/common';
import { migrateBackendUrl } from '../migration/BackendUrlMigration';
import { loadPageAhead } from '../routes/loadPageAhead';
import { checkPublicArea } from './checkPublicArea';
import { decideSession } from './decideSession';
import { firstPath } from './milestones';
import { beginStart } from './startMark';

vel.checkPublicArea = checkPublicArea;

/** Most people are signed in already, so its code comes when somebody signs in. */
vel.afterSignupStep = async (...step) => (await import('./afterSignupStep')).afterSignupStep(...step);

/** Loads the code of the first page while session and texts are on their way. */
firstPath.done(loadPageAhead);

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
  const isNeeded = vel.native === 'ios' && !bridge.isSecondShell && featureFlags.has('session_cookie');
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
  showSignInError().catch(ignoreMissing);
  void bridge.initConnectionStateDetection();
  if (vel.native) {
    zarn.load('vel.util.native').catch(ignoreMissing);
    await readDevice();
    if (await fetchCookies()) return;
  }
  try {
    await migrateBackendUrl(decideSession);
  } catch (error) {
    if (!navigationMgr.getPage()) throw error;
    console.error('Not all of the client could start', describeFailure(error));
  }
}

/** Shows the error that a sign-in at another address came back with. */
async function showSignInError(): Promise<void> {
  const error = readErrorParameter(vel.urlParameters.error ?? '');
  if (!error) return;
  await wait(100);
  const Growl = await zarn.load('vel.ui.widget.Growl');
  new Growl(error);
}
