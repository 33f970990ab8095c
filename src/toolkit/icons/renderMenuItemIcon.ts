import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import type { Installation, Plugin } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';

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
  const hidden = { 'aria-hidden': 'true' };
  if (node.config?.icon) return domUtil.createEl('span', 'vel-icon', encodeHTML(node.config.icon), hidden);
  const owner = installation?.icon ? installation : plugin;
  const picture = (preferLightIcon && owner?.lightIcon) || owner?.icon;
  const src = (picture?.icon ?? picture?.original)?.url;
  return src ? domUtil.createEl('img', 'menu-icon', null, { ...hidden, src, alt: '' }) : undefined;
}

const rendering = { renderMenuItemIcon };

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.rendering.util': typeof rendering;
  }
}
zarn.setModule('vel.ui.rendering.util', rendering);
export default rendering;
