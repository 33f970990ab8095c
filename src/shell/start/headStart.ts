import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { MenuNode } from '../../core/records/menu';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { getHomeLink } from './appFunctions';
import { firstPath } from './firstPath';

let begun: PendingCall<SessionInfo> | undefined;

/** Asks for a known user's session and menu, and lets the first page be prepared, while the client itself is loaded. */
export function headStart(): void {
  if (vel.native || storageMgr.getItem('no_discover')) return;
  const { pathname } = window.location;
  // Where visitors of a public area begin, and everybody at home, is known with the menu.
  if (pathname !== '/' && (authMgr.hasUser() || !appEnvironment.hasPublicArea)) firstPath.resolve(pathname);
  if (authMgr.hasUser()) begin();
}

function begin(): void {
  const menu = api.call<MenuNode>('menu');
  begun = api.discover().map(async (session) => {
    if (!session.user) return session;
    // Without this menu the navigation asks for one itself.
    await menu.then(authMgr.overwriteMenu, () => {});
    firstPath.resolve(getHomeLink());
    return session;
  });
}

/** The answer about a known user's session: to the request that has begun early, else to a new one. */
export function renewSession(): PendingCall<SessionInfo> {
  const request = begun ?? api.discover();
  begun = undefined;
  return request;
}
