import '../../core/session/authMgr';
import '../../core/texts/i18n';
import { Deferred } from '../../core/deferred/Deferred';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { nameEventClient } from '../../core/tracking/eventClient';
import { wait } from '../../core/util/common';
import { sizeof } from '../../core/util/sizeof';
import { undefsafe } from '../../core/util/undefsafe';
import * as appFunctions from './appFunctions';
import { headStart } from './headStart';
import { firstLook } from './milestones';
import { reload } from './reload';
import { dealWithStartFailure } from './showStartFailure';

/** So long the client waits for the answers that the first look is made of. */
const PATIENCE_MS = 100;

/** Loads the tables that say where modules live. They grow with every page, and the news do without. */
const loadTables = () => import('../modules');

/** Puts the client's globals in place, reads its configuration and lets the start functions run. */
export async function startCore(): Promise<void> {
  if (window.secondShell?.isNative()) (await import('../../core/bridge/stubBridge')).installStubBridge();
  Object.assign(window, { Deferred, undefsafe, sizeof });
  Object.assign(vel, appFunctions, { reload });
  vel.useNativeUpload = Boolean(vel.native);
  nameEventClient();
  zarn.provideLater(loadTables);
  await appEnvironment.initialize();
  zarn.initialize(headStart);
  // Running the rest of the client keeps the browser busy, so what can be shown at once comes first.
  zarn.initialize(async () => {
    // Where it is not the news that come first, the page needs them; if they get lost on the way, it asks again.
    if (firstLook.state() === 'resolved') loadTables().catch(() => {});
    await Promise.race([firstLook, wait(PATIENCE_MS)]);
    await loadMain();
  });
  zarn.initialize(startMain, true);
}

/** Loads the client itself. When its file is lost on the way, the next call asks for it again. */
const loadMain = () => import('./mainStartup');

async function startMain(): Promise<void> {
  try {
    const { mainStartup } = await loadMain();
    await mainStartup();
  } catch (error) {
    await dealWithStartFailure(error);
  }
}
