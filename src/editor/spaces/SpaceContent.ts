/*
 * Reads and changes the menus, plugins and installations of spaces through the links that each
 * space carries. Reads go through the shared tasks under a key made of space, action and
 * parameters, so changes have to remove the matching keys before reading again. Fresh plugins are
 * also written to the session in authMgr, which other methods here read from.
 */
import { api } from '../../core/api/api';
import { linkStore } from '../../core/links/LinkStore';
import type { Installation, Plugin } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import type { Space } from '../../core/records/space';
import { authMgr } from '../../core/session/authMgr';
import { ACTION_LINKS, ALL_SPACE_ID, PLUGIN_FILTERS, type PluginFilter, SpaceRights } from './SpaceRights';
import { tasks } from './tasks';

/** What is in the spaces: their menus, and their plugins with the installations. What was read once is known. */
export abstract class SpaceContent extends SpaceRights {
  /**
   * The default stands in for a space left out, not for null: null gives undefined, as does a
   * space without a menu link.
   */
  async getMenu(space = this.currentSpace, refresh = false): Promise<MenuNode | undefined> {
    if (!space || !this.canGetMenu(space)) return undefined;
    if (refresh) forget([space.id, ALL_SPACE_ID], ACTION_LINKS.GET_MENU);
    const menu = await getOrRunLink<MenuNode>(space, ACTION_LINKS.GET_MENU);
    // Just a refreshed menu replaces the one of the session; an ordinary read leaves the session
    // alone.
    if (refresh) authMgr.overwriteMenu(menu);
    return menu;
  }

  async updateMenu(data: object, space = this.currentSpace) {
    if (!space || !this.canUpdateMenu(space)) {
      throw new Error(`Unable to update the menu of space "${space?.name}".`);
    }
    await linkStore.performActionPromise(space, ACTION_LINKS.UPDATE_MENU, { ...data });
    // Ends with the plugins read anew, so the caller gets the space and its plugins rather than
    // the menu.
    return this.updatePlugins(space);
  }

  async getPlugins(filter?: PluginFilter, space = this.currentSpace, refresh = false) {
    if (!space || !this.canGetPlugins(space)) return undefined;
    if (refresh) forget([space.id, ALL_SPACE_ID], ACTION_LINKS.GET_PLUGINS);
    const { data = [] } = await getOrRunLink<{ data?: Plugin[] }>(space, ACTION_LINKS.GET_PLUGINS);
    // Filtering comes after the cached read, so one stored answer serves all filters. The total
    // counts what passed the filter: of 5 plugins with 2 installed, the default gives 2.
    const plugins = data.filter(filter ?? PLUGIN_FILTERS.INSTALLED);
    return { data: plugins, total: plugins.length };
  }

  /** Loads the plugins of a space anew; the session has them from then on. */
  async updatePlugins(space = this.currentSpace) {
    const plugins = await this.loadPlugins(space);
    authMgr.overwritePlugins(plugins);
    return { space, plugins };
  }

  /** The installations of a plugin that the user looks after; the session's list of plugins learns of them. */
  async getInstallations(pluginID: string, space = this.currentSpace): Promise<{ data: Installation[] }> {
    if (!space) return { data: [] };
    const action = ACTION_LINKS.GET_INSTALLATIONS_ADMINISTRATED;
    const { data: found = [] } = await getOrRunLink<{ data?: Installation[] }>(space, action, { pluginID });
    const plugins = authMgr.getPlugins();
    const plugin = plugins.find(({ id }) => id === pluginID);
    if (plugin) {
      // A list the session already has wins over the one just read, but the caller still gets the
      // latter.
      const data = plugin.installations?.data?.length ? plugin.installations.data : found;
      plugin.installations = { data, total: data.length };
      authMgr.overwritePlugins(plugins, false);
    }
    return { data: found };
  }

  async getPublicInstallations(): Promise<Installation[]> {
    const found: Installation[] = [];
    // The plugins are asked one after another, which keeps the result in their order. Both the
    // plugin and the installation must be marked for the public area.
    for (const { id, availableInPublicArea } of (await this.getPlugins())?.data ?? []) {
      if (!id || !availableInPublicArea) continue;
      const { data } = await this.getInstallations(id);
      found.push(...data.filter(({ visibleInPublicArea }) => visibleInPublicArea));
    }
    return found;
  }

  async createInstallation(plugin: Plugin, data: object, space = this.currentSpace): Promise<Installation> {
    this.forgetInstallations(plugin.id, space);
    // Since data is spread last, a pluginID in it would replace the plugin's own.
    const installation = await api.createSpaceInstallation(space?.id ?? '', { pluginID: plugin.id, ...data });
    await this.updatePlugins();
    return installation;
  }

  removeInstallation(id: string): void {
    // The plugin's ID comes from the session's record, so it must be looked up before that record
    // is removed.
    this.forgetInstallations(authMgr.getInstallation(id)?.pluginID ?? '', this.currentSpace);
    authMgr.removeInstallation(id);
  }

  /**
   * Leaves the session untouched, so that a switch of spaces can still be dropped after loading.
   * If the plugins cannot be read, the list is empty.
   */
  protected async loadPlugins(space: Space | null): Promise<Plugin[]> {
    const plugins = (await this.getPlugins(PLUGIN_FILTERS.INSTALLED, space, true))?.data ?? [];
    for (const { id } of plugins) this.forgetInstallations(id, space);
    return plugins;
  }

  private forgetInstallations(pluginID: string, space: Space | null): void {
    const action = ACTION_LINKS.GET_INSTALLATIONS_ADMINISTRATED;
    forget([space?.id ?? ALL_SPACE_ID, ALL_SPACE_ID], action, { pluginID });
  }
}

/** Reads what an action of a space leads to, once for all. */
function getOrRunLink<Answer>(space: Space, action: string, parameters: Record<string, string> = {}) {
  const link = linkStore.getAction(space, action);
  if (!link) throw new Error(`Action "${action}" not found.`);
  // A stored answer would keep a changing call from being sent a second time, so other methods are
  // refused. A link without a method counts as GET.
  if ((link.data.method ?? 'GET') !== 'GET') throw new Error('Only cache GET operations!');
  return tasks.getOrRun(toKey(space.id, action, parameters), () => link.perform<Answer>(parameters));
}

function forget(spaceIDs: string[], action: string, parameters?: Record<string, string>): void {
  for (const id of spaceIDs) tasks.remove(toKey(id, action, parameters));
}

/**
 * For the space "sales", the plugin "news" gives
 * "spaces__sales__pluginID_news__installations_administrated", and a menu "spaces__sales__menu".
 * Reading and forgetting must pass the same parameters in the same order, or the keys differ.
 */
function toKey(spaceID: string, action: string, parameters: Record<string, string> = {}): string {
  const values = Object.entries(parameters).map(([name, value]) => `__${name}_${value}`);
  return `spaces__${spaceID}${values.join('')}__${action}`;
}
