import { useEffect, useState } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { getMenuLink } from '../menu/getMenuLink';
import type { MenuItem } from '../menu/MenuItem';
import { MegaMenuFolderItem } from './MegaMenuFolderItem';
import { MegaMenuLeafItem } from './MegaMenuLeafItem';

interface MegaMenuListProps {
  items: MenuItem[];
  initialActiveMenuItemId?: string;
  /** How many pixels of the row lie to the left of the bar. */
  offset: number;
  /** The first entry that the bar has no room for. */
  end?: number;
}

/** The row of the menu's top level, in which the entry of the current page is marked. */
export function MegaMenuList({ items, initialActiveMenuItemId, offset, end = Infinity }: MegaMenuListProps) {
  const [current, setCurrent] = useState<Pick<PageObject, 'menuItemID' | 'url'>>({
    menuItemID: initialActiveMenuItemId,
    url: navigationMgr.page?.url,
  });
  useEffect(
    () => navigationMgr.on('onNavigate', ({ page: { menuItemID, url } }) => setCurrent({ menuItemID, url })),
    [],
  );
  // Some pages don't know their menu entry, only their address.
  const isCurrent = (item: MenuItem) =>
    item.id === current.menuItemID || [current.url].flat().includes(getMenuLink(item).href);
  return (
    <ul className="mega-menu-list" style={{ marginLeft: -Math.round(offset) }}>
      {items.map((item, index) => {
        const Item = item.hasChildren ? MegaMenuFolderItem : MegaMenuLeafItem;
        return <Item key={item.id} item={item} selected={isCurrent(item)} isCut={index >= end} />;
      })}
    </ul>
  );
}
