import { api } from '../../core/api/api';
import { askEarly } from '../../core/api/earlyAnswer';
import type { PendingCall } from '../../core/api/PendingCall';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { MenuNode } from '../../core/records/menu';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { getHomeLink } from './appFunctions';
import { firstLook, firstPath, surePath } from './milestones';

/** Where a user's client began last, from which it is known before the menu is there. */
interface KnownHome {
  user?: string;
  path: string;
}
const KNOWN_HOME = 'known_home';

const recordPath = /^\/content\/(?:news\/(?:post|article|update|picture)\/([\w-]+)|page\/([\w-]+))(?:\/|$)/;

let begun: PendingCall<SessionInfo> | undefined;

/** Asks for a known user's session and menu, and lets the first page be prepared, while the client itself is loaded. */
export function headStart(): void {
  if (vel.native || storageMgr.getItem('no_discover')) return void firstLook.resolve();
  const path = getAskedPath();
  if (path && (authMgr.hasUser() || !appEnvironment.hasPublicArea)) firstPath.resolve(path);
  if (authMgr.hasUser()) {
    begin();
    if (path) askForRecord(path);
  } else firstLook.resolve();
}

/** Asks for the post or page that a path shows. */
function askForRecord(path: string): void {
  const [, post, page] = recordPath.exec(path) ?? [];
  // Routed pages ask in their own way.
  if (!(post || page) || featureFlags.has('ostrelan_client_pages_rework')) return;
  askEarly(post ? `posts/${post}` : `menu/${page}`);
}

/** The path of the address; for people at home, where that was the last time. */
function getAskedPath(): string | undefined {
  const { pathname } = window.location;
  if (pathname !== '/') return pathname;
  const home = storageMgr.getItem<KnownHome>(KNOWN_HOME);
  return home?.user && home.user === authMgr.getUserId() ? home.path : undefined;
}

function begin(): void {
  const isAtHome = window.location.pathname === '/';
  const menu = api.call<MenuNode>('menu');
  begun = api.discover().map(async (session) => {
    if (!session.user) {
      // Its refusal would come to whoever signs in now.
      menu.abort();
      surePath.reject();
      return session;
    }
    // Without this menu the navigation asks for one itself.
    await menu.then(authMgr.overwriteMenu, () => {});
    const home = getHomeLink();
    storageMgr.setItem(KNOWN_HOME, { user: session.user.id, path: home } satisfies KnownHome);
    firstPath.resolve(home);
    surePath.resolve(isAtHome ? home : window.location.pathname);
    return session;
  });
}

/** The answer about a known user's session: to the request that has begun early, else to a new one. */
export function renewSession(): PendingCall<SessionInfo> {
  const request = begun ?? api.discover();
  begun = undefined;
  return request;
}
