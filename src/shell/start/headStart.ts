import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { MenuNode } from '../../core/records/menu';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { findRule } from '../routes/findRule';
import { loadPage } from '../routes/loadPage';

let begun: PendingCall<SessionInfo> | undefined;

/** Loads the code of the page at the path, and lets it ask for its content. */
async function preparePage(path: string): Promise<void> {
  const request = { path, askedPath: path, data: null };
  const found = await findRule(request);
  if (!found || !('page' in found.rule)) return;
  const Page = await loadPage(found.rule.page);
  if (authMgr.hasUser() && 'prepare' in Page)
    Page.prepare?.(found.rule.data?.(found.values, request) ?? found.values);
}

/** Prepares the first page, and asks for a known user's session and menu, while the texts are on their way. */
export function headStart(): void {
  if (vel.native || storageMgr.getItem('no_discover')) return;
  const { pathname } = window.location;
  const isHome = pathname === '/';
  if (authMgr.hasUser()) begin(isHome);
  // What visitors of a public area see first is not known yet.
  else if (appEnvironment.hasPublicArea) return;
  if (!isHome) preparePage(pathname).catch(() => {});
}

function begin(isHome: boolean): void {
  const menu = api.call<MenuNode>('menu');
  begun = api.discover().map(async (session) => {
    if (!session.user) return session;
    // Without this menu the navigation asks for one itself.
    await menu.then(authMgr.overwriteMenu, () => {});
    if (isHome) preparePage(vel.getHomeLink()).catch(() => {});
    return session;
  });
}

/** The answer about a known user's session: to the request that has begun early, else to a new one. */
export function renewSession(): PendingCall<SessionInfo> {
  const request = begun ?? api.discover();
  begun = undefined;
  return request;
}
