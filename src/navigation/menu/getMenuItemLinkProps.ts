import { i18n } from '../../core/texts/i18n';
import { getMenuLink } from './getMenuLink';
import type { MenuItem } from './MenuItem';
import { MenuNodeType } from './MenuNodeType';

/** The link of a menu entry as a component takes it. */
export interface MenuItemLinkProps {
  /** Classes that say what kind of link it is. */
  type: string[];
  attrs: {
    tabIndex: number;
    href: string;
    target?: string;
    'aria-label'?: string;
    'data-menu-item-id': string;
    'data-page-id': string;
    'data-plugin-type'?: string;
    'data-installation-id'?: string;
  };
}

/** Where a menu entry leads, with the marks by which it is found. */
export function getMenuItemLinkProps(item: MenuItem): MenuItemLinkProps {
  const { id, nodeType, title, pluginId, restrictedPluginId, installationId } = item;
  const { href, target, pageID, type } = getMenuLink(item);
  const isInstallation = nodeType === MenuNodeType.INSTALLATION;
  const isFolder = nodeType === MenuNodeType.FOLDER;
  return {
    type: type ? [type] : [],
    attrs: {
      tabIndex: 0,
      href,
      target,
      'data-menu-item-id': id,
      'data-page-id': pageID,
      ...(isFolder && { 'data-plugin-type': pluginId || restrictedPluginId }),
      ...(isInstallation && {
        'aria-label': title || i18n.get(`menu.${pluginId}`),
        'data-plugin-type': pluginId,
        'data-installation-id': installationId,
      }),
    },
  };
}
