import { featureFlags } from '../../core/environment/featureFlags';
import { Emitter } from '../../core/events/Emitter';
import type { MenuNode } from '../../core/records/menu';
import { menuApi } from '../../core/requests/clients/MenuApi';
import { authMgr } from '../../core/session/authMgr';
import { MenuItem } from './MenuItem';

const ROOT = 'root';

/** The menu for navigation that is made of components: its top level and, once they are asked for, its folders. */
export class MenuStore extends Emitter<{ menuChanged: undefined }> {
  private readonly cache = new Map<string, MenuItem[]>();
  private readonly calls = new Map<string, Promise<unknown>>();
  private etag = '';

  constructor() {
    super();
    // The session has loaded the menu before anybody asks here, and loads it again whenever something is read.
    const known = authMgr.getMenu();
    if (known.length) this.cache.set(ROOT, known.map(MenuItem.fromResponseItem));
    authMgr.on('menuRefreshed', (root) => this.takeRoot(root));
  }

  static getChildren(node: MenuNode): MenuItem[] {
    return (node.children?.data ?? []).map(MenuItem.fromResponseItem);
  }

  /** Loads the top level; one that has changed replaces everything known and is announced. */
  fetchRootMenuItem(): Promise<MenuNode> {
    return this.fetchMenuItem(ROOT, async () => {
      const root = await menuApi.getRootMenuItem();
      this.takeRoot(root);
      return root;
    });
  }

  async fetchRootMenuItems(): Promise<MenuItem[] | undefined> {
    await this.fetchRootMenuItem();
    return this.getRootMenuItems();
  }

  getRootMenuItems(): MenuItem[] | undefined {
    return this.cache.get(ROOT);
  }

  /** Loads the entries of a folder. */
  fetchSubMenuItems(id: string): Promise<MenuItem[]> {
    return this.fetchMenuItem(id, async () => {
      const items = MenuStore.getChildren(await menuApi.getMenuItem(id));
      this.cache.set(id, items);
      return items;
    });
  }

  /** The entries of a folder if they are known; what lies one level deeper is then loaded ahead. */
  getSubMenuItems(id: string, prefetch = true): MenuItem[] | undefined {
    const items = this.cache.get(id);
    if (items && prefetch) this.prefetchIfWanted(items);
    return items;
  }

  /** Runs the loader unless a load with that key is under way, whose result then serves both. */
  async fetchMenuItem<Result>(key: string, loader: () => Promise<Result>): Promise<Result> {
    const call = (this.calls.get(key) as Promise<Result> | undefined) ?? loader();
    this.calls.set(key, call);
    try {
      return await call;
    } finally {
      if (this.calls.get(key) === call) this.calls.delete(key);
    }
  }

  /** Loads what the folders among the entries hold; one that fails is loaded when it is opened. */
  prefetchChildren(items: MenuItem[]): void {
    for (const { id, hasChildren } of items) {
      if (hasChildren && !this.getSubMenuItems(id, false)) this.fetchSubMenuItems(id).catch(() => {});
    }
  }

  private takeRoot(root: MenuNode): void {
    const { etag = '' } = root;
    const isNew = etag ? etag !== this.etag : !this.cache.has(ROOT);
    this.etag = etag;
    if (!isNew) return;
    const items = MenuStore.getChildren(root);
    this.cache.clear();
    this.calls.clear();
    this.cache.set(ROOT, items);
    this.prefetchIfWanted(items);
    this.emit('menuChanged');
  }

  private prefetchIfWanted(items: MenuItem[]): void {
    if (featureFlags.has('menu_prefetch')) this.prefetchChildren(items);
  }
}

export const menuStore = new MenuStore();
