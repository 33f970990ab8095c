import { useEffect, useState } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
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
  const [selectedId, setSelectedId] = useState(initialActiveMenuItemId);
  useEffect(() => navigationMgr.on('onNavigate', ({ page }) => setSelectedId(page.menuItemID)), []);
  return (
    <ul className="mega-menu-list" style={{ marginLeft: -Math.round(offset) }}>
      {items.map((item, index) => {
        const Item = item.hasChildren ? MegaMenuFolderItem : MegaMenuLeafItem;
        return <Item key={item.id} item={item} selected={item.id === selectedId} isCut={index >= end} />;
      })}
    </ul>
  );
}
