import type { Plugin } from '../records/installation';
import { getAllMenuItems, refreshMenu } from './menu';
import { changeSession, getSessionInfo } from './sessionRecord';

/** The plugins installed in the branch; callers fill in their installations. */
export function getPlugins(): Plugin[] {
  return getSessionInfo().plugins?.data ?? getPluginsOfMenu();
}

/** Not every backend lists the plugins; the menu then tells which there are, with what its installations know of them. */
function getPluginsOfMenu(): Plugin[] {
  const plugins = new Map<string, Plugin>();
  for (const { pluginID, installation } of getAllMenuItems()) {
    const id = installation?.pluginID ?? pluginID;
    if (id) plugins.set(id, { ...plugins.get(id), ...installation?.plugin, id });
  }
  return [...plugins.values()];
}

export function getPlugin(id: string): Plugin | undefined {
  return getPlugins().find((plugin) => plugin.id === id);
}

/** Whether the branch has installed the plugin. */
export function hasPlugin(id: string): boolean {
  return getPlugin(id) !== undefined;
}

/** Replaces the list; the menu follows unless only installations were filled in. */
export function overwritePlugins(plugins: Plugin[], areOthers = true): void {
  changeSession({ plugins: { data: plugins } });
  if (areOthers) void refreshMenu();
}
