import { appEnvironment } from '../environment/appEnvironment';
import { startAddress } from '../environment/startAddress';
import { halt } from '../errors/halt';
import { type Area, vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { getMenuClasses } from '../session/enabledFeatures';
import { i18n } from '../texts/i18n';
import { followAddress } from './addressChanges';
import { toAppPath } from './addresses';
import { browserHistory } from './browserHistory';
import { followSession } from './menuChanges';
import { prepareMenus } from './menus';
import type { NavigationState } from './NavigationState';
import type { NavigationData, Router } from './PageObject';
import { routePath } from './routing';

const areaRoots: Record<Area, string> = {
  client: '/',
  admin: '/admin/',
  control: '/control/',
  access: '/access/',
};

/** Starts routing with the page that the address names; the callback runs once after the first navigation. */
export async function startNavigation(
  nav: NavigationState,
  data: NavigationData | null,
  router: Router,
  callback: () => unknown,
): Promise<void> {
  describeSession(nav);
  void prepareMenus(nav);
  followSession(nav);
  // Without a menu there is nowhere to go.
  await authMgr.getMenuAsync().catch(halt);
  nav.applyNavigationRules = router;
  nav.initialNavigationCallback = callback;
  if (!nav.useHistory) return startInMemory(nav, data);
  browserHistory.onChange((change, isCorrection) => followAddress(nav, change, isCorrection));
  followAddress(nav, 'POP', false, data);
}

/** Tells styles who is signed in and where the client is embedded. */
function describeSession({ docRootEl }: NavigationState): void {
  const { embedMode } = startAddress;
  const user = authMgr.getUser();
  if (embedMode) docRootEl.classList.add('embed-mode', `embed-env-${embedMode}`);
  docRootEl.classList.add(user ? 'loggedin' : 'loggedout', ...getMenuClasses());
  if (user) docRootEl.classList.add(`user-${user.id}`);
}

/** Opens the page of the address, which shows only the root of the area from then on. */
async function startInMemory(nav: NavigationState, data: NavigationData | null): Promise<void> {
  const path = toAppPath(window.location.pathname);
  const { search, hash } = window.location;
  // The error page tries again with the same address.
  if (vel.native || vel._haltLoadErrorOrUpdate) return routePath(nav, path, data);
  const root = areaRoots[vel.component] + (vel.minimalUI ? path : '');
  window.history.replaceState(null, '', root + (appEnvironment.isInSimulationMode ? search : ''));
  document.title = i18n.get('app.title');
  const asked = { ...(search && { search }), ...(hash && { hash }) };
  await routePath(nav, path, search || hash ? { ...data, ...asked } : data);
}
