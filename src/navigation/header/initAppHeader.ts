import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isUserMenuInSidebar } from './userMenuPlace';

/** Prepares what surrounds the page headers. */
export async function initAppHeader(): Promise<void> {
  document.documentElement.classList.add('legacy-header');
  const isWanted = authMgr.hasUser() ? !isUserMenuInSidebar() : !vel.mobile && vel.isPublic;
  if (!isWanted) return;
  await zarn.load('vel.ui.nav.menu');
  navigationMgr.hasMenu = true;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    initAppHeader: typeof initAppHeader;
  }
}
