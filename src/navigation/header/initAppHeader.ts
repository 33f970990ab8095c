/*
 * Decides at the start which header the app gets. Desktops with the `desktop_header` flag and a
 * wrapper element get a bar of their own, into which the current page header is moved. Otherwise
 * the document is marked for the older header and the separate menu module is loaded if it is
 * wanted.
 */
import { createElement } from 'react';
import { renderInto } from '../../core/dom/componentRoots';
import { domUtil } from '../../core/dom/domUtil';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isUserMenuInSidebar } from './userMenuPlace';

const { createEl } = domUtil;

/** Builds the bar above the pages, or prepares the older one, which lies over their headers. */
export async function initAppHeader(): Promise<void> {
  const wrapper = document.getElementById('wrapper');
  if (!vel.mobile && featureFlags.has('desktop_header') && wrapper) {
    await buildDesktopHeader(wrapper);
    return;
  }
  document.documentElement.classList.add('legacy-header');
  // Signed-in users need this menu unless the sidebar holds it. Visitors get it only on desktops
  // in the public area.
  const isWanted = authMgr.hasUser() ? !isUserMenuInSidebar() : !vel.mobile && vel.isPublic;
  if (!isWanted) return;
  await zarn.load('vel.ui.nav.menu');
  // Set after loading, so the menu is registered by the time others learn of it.
  navigationMgr.hasMenu = true;
}

/** Puts the bar above the pages. From then on it holds their headers, too. */
async function buildDesktopHeader(wrapper: HTMLElement): Promise<void> {
  const loggedIn = authMgr.hasUser();
  // The sign-in page has no bar.
  if (!loggedIn && !vel.isPublic) return;
  const header = createEl('div', 'app-header', null, { id: 'header', role: 'banner' });
  // Looked up before the container is exchanged below, and only among its direct children.
  const pageHeader = navigationMgr.pageHeaderContainer.querySelector(
    ':scope > :is(.page-header-wrapper, .page-header)',
  );
  wrapper.before(header);
  // Appending an element that is already in the document moves it, so the old container loses it.
  if (pageHeader) header.append(pageHeader);
  navigationMgr.pageHeaderContainer = header;
  const menu = createEl('menu', 'with-search with-launchpad', null, { id: 'menu', role: 'group' }, header);
  // The bar is in place before this wait, so page headers can go into it while the rest loads.
  const { DesktopHeader } = await import('./DesktopHeader');
  renderInto(menu, createElement(DesktopHeader, { loggedIn }));
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    initAppHeader: typeof initAppHeader;
  }
}
