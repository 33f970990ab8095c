/*
 * Holds what is known of the spaces and answers what the user may do with them. Rights are not
 * computed from roles: an action is allowed if the record, or the list of spaces, carries a link
 * for it. The subclasses fill the current space, the known spaces and the list's links, and the
 * questions here read them at each call. Before the list has been read, most answers are therefore
 * no.
 */
import { Emitter } from '../../core/events/Emitter';
import { linkStore } from '../../core/links/LinkStore';
import type { Installation, Plugin } from '../../core/records/installation';
import type { Links } from '../../core/records/link';
import type { Space } from '../../core/records/space';
import { authMgr } from '../../core/session/authMgr';

export const ACTION_LINKS = {
  CREATE_SPACE: 'create_space_with_name',
  CREATE_CONTENT: 'create_content',
  DELETE_SPACE: 'delete_space',
  EDIT_SPACE: 'update_space',
  GET_MENU: 'menu',
  GET_NEWS: 'news',
  GET_PLUGINS: 'plugins',
  GET_NEXT_SPACES: 'next',
  GET_INSTALLATIONS_ADMINISTRATED: 'installations_administrated',
  MANAGE_SPACES: 'manage_spaces',
  UPDATE_MENU: 'patch_menu',
  REARRANGE_SPACES: 'set_path',
} as const;

/**
 * The values must match the keys of SpaceEvents letter by letter, including
 * "currentSpaceWillChanged".
 */
export const EVENTS = {
  CURRENT_SPACE_CHANGE_ATTEMPT: 'currentSpaceChangeAttempt',
  CURRENT_SPACE_WILL_CHANGE: 'currentSpaceWillChanged',
  CURRENT_SPACE_CHANGED: 'currentSpaceChanged',
  SPACES_CHANGED: 'spacesChanged',
} as const;

interface SpaceEvents {
  /** A listener that calls `veto` keeps the space. */
  currentSpaceChangeAttempt: { veto(): void };
  currentSpaceWillChanged: undefined;
  currentSpaceChanged: { oldValue: Space | null; newValue: Space };
  spacesChanged: undefined;
}

export type PluginFilter = (plugin: Plugin) => boolean;

export const PLUGIN_FILTERS: Record<'ALL' | 'INSTALLED', PluginFilter> = {
  ALL: () => true,
  // The total may be a number or a text: "3" gives 3. Without installations the text "undefined"
  // gives NaN, which is not above 0, so the plugin counts as not installed.
  INSTALLED: ({ installations }) => Number.parseInt(String(installations?.total), 10) > 0,
};

/**
 * An ID that the manager answers itself instead of asking the server.
 */
export const ALL_SPACE_ID = 'all';
/** The whole branch has only one of each. */
const globalPlugins = ['chat', 'network', 'surveys'];

export const can = (entity: { links?: Links } | null | undefined, action: string): boolean =>
  linkStore.hasAction(entity, action);

/** What is known of the spaces, and what the user may do in them. */
export abstract class SpaceRights extends Emitter<SpaceEvents> {
  readonly ACTION_LINKS = ACTION_LINKS;
  readonly EVENTS = EVENTS;
  readonly PLUGIN_FILTERS = PLUGIN_FILTERS;
  readonly ALL_SPACE_ID = ALL_SPACE_ID;

  /**
   * Null until a first space is shown, so the questions below must cope with that.
   */
  currentSpace: Space | null = null;
  /**
   * The first page of the list as last read from the server, without the entry for all spaces.
   */
  knownSpaces: Space[] = [];
  hasOnlyOneSpace = false;
  /** What the list of spaces offers. */
  protected listLinks: Links = {};

  get knownSpaceIds(): string[] {
    return this.knownSpaces.map(({ id }) => id);
  }

  /**
   * Being arrow functions, these keep their manager when they are handed on as plain callbacks.
   */
  isAllSpace = (id = this.currentSpace?.id): boolean => id === ALL_SPACE_ID;
  isGlobalSpace = (id = this.currentSpace?.id): boolean => id === authMgr.getBranch()?.id;
  isSpaceVisibleToAll = (space = this.currentSpace): boolean =>
    Boolean(space?.accessorIDs?.includes(authMgr.getBranch()?.id ?? ''));
  hasSpaces = (): boolean => this.knownSpaces.length > 0;

  /**
   * Wrapped as an entity, because the links of the list belong to no single space.
   */
  canCreateSpace = (): boolean => can({ links: this.listLinks }, ACTION_LINKS.CREATE_SPACE);
  canAccessManageSpaces = (): boolean => can({ links: this.listLinks }, ACTION_LINKS.MANAGE_SPACES);
  canDeleteSpace = (space = this.currentSpace): boolean => can(space, ACTION_LINKS.DELETE_SPACE);
  canEditSpace = (space = this.currentSpace): boolean => can(space, ACTION_LINKS.EDIT_SPACE);
  /**
   * Stricter than canEditSpace: the edit link must also accept this parameter.
   */
  canEditSpaceAccessors = (space = this.currentSpace): boolean =>
    Boolean(linkStore.getAction(space, ACTION_LINKS.EDIT_SPACE)?.hasParam('accessorIDs'));
  canGetMenu = (space = this.currentSpace): boolean => can(space, ACTION_LINKS.GET_MENU);
  canGetPlugins = (space = this.currentSpace): boolean => can(space, ACTION_LINKS.GET_PLUGINS);
  /**
   * The entry for all spaces carries the links of the branch, so it is ruled out by ID even if one
   * of them fits.
   */
  canUpdateMenu = (space = this.currentSpace): boolean =>
    can(space, ACTION_LINKS.UPDATE_MENU) && !this.isAllSpace(space?.id);
  canAccessNavEditor = (): boolean => this.canUpdateMenu() || (this.isAllSpace() && this.hasSpaces());
  /**
   * With all spaces shown, one known space that can be edited is enough.
   */
  canInstallPlugins = (space = this.currentSpace): boolean =>
    this.isAllSpace() ? this.isOffered(ACTION_LINKS.EDIT_SPACE) : this.canEditSpace(space);
  /**
   * "chat" fits just the space whose ID is that of the branch, while a plugin outside the list
   * above fits any known space.
   */
  canInstallPluginTo = (pluginID: string, spaceID: string): boolean =>
    globalPlugins.includes(pluginID) ? this.isGlobalSpace(spaceID) : this.knownSpaceIds.includes(spaceID);
  canRearrangeSpaces = (): boolean => this.isOffered(ACTION_LINKS.REARRANGE_SPACES);
  /**
   * With a single space there is nowhere to move it, whatever the link says.
   */
  canMoveInstallation = (installation: Installation): boolean =>
    can(installation, 'move') && !this.hasOnlyOneSpace;
  canSwitchSpaces = (): boolean => this.hasSpaces() && !this.hasOnlyOneSpace;

  /**
   * True as soon as one known space has the link, and false for an empty list.
   */
  private isOffered(action: string): boolean {
    return this.knownSpaces.some((space) => can(space, action));
  }
}
