/*
 * Draws one entry of a drop-down and, if the parent passes a ref for it, the fly-out with the
 * entry's children. The entry keeps no state: pointing at it or clicking it reports an id through
 * onTurn, and the parent answers with the ref. The fly-out loads its own list and takes its size
 * from getFlyoutLayout.
 */
import type { MouseEvent, RefObject } from 'react';
import { FLYOUT_PADDING, getFlyoutLayout, MENU_ITEM_HEIGHT } from '../menu/getFlyoutLayout';
import type { MenuItem } from '../menu/MenuItem';
import { isMenuItemClickable, isMenuItemWithoutFlyout } from '../menu/menuItemTraits';
import { useMenuItems } from '../menu/useMenuItems';
import { NavigationItem } from './NavigationItem';
import { ShowAll } from './ShowAll';

interface MegaMenuDropdownEntryProps {
  item: MenuItem;
  /** Its position in the list. */
  index: number;
  newsChannel: boolean;
  /** Holds the fly-out while that is open. */
  flyout?: RefObject<HTMLDivElement | null>;
  /** People turn to this entry; without an id, to one that has no fly-out. */
  onTurn: (id: string | undefined) => void;
  onClick: (event: MouseEvent) => void;
}

/** An entry of a drop-down; what a folder holds flies out beside it. */
export function MegaMenuDropdownEntry(props: MegaMenuDropdownEntryProps) {
  const { item, index, newsChannel, flyout, onTurn, onClick } = props;
  const hasFlyout = !isMenuItemWithoutFlyout(item);
  const clickable = isMenuItemClickable(item);
  const follow = (event: MouseEvent) => {
    // An entry that can't be followed turns to itself on a click instead, so its fly-out opens
    // without a hovering pointer, too.
    if (clickable) return onClick(event);
    event.preventDefault();
    onTurn(item.id);
  };
  const classes = ['mega-menu-subentry', newsChannel && 'news-channel', flyout && 'open'];
  return (
    <li
      className={classes.filter(Boolean).join(' ')}
      data-id={item.id}
      data-space-id={item.spaceId}
      onMouseEnter={() => onTurn(hasFlyout ? item.id : undefined)}
    >
      <NavigationItem
        item={item}
        leftIcon={newsChannel ? '•' : undefined}
        rightIcon={hasFlyout ? 'rightArrow' : undefined}
        isExpanded={hasFlyout && !clickable ? Boolean(flyout) : undefined}
        clickable={clickable}
        inMegaMenu
        onClick={follow}
      />
      {flyout && <Flyout ref={flyout} folder={item} parentIndex={index} onClick={onClick} />}
    </li>
  );
}

interface FlyoutProps extends Pick<MegaMenuDropdownEntryProps, 'onClick'> {
  ref: RefObject<HTMLDivElement | null>;
  folder: MenuItem;
  parentIndex: number;
}

function Flyout({ ref, folder, parentIndex, onClick }: FlyoutProps) {
  const list = useMenuItems(folder.id);
  // The ref stays empty until there are entries to show, so whoever holds it must expect null.
  if (!list?.length) return null;
  const { height, columns, marginTop, shouldShowMore } = getFlyoutLayout({ list, parentIndex });
  // Rounded down, so that only whole rows count once the padding is taken off.
  const rows = Math.floor((height - FLYOUT_PADDING) / MENU_ITEM_HEIGHT);
  // One column stands beside its parent entry, two take all the height there is.
  const middle = FLYOUT_PADDING / 2 + (parentIndex + 0.5) * MENU_ITEM_HEIGHT;
  // For parentIndex 2 the middle lies 2.5 entry heights below half the padding, at the centre of
  // the third entry. Taking off half the fly-out's height centres it there, and marginTop shifts
  // it from that place.
  const top = columns === 1 ? middle - height / 2 + marginTop : 0;
  // The last cell is kept for "Show all": 2 columns of 5 rows have 10 cells, so 9 entries are
  // drawn before it.
  const shown = shouldShowMore ? list.slice(0, columns * rows - 1) : list;
  return (
    <div
      ref={ref}
      className="mega-menu-flyout"
      style={{ top, height, gridTemplateRows: `repeat(${rows}, minmax(0, ${MENU_ITEM_HEIGHT}px))` }}
    >
      {shown.map((item) => (
        <NavigationItem key={item.id} item={item} inMegaMenu onClick={onClick} />
      ))}
      {shouldShowMore && <ShowAll folder={folder} onClick={onClick} />}
    </div>
  );
}
