import { navigationMgr } from '../core/navigation/navigationMgr';
import { wait } from '../core/util/common';

/** Waits for overlays that move; until then, the navigation opens and closes no other. */
export async function whenStill(): Promise<void> {
  while (navigationMgr.isTransitioning) {
    await navigationMgr.movement;
    if (navigationMgr.isTransitioning) await wait(20);
  }
}
