import { vel } from '../root/vel';
import { isPrivilegedArea } from '../session/area';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';

/** A page as others see it on top; on mobile the open sidebar counts as one. */
export type TopPage = Omit<PageObject, 'show'>;

/** Whether the page is shown as an overlay. */
export function isOverlay(page: PageObject): boolean {
  return Boolean(page.widget?.classList.contains('overlay'));
}

/** Puts the page on top. The first full page goes below the overlays that opened before it. */
export function pushPage(nav: NavigationState, page: PageObject): void {
  if (nav.history.includes(page)) return;
  if (nav.page || isOverlay(page)) nav.history.push(page);
  else nav.history.unshift(page);
}

export function removePage(nav: NavigationState, page: PageObject): void {
  nav.history = nav.history.filter((shown) => shown !== page);
}

export function getAllOverlays(nav: NavigationState): PageObject[] {
  return nav.history.filter(isOverlay);
}

export function getTopPage(nav: NavigationState): TopPage | null {
  const top = nav.history.at(-1);
  if (vel.mobile && nav.clientSidebar && !nav.clientSidebar.isClosed() && !(top && isOverlay(top))) {
    return nav.clientSidebar;
  }
  return top ?? null;
}

export function findShownPage(nav: NavigationState, ids: string | string[] = []): PageObject | false {
  return nav.history.findLast((page) => [ids].flat().includes(page.id)) ?? false;
}

export function hasSearchOverlay(nav: NavigationState): boolean {
  // The first full page goes below an overlay with which the client has started.
  if (!vel.mobile || !nav.page || isPrivilegedArea()) return false;
  return getAllOverlays(nav).some((page) => page.widget?.matches('.searchResult, .search-widget'));
}
