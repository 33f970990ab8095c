import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { sanitize } from '../../core/dom/sanitize';
import { linkStore } from '../../core/links/LinkStore';
import type { Installation, Plugin } from '../../core/records/installation';
import type { Links } from '../../core/records/link';
import type { MenuNode } from '../../core/records/menu';
import type { Space, SpacePage } from '../../core/records/space';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import {
  ACTION_LINKS,
  ALL_SPACE_ID,
  can,
  PLUGIN_FILTERS,
  type PluginFilter,
  SpaceRights,
} from './SpaceRights';
import { Tasks } from './tasks';

const STORED_ID = 'selectedSpaceID';

interface SpaceQuery {
  limit?: number;
  offset?: number;
  /** Only spaces that offer this action. */
  withAction?: string;
  suppressAllSpace?: boolean;
}

/** The spaces into which the administration divides a branch's content, and the one whose content is shown. */
export class SpaceMgr extends SpaceRights {
  private readonly allSpace: Space = { id: ALL_SPACE_ID, name: '', links: {} };
  private readonly tasks = new Tasks();
  /** Shows the space that was chosen last. */
  async start(): Promise<void> {
    const stored = storageMgr.getItem<string>(STORED_ID);
    this.allSpace.name = i18n.get('spaces.all-space-name');
    const space = await this.switchToDefaultSpace();
    if (stored && space?.id !== stored) await this.switchSpace(stored);
  }

  /** Shows another space, unless a listener refuses. Of several switches the latest one counts. */
  async switchSpace(id: string): Promise<Space | null> {
    if (this.currentSpace?.id === id) return this.currentSpace;
    let isVetoed = false;
    const veto = () => {
      isVetoed = true;
    };
    this.emit('currentSpaceChangeAttempt', { veto });
    if (isVetoed) return this.currentSpace;
    this.emitAsync('currentSpaceWillChanged');
    authMgr.resetInstallations();
    const request = this.tasks.run('spaces__current', this.requestSpace(id));
    const space = await request;
    await this.updatePlugins(space);
    if (this.tasks.get('spaces__current') !== request) return this.currentSpace;
    const oldValue = this.currentSpace;
    this.currentSpace = this.hasOnlyOneSpace ? (this.knownSpaces[0] ?? space) : space;
    storageMgr.setItem(STORED_ID, this.currentSpace.id);
    this.emitAsync('currentSpaceChanged', { oldValue, newValue: this.currentSpace });
    return this.currentSpace;
  }

  async switchToDefaultSpace(): Promise<Space | null> {
    const { data = [] } = await this.getSpaces();
    return data[0] ? this.switchSpace(data[0].id) : this.currentSpace;
  }

  /** A page of the list of spaces, led by the entry for all of them. */
  async getSpaces(query: SpaceQuery = {}, refresh = false) {
    const user = authMgr.getUser();
    if (!user || user.temporary) return {};
    const { limit = 10, offset = 0, withAction, suppressAllSpace } = query;
    const key = `spaces__all__${limit}__${offset}`;
    if (refresh) this.tasks.remove(key);
    const isNew = !this.tasks.get(key);
    const request = this.tasks.getOrRun<SpacePage>(key, () => api.getSpaces({ limit, offset }));
    const answer = await request.then(undefined, (error: unknown) => {
      this.listLinks = {};
      throw error;
    });
    this.listLinks = answer.links ?? {};
    const spaces = (answer.data ?? []).map((space) => this.sanitizeSpace(space, 'flat'));
    if (isNew && !answer.offset) this.takeFirstPage(spaces, answer.hasOnlyOneSpace);
    const withAll = suppressAllSpace || offset > 0 ? spaces : [this.allSpace, ...spaces];
    const data = withAction ? withAll.filter((space) => can(space, withAction)) : withAll;
    this.currentSpace = data.find(({ id }) => id === this.currentSpace?.id) ?? this.currentSpace;
    const total = (answer.total ?? 0) + (suppressAllSpace ? 0 : 1);
    return { data, links: answer.links, offset, limit, total };
  }

