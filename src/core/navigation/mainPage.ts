import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';

/** Whether the page shows the branch's home menu item. */
export function isMainPage(page?: Pick<PageObject, 'id' | 'menuItemID' | 'url'> | null): boolean {
  const home = authMgr.getHomeMenuItem();
  if (!home?.id || !page?.id) return false;
  // A routed page has no menu entry of its own; its address says which one it shows.
  if (page.id === 'page') return page.url === vel.getHomeLink();
  if (home.id !== page.menuItemID) return false;
  if (['feed', 'menuPage'].includes(page.id)) return home.nodeType === 'folder';
  return ['network', 'plugin', 'staticPage'].includes(page.id);
}

/** Remembers whether the current page is the main page and marks the page container while it is. */
export function updateMainPage(nav: NavigationState): void {
  nav.mainPage = nav.page && isMainPage(nav.page) ? nav.page : null;
  nav.pageContainer.classList.toggle('on-main-page', nav.mainPage !== null);
}
