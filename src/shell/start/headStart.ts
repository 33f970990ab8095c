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

/** Loads the code of the page that the address shows; most start pages are news. */
async function loadFirstPage(): Promise<void> {
  const { pathname } = window.location;
  const path = pathname === '/' ? '/content/news/home' : pathname;
  const found = await findRule({ path, askedPath: path, data: null });
  if (found && 'page' in found.rule) await loadPage(found.rule.page);
}

/** Loads the first page's code, and asks for a known user's session and menu, while the texts are on their way. */
export function headStart(): void {
  if (vel.native || storageMgr.getItem('no_discover')) return;
  if (authMgr.hasUser()) begin();
  // What visitors of a public area see first is not known yet.
  else if (appEnvironment.hasPublicArea) return;
  loadFirstPage().catch(() => {});
}

function begin(): void {
  const menu = api.call<MenuNode>('menu');
  begun = api.discover().map(async (session) => {
    // Without this menu the navigation asks for one itself.
    if (session.user) await menu.then(authMgr.overwriteMenu, () => {});
    return session;
  });
}

/** The answer about a known user's session: to the request that has begun early, else to a new one. */
export function renewSession(): PendingCall<SessionInfo> {
  const request = begun ?? api.discover();
  begun = undefined;
  return request;
}
