import type { BranchConfig } from '../records/branch';
import type { Installation, Plugin } from '../records/installation';
import type { MenuNode } from '../records/menu';
import type { PagedList, Paging } from '../records/paging';
import type { Space, SpacePage } from '../records/space';
import type { User } from '../records/user';
import { path } from '../requests/path';
import { authMgr } from '../session/authMgr';
import { call } from './call';
import type { PendingCall } from './PendingCall';

/** A page's or channel's new data; a locale set to null is removed. */
export interface InstallationInput {
  contents?: { [locale: string]: NonNullable<Installation['contents']>[string] | null };
  config?: Installation['config'];
  published?: boolean | string | null;
}

export function getInstallation(id: string): PendingCall<Installation> {
  return call(path`installations/${id}`);
}

export function updateInstallation(id: string, data: InstallationInput): PendingCall<Installation> {
  return call(path`installations/${id}`, data, { type: 'PUT' });
}

export function getInstallationUsers(
  id: string,
  options?: Paging & { enabled?: boolean },
): PendingCall<PagedList<User>> {
  return call(path`installations/${id}/users`, options);
}

/** The installations of a plugin that the user manages. */
export function getManagedInstallations(query: { pluginId: string }): PendingCall<{ data: Installation[] }> {
  return call('installations/managed', query);
}

/** The plugins of which the user manages an installation. */
export function getManagablePluginTypes(): PendingCall<{ data: Plugin[] }> {
  return call('plugins/managed');
}

export function getSpace(id: string, options?: object): PendingCall<Space> {
  return call(path`spaces/${id}`, options);
}

export function getSpaces(paging?: Paging): PendingCall<SpacePage> {
  return call('spaces', paging);
}

export function createSpaceInstallation(
  spaceID: string,
  data: InstallationInput & { pluginID: string },
): PendingCall<Installation> {
  return call(path`spaces/${spaceID}/installations`, data, { type: 'POST' });
}

/** Changes settings of the branch; those not given stay. */
export function updateBranchConfig(change: Partial<BranchConfig>): PendingCall<BranchConfig> {
  return call('branch/config', change, { type: 'PUT' });
}

/** A menu entry as the server sends it, or as the menus keep it, with the id spelled their way. */
type MenuEntry = Pick<MenuNode, 'installation' | 'installationID'> & { installationId?: string };

/** The address of a plugin's own pages for an installation, or for the one behind a menu entry. */
export function getPluginLink(target: Installation | MenuEntry, kind?: string): string | undefined {
  const { installation, installationID, installationId = installationID } = target as MenuEntry;
  const found = installationId ? (installation ?? authMgr.getInstallation(installationId)) : target;
  return (found as Installation | undefined)?.links?.[kind || 'frontend']?.href;
}
