/*
 * Draws what a folder of the menu bar holds: an optional preview, as many entries as the window
 * has room for, and a link to the rest. Pointer moves over the list and the underlay go to
 * useMenuAim, whose openId decides which entry gets the fly-out. That same id switches the
 * underlay on, through a flag in the app store. A followed link runs the menu's click handling and
 * then closes the drop-down.
 */
import { type ComponentProps, type MouseEvent, useEffect, useLayoutEffect, useRef } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import { AppStore } from '../../core/store/AppStore';
import { setDropdownUnderlayVisibility } from '../../core/store/menuSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { fitFlyoutToWindow } from '../menu/fitFlyoutToWindow';
import { onMenuItemClick } from '../menu/followMenuClick';
import { MENU_ITEM_HEIGHT } from '../menu/getFlyoutLayout';
import type { MenuItem } from '../menu/MenuItem';
import { isNewsFolder } from '../menu/menuItemTraits';
import { useMenuItems } from '../menu/useMenuItems';
import { MegaMenuDropdownEntry } from './MegaMenuDropdownEntry';
import { ShowAll } from './ShowAll';
import { useMenuAim } from './useMenuAim';
import './megaMenuDropdown.css';

const MAX_ROWS = 14;
/** Pixels of the window's height that header, menu bar and "Show all" take. */
const RESERVED_HEIGHT = 169;

/** How many entries a drop-down has room for. */
export function getRowCount(windowHeight: number): number {
  const rows = Math.floor((windowHeight - RESERVED_HEIGHT) / MENU_ITEM_HEIGHT);
  // A window lower than 169 pixels gives a negative number, and slice(0, -1) would show all
  // entries but the last instead of none. Hence the lower bound of 0; a very high window stops at
  // 14.
  return Math.min(Math.max(rows, 0), MAX_ROWS);
}

interface MegaMenuDropdownProps {
  folder: MenuItem;
  close: () => void;
  /** Opens to the left what its entries hold. */
  mirrored?: boolean;
}

/** What a folder of the bar holds, with a few words and a picture where it has them. */
export function MegaMenuDropdown({ folder, close, mirrored = false }: MegaMenuDropdownProps) {
  const { id, spaceId } = folder;
  const items = useMenuItems(id);
  const element = useRef<HTMLDivElement>(null);
  const { openId, flyout, follow, turnTo } = useMenuAim();
  // Has no dependency list, so it runs after each render and before the browser paints. The size
  // changes when the items arrive, and the element doesn't exist before that.
  useLayoutEffect(() => {
    if (element.current) fitFlyoutToWindow(element.current);
  });
  // Stands below the hooks, which have to run in each render, even while there are no items yet.
  if (!items) return null;

  const followLink = (event: MouseEvent) => {
    onMenuItemClick(event);
    close();
  };
  const isNews = isNewsFolder(folder);
  // A news folder gets no preview, even if it has a picture or a description.
  const hasPreview = !isNews && Boolean(folder.image || folder.description);
  // Read while rendering, so a resized window changes the number of rows only with the next
  // render.
  const rows = getRowCount(window.innerHeight);
  const classes = ['mega-menu-dropdown', hasPreview && 'with-preview', mirrored && 'mirrored'];
  return (
    <div
      ref={element}
      className={classes.filter(Boolean).join(' ')}
      data-folder-id={id}
      data-space-id={spaceId}
    >
      <div className="mega-menu-columns">
        {hasPreview && <Preview folder={folder} />}
        <ul className="mega-menu-entries" onMouseMove={follow}>
          {items.slice(0, rows).map((item, index) => (
            <MegaMenuDropdownEntry
              key={item.id}
              item={item}
              index={index}
              newsChannel={isNews}
              flyout={item.id === openId ? flyout : undefined}
              onTurn={turnTo}
              onClick={followLink}
            />
          ))}
        </ul>
      </div>
      {items.length > rows && <ShowAll folder={folder} onClick={followLink} />}
      <DropdownUnderlay
        isNeeded={openId !== undefined}
        onMouseMove={follow}
        onMouseEnter={() => turnTo(undefined)}
        onClick={close}
      />
    </div>
  );
}

function Preview({ folder: { title, image, description } }: { folder: MenuItem }) {
  return (
    <div className="mega-menu-preview">
      {image && <img src={sanitizeURL(image)} alt={title} />}
      <strong>{title}</strong>
      {description && (
        <div className="preview-desc-container">
          <p>{description}</p>
        </div>
      )}
    </div>
  );
}

/** Lies unseen below the drop-down, which stays open while the pointer takes the short way to a longer fly-out. */
function DropdownUnderlay({ isNeeded, ...handlers }: { isNeeded: boolean } & ComponentProps<'div'>) {
  const isVisible = useAppStore(({ menu }) => menu.dropdownUnderlayVisibility);
  useEffect(() => {
    AppStore.dispatch(setDropdownUnderlayVisibility(isNeeded));
    // Runs before the effect repeats and when the drop-down goes away. The flag lives in the store
    // and outlasts the component, so without this the underlay could still count as visible for
    // the next drop-down.
    return () => void AppStore.dispatch(setDropdownUnderlayVisibility(false));
  }, [isNeeded]);
  return isVisible && <div className="mega-menu-underlay" {...handlers} />;
}
