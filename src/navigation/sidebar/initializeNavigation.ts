import { createElement } from 'react';
import { renderToFragment } from '../../core/dom/renderToFragment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { isMegaMenuEnabled } from '../../core/session/enabledFeatures';
import type { ClientSidebar } from './ClientSidebar';

/** Builds the branch's menu around the pages: across their top, or beside them. */
export async function initializeNavigation(page?: PageObject): Promise<void> {
  if (isMegaMenuEnabled()) await initializeHorizontalNavigation();
  else await initializeSidebarNavigation(page);
}

/** Shows the menu across the top of the pages. */
export async function initializeHorizontalNavigation(): Promise<void> {
  const MegaMenu = await zarn.load('MegaMenu');
  const { page, pageContainer } = navigationMgr;
  const initialActiveMenuItemId = page?.menuItemID;
  const menu = renderToFragment(createElement(MegaMenu, { initialActiveMenuItemId }));
  // The keyboard comes to the menu before the first page, as to the later ones, which are added behind it.
  const firstPage = page?.widget?.parentElement === pageContainer ? page.widget : null;
  pageContainer.insertBefore(menu, firstPage);
}

/** The sidebar, built and in its place. */
export async function initializeSidebarNavigation(page?: PageObject): Promise<ClientSidebar> {
  const sidebar = await zarn.load('ClientSidebar');
  navigationMgr.clientSidebar = sidebar;
  await sidebar.init(vel.mobile && page);
  return sidebar;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    initializeNavigation: typeof initializeNavigation;
    initializeSidebarNavigation: typeof initializeSidebarNavigation;
  }
}
