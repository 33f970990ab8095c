import { domUtil } from '../../core/dom/domUtil';
import type { Installation, Plugin } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { createIcon } from './createIcon';

interface IconSources {
  installation?: Installation | null;
  plugin?: Plugin | null;
  /** The entry stands on a dark surface. */
  preferLightIcon?: boolean;
}

/** The icon of a menu entry: its own from the icon font, else the picture of its installation or plugin. */
export function renderMenuItemIcon(
  node: MenuNode,
  { installation, plugin, preferLightIcon }: IconSources = {},
): HTMLElement | undefined {
  if (node.config?.icon) return createIcon(node.config.icon);
  const owner = installation?.icon ? installation : plugin;
  const picture = (preferLightIcon && owner?.lightIcon) || owner?.icon;
  const src = (picture?.icon ?? picture?.original)?.url;
  return src
    ? domUtil.createEl('img', 'menu-icon', null, { 'aria-hidden': 'true', src, alt: '' })
    : undefined;
}

const rendering = { renderMenuItemIcon };

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.rendering.util': typeof rendering;
  }
}
zarn.setModule('vel.ui.rendering.util', rendering);
export default rendering;
