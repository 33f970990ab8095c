/*
 * Opens the mobile sidebar through an initializer that is loaded on demand, and tells whether a
 * sidebar is there and closed, so that it can be opened.
 */
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { ignoreMissing } from './ignoreMissing';
import type { NavigationState } from './NavigationState';

/** Opens the sidebar of the mobile layout. */
export async function openSidebar(nav: NavigationState, event?: Event): Promise<void> {
  if (!vel.mobile) return;
  if (vel.platform === 'ios' && !vel.native) event?.stopPropagation?.();
  const initialize = await zarn.load('initializeSidebarNavigation').catch(ignoreMissing);
  const sidebar = await initialize?.(nav.page);
  if (!sidebar) return;
  // Without a sidebar the flag stays as it was, and canOpenSidebar goes by it.
  nav.hasSidebar = true;
  await sidebar.open();
}

export function canOpenSidebar({ clientSidebar, hasSidebar }: NavigationState): boolean {
  return Boolean(vel.mobile && hasSidebar && clientSidebar?.widget && clientSidebar.isClosed());
}
