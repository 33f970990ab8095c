import { dropEarlyAnswer } from '../../core/api/earlyAnswer';
import { bridge } from '../../core/bridge/bridge';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Router } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { defaultOnError } from '../../toolkit/ui/failures';
import { applyNavigationRules } from '../routes/applyNavigationRules';
import { dealWithStartFailure } from './showStartFailure';

/** The route table; a page whose code can't be loaded ends the navigation with a message. */
const router: Router = (path, load, data) =>
  applyNavigationRules(path, load, data).catch((error: Error) => {
    if (error.name !== 'ChunkLoadError') throw error;
    defaultOnError(error);
  });

/** Shows the first page; a phone that must be locked by a passcode and isn't gets the lock page. */
export async function startNavigation(result?: unknown): Promise<void> {
  if (vel.native && featureFlags.has('check_native_passcode') && authMgr.getUser()) {
    try {
      vel._appLocked = !(await bridge.deviceHasPasscode());
    } catch (error) {
      // A phone that can't tell is treated like one without a passcode.
      vel._appLocked = true;
      defaultOnError(error as Error);
    }
  }
  // The code for what surrounds the page comes beside it.
  const surroundings = import('./afterFirstPage');
  await navigationMgr.init(null, router, () => {
    dropEarlyAnswer();
    surroundings.then(({ afterFirstPage }) => afterFirstPage(result as ApiError), dealWithStartFailure);
  });
}