  async getSpace(id: string, refresh = false): Promise<Space> {
    if (refresh) this.tasks.remove(`spaces__${id}`);
    const space = await this.requestSpace(id);
    if (refresh && this.currentSpace?.id === id) {
      this.currentSpace = this.hasOnlyOneSpace ? (this.knownSpaces[0] ?? space) : space;
      this.emitAsync('spacesChanged');
    }
    return space;
  }

  getGlobalSpace = (refresh?: boolean) => this.getSpace(authMgr.getBranch()?.id ?? '', refresh);
  refreshSpaces = (): void => void this.getSpaces({}, true);

  async createSpace(data: object): Promise<Space> {
    if (!this.canCreateSpace()) throw new Error('Unable to create space.');
    return this.changeSpaces<Space>({ links: this.listLinks }, ACTION_LINKS.CREATE_SPACE, data);
  }

  deleteSpace(space: Space | null = this.currentSpace): Promise<unknown> {
    if (space && space === this.currentSpace) void this.switchToDefaultSpace();
    return this.changeSpaces(space, ACTION_LINKS.DELETE_SPACE);
  }

  editSpace(space: Space | null = this.currentSpace, data: object = {}): Promise<unknown> {
    return this.changeSpaces(space, ACTION_LINKS.EDIT_SPACE, data);
  }

  async getMenu(space = this.currentSpace, refresh = false): Promise<MenuNode | undefined> {
    if (!space || !this.canGetMenu(space)) return undefined;
    if (refresh) this.forget([space.id, ALL_SPACE_ID], ACTION_LINKS.GET_MENU);
    const menu = await this.getOrRunLink<MenuNode>(space, ACTION_LINKS.GET_MENU);
    if (refresh) authMgr.overwriteMenu(menu);
    return menu;
  }

  async updateMenu(data: object, space = this.currentSpace) {
    if (!space || !this.canUpdateMenu(space)) {
      throw new Error(`Unable to update the menu of space "${space?.name}".`);
    }
    await linkStore.performActionPromise(space, ACTION_LINKS.UPDATE_MENU, { ...data });
    return this.updatePlugins(space);
  }

  async getPlugins(filter?: PluginFilter, space = this.currentSpace, refresh = false) {
    if (!space || !this.canGetPlugins(space)) return undefined;
    if (refresh) this.forget([space.id, ALL_SPACE_ID], ACTION_LINKS.GET_PLUGINS);
    const answer = await this.getOrRunLink<{ data: Plugin[] }>(space, ACTION_LINKS.GET_PLUGINS);
    const data = answer.data.filter(filter ?? PLUGIN_FILTERS.INSTALLED);
    return { data, total: data.length };
  }

  /** Loads the plugins of a space anew, and forgets their installations. */
  async updatePlugins(space = this.currentSpace) {
    const plugins = (await this.getPlugins(PLUGIN_FILTERS.INSTALLED, space, true))?.data ?? [];
    for (const { id } of plugins) this.forgetInstallations(id, space);
    authMgr.overwritePlugins(plugins);
    return { space, plugins };
  }

  /** The installations of a plugin that the user looks after; the session's list of plugins learns of them. */
  async getInstallations(pluginID: string, space = this.currentSpace): Promise<{ data: Installation[] }> {
    if (!space) return { data: [] };
    const action = ACTION_LINKS.GET_INSTALLATIONS_ADMINISTRATED;
    const answer = await this.getOrRunLink<{ data: Installation[] }>(space, action, { pluginID });
    const plugins = authMgr.getPlugins();
    const plugin = plugins.find(({ id }) => id === pluginID);
    if (plugin) {
      const data = plugin.installations?.data?.length ? plugin.installations.data : answer.data;
      plugin.installations = { data, total: data.length };
      authMgr.overwritePlugins(plugins, false);
    }
    return answer;
  }

  async getPublicInstallations(): Promise<Installation[]> {
    const found: Installation[] = [];
    for (const { id, availableInPublicArea } of (await this.getPlugins())?.data ?? []) {
      if (!id || !availableInPublicArea) continue;
      const { data } = await this.getInstallations(id);
      found.push(...data.filter(({ visibleInPublicArea }) => visibleInPublicArea));
    }
    return found;
  }

