import { bridge } from '../../core/bridge/bridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';

/** Where the client starts and where it returns to. */
export function getHomeLink(): string {
  const isSignedIn = Boolean(authMgr.getUser());
  if (!isSignedIn && !vel.isPublic) return '/';
  const home = authMgr.getHomeMenuItem();
  if (home?.nodeType === 'folder') return `/content/${home.restrictedPluginID ?? 'menu'}/${home.id}`;
  if (home?.installation) return `/content/${home.installation.pluginID}/${home.id}`;
  if (!isSignedIn || appEnvironment.getWhitelabelOption('disableProfile')) return '/about';
  return `/profile/${authMgr.getUserId()}`;
}

/** Whether a session answer brings a menu for visitors. */
export function hasPublicArea(discovered?: SessionInfo): boolean {
  return Boolean(discovered?.token?.menuNodes?.data?.length);
}

function listenToVisibility(state: DocumentVisibilityState, listener: () => void): void {
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === state) listener();
  });
}

/** Calls back whenever the client comes back to the screen. */
export function addAppResumeListener(listener: () => void): void {
  if (vel.native) bridge.addListener('appResumed', listener);
  else listenToVisibility('visible', listener);
}

/** Calls back whenever the client leaves the screen. */
export function addAppPauseListener(listener: () => void): void {
  if (vel.native) bridge.addListener('appPaused', listener);
  else listenToVisibility('hidden', listener);
}
