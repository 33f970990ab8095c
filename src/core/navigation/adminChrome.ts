import { zarn } from '../registry/zarn';
import { isControlPanel } from '../session/area';
import { ignoreMissing } from './ignoreMissing';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';
import { adjustBannerClass } from './pageStates';

/** Loads what the admin area puts around its pages. */
export async function loadAdminChrome(): Promise<void> {
  if (isControlPanel()) return;
  const parts = ['AdminPageHeader', 'AdminToolbar', 'vel.ui.nav.sidebar'] as const;
  await Promise.all(parts.map((name) => zarn.load(name).catch(ignoreMissing)));
}

/** Shows the page's header, sidebar and toolbar around it. */
export function showAdminChrome(nav: NavigationState, page: PageObject, sidebarStays = false): void {
  nav.docRootEl.classList.add(`page-${page.id}`);
  adjustBannerClass(nav, page);
  if (isControlPanel()) return;
  const { sidebar, toolbar } = page;
  zarn.find('AdminPageHeader')?.setPageHeader(page.header ?? page.title);
  if (sidebar?.content && !sidebarStays) {
    zarn.find('vel.ui.nav.sidebar')?.show(sidebar.header, sidebar.content);
  }
  if (toolbar?.content) zarn.find('AdminToolbar')?.show(toolbar.content);
}

/** Takes away what surrounded the page; tells whether the sidebar stays because the next page brings the same one. */
export function hideAdminChrome(nav: NavigationState, page: PageObject, next: PageObject): boolean {
  nav.docRootEl.classList.remove(`page-${page.id}`);
  if (isControlPanel()) return false;
  const { sidebar, toolbar } = page;
  if (toolbar?.content) zarn.find('AdminToolbar')?.hide();
  if (!sidebar?.content) return false;
  const stays = sidebar.content === next.sidebar?.content && sidebar.header === next.sidebar?.header;
  if (!stays) zarn.find('vel.ui.nav.sidebar')?.hide();
  return stays;
}
