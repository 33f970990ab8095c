import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';

/** Leads home from an address that shows nothing, once its own navigation has ended; a step back finds what was before. */
export function goHome(): void {
  setTimeout(() => navigationMgr.goTo(vel.getHomeLink(), {}, { isRedirect: true }), 10);
}
