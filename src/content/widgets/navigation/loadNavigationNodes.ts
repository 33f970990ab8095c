import { getMenuItemLinkProps, type MenuItemLinkProps } from '../../../navigation/menu/getMenuItemLinkProps';
import type { MenuItem } from '../../../navigation/menu/MenuItem';
import { MenuNodeType } from '../../../navigation/menu/MenuNodeType';
import { menuStore } from '../../../navigation/menu/menuStore';

/** An entry of the menu as a row of the tree. */
export interface NavigationNode {
  id: string;
  title: string;
  nodeType?: string;
  hasChildren: boolean;
  iconChar?: string;
  iconImageUrl?: string;
  linkAttrs: MenuItemLinkProps['attrs'];
  /** Empty until they are loaded. */
  childNodes: NavigationNode[];
}

const toNode = (item: MenuItem): NavigationNode => ({
  id: item.id,
  title: item.title,
  nodeType: item.nodeType,
  hasChildren: item.hasChildren,
  iconChar: item.icon,
  iconImageUrl: item.getLogo(true)?.icon?.url,
  linkAttrs: getMenuItemLinkProps(item).attrs,
  childNodes: [],
});

/** What the folder holds, or the menu's top level; nothing if it can't be had. */
async function loadLevel(folderID?: string): Promise<NavigationNode[]> {
  try {
    const items = folderID
      ? (menuStore.getSubMenuItems(folderID) ?? (await menuStore.fetchSubMenuItems(folderID)))
      : (menuStore.getRootMenuItems() ?? (await menuStore.fetchRootMenuItems()));
    return (items ?? []).filter(({ nodeType }) => nodeType !== MenuNodeType.DIVIDER).map(toNode);
  } catch (error) {
    console.warn('A part of the menu is missing on this page', error);
    return [];
  }
}

/** Two levels of the menu, from the folder on or from its top, so that what a row holds is there when it opens. */
export async function loadNavigationNodes(folderID?: string): Promise<NavigationNode[]> {
  const nodes = await loadLevel(folderID);
  await Promise.all(
    nodes.map(async (node) => {
      if (node.hasChildren) node.childNodes = await loadLevel(node.id);
    }),
  );
  return nodes;
}