  async createInstallation(plugin: Plugin, data: object, space = this.currentSpace): Promise<Installation> {
    this.forgetInstallations(plugin.id, space);
    const installation = await api.createSpaceInstallation(space?.id ?? '', { pluginID: plugin.id, ...data });
    await this.updatePlugins();
    return installation;
  }

  removeInstallation(id: string): void {
    this.forgetInstallations(authMgr.getInstallation(id)?.pluginID ?? '', this.currentSpace);
    authMgr.removeInstallation(id);
  }

  /** Cleans the name of a space, in its record. */
  sanitizeSpace(space: Space, rules: 'flat' | 'basic' = 'basic'): Space {
    space.name = sanitize(space.name, rules);
    return space;
  }

  sanitizeSpacesResponse(answer: SpacePage, rules: 'flat' | 'basic' = 'basic'): SpacePage {
    for (const space of answer.data ?? []) this.sanitizeSpace(space, rules);
    return answer;
  }

  private takeFirstPage(spaces: Space[], hasOnlyOneSpace = false): void {
    this.knownSpaces = spaces;
    this.hasOnlyOneSpace = hasOnlyOneSpace;
    if (hasOnlyOneSpace) this.currentSpace = spaces[0] ?? null;
    const { currentSpace } = this;
    if (currentSpace && !this.knownSpaceIds.includes(currentSpace.id)) void this.switchToDefaultSpace();
    this.emitAsync('spacesChanged');
  }

  private requestSpace(id: string): PendingCall<Space> {
    if (typeof id !== 'string' || !id) throw new Error(`Invalid spaceId: ${id}`);
    if (id === ALL_SPACE_ID) {
      this.allSpace.links = authMgr.getBranch(false)?.links ?? {};
      return new PendingCall<Space>().resolve(this.allSpace);
    }
    const request = () =>
      api.getSpace(id).map((space) => (space?.id ? this.sanitizeSpace(space, 'flat') : space));
    return this.tasks.getOrRun(`spaces__${id}`, request) as PendingCall<Space>;
  }

  private async changeSpaces<Answer>(
    entity: { links?: Links } | null,
    action: string,
    data: object = {},
  ): Promise<Answer> {
    const answer = await linkStore.performActionPromise<Answer>(entity, action, { ...data });
    this.refreshSpaces();
    return answer;
  }

  /** Reads what an action of a space leads to, once for all. */
  private getOrRunLink<Answer>(space: Space, action: string, parameters: Record<string, string> = {}) {
    const link = linkStore.getAction(space, action);
    if (!link) throw new Error(`Action "${action}" not found.`);
    if ((link.data.method ?? 'GET') !== 'GET') throw new Error('Only cache GET operations!');
    return this.tasks.getOrRun(toKey(space.id, action, parameters), () => link.perform<Answer>(parameters));
  }

  private forget(spaceIDs: string[], action: string, parameters?: Record<string, string>): void {
    for (const id of spaceIDs) this.tasks.remove(toKey(id, action, parameters));
  }

  private forgetInstallations(pluginID: string, space: Space | null): void {
    const action = ACTION_LINKS.GET_INSTALLATIONS_ADMINISTRATED;
    this.forget([space?.id ?? ALL_SPACE_ID, ALL_SPACE_ID], action, { pluginID });
  }
}

function toKey(spaceID: string, action: string, parameters: Record<string, string> = {}): string {
  const values = Object.entries(parameters).map(([name, value]) => `__${name}_${value}`);
  return `spaces__${spaceID}${values.join('')}__${action}`;
}

export const spaceMgr = new SpaceMgr();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.spaceMgr': SpaceMgr;
  }
}
zarn.deploy('corvane.spaceMgr', () => spaceMgr);
// The administration starts meanwhile: its pages follow the space when it is there.
zarn.initialize(() => {
  spaceMgr.start().catch((error) => console.warn('The spaces could not be loaded', error));
});
