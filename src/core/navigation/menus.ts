import { domUtil } from '../dom/domUtil';
import { appEnvironment } from '../environment/appEnvironment';
import { startAddress } from '../environment/startAddress';
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { isToolbarEnabled } from '../session/enabledFeatures';
import { loadAdminChrome } from './adminChrome';
import { ignoreMissing } from './ignoreMissing';
import type { NavigationState } from './NavigationState';
import { goTo } from './routing';

/** Loads the menus that surround the pages while the first one is on its way. */
export async function prepareMenus(nav: NavigationState): Promise<void> {
  if (startAddress.embedMode) return;
  if (authMgr.isAdminPanel() && authMgr.hasUser()) await loadAdminChrome();
  if (!authMgr.isClient()) return;
  if (!vel.mobile && (authMgr.hasUser() || vel.isPublic)) nav.hasQuickNav = true;
}

/** Shows the toolbar at the bottom of the mobile layout once the branch wants it. */
export async function addToolbar(nav: NavigationState): Promise<void> {
  if (!vel.mobile || nav.hasToolbar || !isToolbarEnabled()) return;
  nav.hasToolbar = true;
  const toolbar = await zarn.load('corvane.ui.nav.toolbar').catch(ignoreMissing);
  if (toolbar) toolbar.init();
  else nav.hasToolbar = false;
}

/** Builds header, menus and notifications after the first page. The app works without those that fail. */
export async function buildMenus(nav: NavigationState): Promise<void> {
  if (startAddress.embedMode) {
    if (startAddress.embedMode === 'sharepoint') await zarn.load('SharePointHostBridge').catch(ignoreMissing);
    return;
  }
  const hasUser = authMgr.hasUser();
  await start('initAppHeader');
  if (hasUser || vel.isPublic || !vel.mobile) nav.hasSidebar = await start('initializeNavigation', nav);
  if (hasUser) await start('initializeNotifications');
  if (nav.hasMenu) zarn.find('vel.ui.nav.menu')?.init();
  void addToolbar(nav);
  if (nav.hasQuickNav) await start('addQuickNavigation');
  if (!vel.mobile) {
    // The keyboard comes to the header before the menus.
    if (nav.page?.header) nav.pageHeaderContainer.prepend(nav.page.header);
    domUtil.on(nav.pageHeaderContainer, 'click', 'header .home-link', (event) => {
      event.preventDefault();
      goTo(nav, vel.getHomeLink());
    });
  }
}

/** Runs a start function of another module; tells whether it went well. */
async function start(
  name: 'addQuickNavigation' | 'initAppHeader' | 'initializeNavigation' | 'initializeNotifications',
  nav?: NavigationState,
): Promise<boolean> {
  try {
    await (await zarn.load(name))(nav?.page);
    return true;
  } catch (error) {
    ignoreMissing(error);
    return false;
  }
}

/** Opens the sidebar of the mobile layout. */
export async function openSidebar(nav: NavigationState, event?: Event): Promise<void> {
  if (!vel.mobile) return;
  if (appEnvironment.isIOS && !vel.native) event?.stopPropagation?.();
  const initialize = await zarn.load('initializeSidebarNavigation').catch(ignoreMissing);
  const sidebar = await initialize?.(nav.page);
  if (!sidebar) return;
  nav.hasSidebar = true;
  await sidebar.open();
}

export function canOpenSidebar({ clientSidebar, hasSidebar }: NavigationState): boolean {
  return Boolean(vel.mobile && hasSidebar && clientSidebar?.widget && clientSidebar.isClosed());
}
