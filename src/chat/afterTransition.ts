import { navigationMgr } from '../core/navigation/navigationMgr';
import { wait } from '../core/util/common';

/** Waits until no overlay moves; before that, the navigation opens and closes no other. */
export async function afterTransition(): Promise<void> {
  while (navigationMgr.isTransitioning) {
    await navigationMgr.movement;
    if (navigationMgr.isTransitioning) await wait(20);
  }
}
