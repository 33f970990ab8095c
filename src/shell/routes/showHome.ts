import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';

/** Shows the home page at the very start, so that a dialog that was asked for has a page to stand on. */
export async function showHomeFirst(): Promise<void> {
  if (navigationMgr.getPage()) return;
  await new Promise<void>((resolve) => {
    const stop = navigationMgr.on('onNavigate', () => {
      stop();
      resolve();
    });
    navigationMgr.goTo(vel.getHomeLink(), undefined, { isRedirect: true });
  });
}
