import '../errors/errorMgr';
import '../modules';
import '../resume/appResumeMgr';
import { installStubBridge } from '../../core/bridge/stubBridge';
import { Deferred } from '../../core/deferred/Deferred';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { sizeof } from '../../core/util/sizeof';
import { undefsafe } from '../../core/util/undefsafe';
import { afterSignupStep } from './afterSignupStep';
import * as appFunctions from './appFunctions';
import { checkUpdateAvailable } from './checkUpdateAvailable';
import { headStart } from './headStart';
import { mainStartup } from './mainStartup';
import { nameEventClient } from './nameEventClient';
import { reload } from './reload';
import { showStartFailure } from './showStartFailure';

/** Puts the client's globals in place, reads its configuration and lets the start functions run. */
export async function startCore(): Promise<void> {
  installStubBridge();
  Object.assign(window, { Deferred, undefsafe, sizeof });
  Object.assign(vel, appFunctions, { afterSignupStep, checkUpdateAvailable, reload });
  vel.useNativeUpload = Boolean(vel.native);
  nameEventClient();
  await appEnvironment.initialize();
  zarn.initialize(headStart);
  zarn.initialize(startMain, true);
}

async function startMain(): Promise<void> {
  try {
    await mainStartup();
  } catch (error) {
    if (navigationMgr.getPage()) throw error;
    showStartFailure(error);
  }
}
