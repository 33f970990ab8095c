import { unreadCountService } from '../links/UnreadCountService';
import { zarn } from '../registry/zarn';
import { menuApi } from '../requests/clients/MenuApi';
import { HttpStatusError } from '../requests/errors';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { ignoreMissing } from './ignoreMissing';
import { cancelAllDialogs } from './layers';
import { isMainPage, updateMainPage } from './mainPage';
import { addToolbar } from './menus';
import type { NavigationState } from './NavigationState';
import { hideAllOverlays } from './overlays';
import { goTo } from './routing';
import { isSignInPage } from './signInPages';
import { refreshTitle, updateTitle } from './titles';

/** Lets the other listeners of a change finish first. */
const PAUSE_MS = 10;

/** Keeps the shown page in line with the session, its menu and the space that is administrated. */
export function followSession(nav: NavigationState): void {
  if (authMgr.isAdminPanel() && authMgr.hasUser()) void followSpace(nav);
  if (!authMgr.isClient()) return;
  unreadCountService.on('hasUnreadsChanged', () => {
    if (!vel.mobile && authMgr.hasUser()) updateTitle(nav, nav.page);
  });
  authMgr.on('branchConfigChanged', () => {
    if (nav.mainPage) refreshTitle(nav, nav.mainPage);
  });
  authMgr.on('menuChanged', () => followMenu(nav));
}

async function followSpace(nav: NavigationState): Promise<void> {
  const spaces = await zarn.load('corvane.spaceMgr').catch(ignoreMissing);
  spaces?.on('currentSpaceChanged', () => void nav._navigate(nav._currentUrl, nav._currentData));
}

function followMenu(nav: NavigationState): void {
  // Before that, the first page is still on its way.
  if (nav.hasSidebar !== undefined) void addToolbar(nav);
  setTimeout(() => void checkVisibility(nav), PAUSE_MS);
  const { page } = nav;
  if (page && isMainPage(page) !== (nav.mainPage === page)) {
    updateMainPage(nav);
    refreshTitle(nav, page);
    nav.emit('onMainPageChange', nav.mainPage);
  }
}

/** Leaves a page that its reader may no longer see. */
async function checkVisibility(nav: NavigationState): Promise<void> {
  const { page } = nav;
  if (!page) return;
  if (!authMgr.hasUser() && !vel.isPublic && !isSignInPage(page)) {
    hideAllOverlays(nav, null, { skipTransition: true });
    cancelAllDialogs({ noAnimations: true });
    nav.hideAllTabs();
    setTimeout(() => goTo(nav, '/login', {}, { isRedirect: true }), PAUSE_MS);
    return;
  }
  const { menuItemID, menuItemData } = page;
  if (!menuItemID || !menuItemData) return;
  // A record that the page has asked for itself says nothing of its level.
  const isAtTop = menuItemData.level === 1 || menuItemData.parentID === authMgr.getBranch()?.id;
  const isVisible = isAtTop
    ? authMgr.getMenu().some(({ id }) => id === menuItemID)
    : await menuApi.getMenuItem(menuItemID).then(
        () => true,
        // A server in trouble says nothing about the page.
        (error) => !(error instanceof HttpStatusError && [403, 404].includes(error.status)),
      );
  if (!isVisible && nav.page === page) goTo(nav, vel.getHomeLink(), {}, { isRedirect: true });
}
