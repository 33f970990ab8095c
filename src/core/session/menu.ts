import { call } from '../api/call';
import { isBreakingException } from '../api/exceptions';
import type { ApiError } from '../errors/ApiError';
import type { Installation } from '../records/installation';
import type { MenuNode } from '../records/menu';
import { getInstallation, keepInstallation, resetInstallations } from './installations';
import { sessionEvents } from './sessionEvents';
import { getSessionInfo } from './sessionRecord';
import { getUserId, hasUser } from './user';

let root: MenuNode | null = null;
let nodes = new Map<string, MenuNode>();
/** The menu as the listeners know it. */
let announced = '[]';
let lastLoad: Promise<void> = Promise.resolve();
let nextLoad: Promise<void> | null = null;

/** The entries of the menu's top level, in order. */
export function getMenu(): MenuNode[] {
  return root?.children?.data ?? [];
}

/** The entry with that id, on whatever level it stands. */
export function getMenuItem(id: string): MenuNode | undefined {
  return nodes.get(id);
}

/** The entries of all levels. */
export function getAllMenuItems(): MenuNode[] {
  return [...nodes.values()];
}

/** The entry that the client opens first. */
export function getHomeMenuItem(): MenuNode | undefined {
  return getMenu()[0];
}

/** The menu once it has been loaded; visitors have that of the public area, or an empty one. */
export async function getMenuAsync(): Promise<MenuNode[]> {
  try {
    if (!root) await refreshMenu();
  } catch (error) {
    // Who must complete the profile first has no menu yet, and goes on without.
    if (!isBreakingException(error as ApiError)) throw error;
  }
  return getMenu();
}

/** Loads the menu again, one load at a time; calls that come before a load has begun share it. */
export function refreshMenu(): Promise<void> {
  if (!nextLoad) {
    nextLoad = lastLoad
      .catch(() => {})
      .then(() => {
        nextLoad = null;
        return load();
      });
    lastLoad = nextLoad;
    // Most callers don't wait for the menu, so a failure is told here.
    lastLoad.catch((error: ApiError) => console.warn('The menu could not be loaded:', error.type));
  }
  return nextLoad;
}

/** Replaces the menu by another root node. */
export function overwriteMenu(menu: MenuNode): void {
  root = menu;
  nodes = new Map();
  indexChildren(menu, 1);
  announceMenu();
}

/** Takes over a changed installation, also where it stands in the menu, which alone tells of its plugin and what is new. */
export function updateInstallation(installation: Installation): void {
  const { plugin, unreadMarker } = getInstallation(installation.id) ?? {};
  keepInstallation({ plugin, unreadMarker, ...installation });
  announceMenu();
}

/** Follows a new session answer: another user's menu goes, and a menu that is in use is loaded again. */
export function followSession(isSameUser: boolean): void {
  if (!root) return;
  if (!isSameUser) {
    root = null;
    nodes.clear();
    resetInstallations();
    announceMenu();
  }
  void refreshMenu();
}

async function load(): Promise<void> {
  const user = getUserId();
  const menu = hasUser() ? await call<MenuNode>('menu') : publicMenu();
  if (getUserId() !== user) return;
  overwriteMenu(menu);
  sessionEvents.emit('menuRefreshed', menu);
}

function publicMenu(): MenuNode {
  const data = getSessionInfo().token?.menuNodes?.data ?? [];
  return { id: 'public', children: { data, total: data.length } };
}

function indexChildren(parent: MenuNode, level: number): void {
  for (const node of parent.children?.data ?? []) {
    node.level = level;
    if (level > 1) node.parent = { id: parent.id };
    nodes.set(node.id, node);
    if (node.installation) node.installation = keepInstallation(node.installation);
    indexChildren(node, level + 1);
  }
}

function announceMenu(): void {
  const now = JSON.stringify(getMenu());
  if (now === announced) return;
  announced = now;
  sessionEvents.emit('menuChanged', getMenu());
}
