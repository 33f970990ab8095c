import { onMenuItemClick } from '../menu/followMenuClick';
import type { MenuItem } from '../menu/MenuItem';
import { NavigationItem } from './NavigationItem';

export interface MegaMenuItemProps {
  item: MenuItem;
  selected: boolean;
  /** The bar shows at most the beginning of it, until its page is turned. */
  isCut: boolean;
}

/** An entry of the bar that holds nothing below it. */
export function MegaMenuLeafItem({ item, selected, isCut }: MegaMenuItemProps) {
  return (
    <li className={isCut ? 'mega-menu-entry cut' : 'mega-menu-entry'}>
      <NavigationItem item={item} isCurrent={selected} inMegaMenu onClick={onMenuItemClick} />
    </li>
  );
}
