import { type FocusEvent, type KeyboardEvent, type MouseEvent, useState } from 'react';
import { bridge } from '../../core/bridge/bridge';
import { onMenuItemClick } from '../menu/followMenuClick';
import { isMenuItemClickable, isMenuItemWithoutFlyout } from '../menu/menuItemTraits';
import { MegaMenuDropdown } from './MegaMenuDropdown';
import type { MegaMenuItemProps } from './MegaMenuLeafItem';
import { NavigationItem } from './NavigationItem';
import { useHoverIntent } from './useHoverIntent';

/**
 * A folder in the bar. What it holds drops down when people point at it; where folders have no page of their own, the
 * keyboard opens it, too.
 */
export function MegaMenuFolderItem({ item, selected, isCut }: MegaMenuItemProps) {
  const [opened, setOpened] = useState<{ mirrored: boolean }>();
  const hasFlyout = !isMenuItemWithoutFlyout(item);
  const clickable = isMenuItemClickable(item);
  const close = () => setOpened(undefined);
  const open = () => {
    // Without a connection nothing would come.
    if (!hasFlyout || !element || !bridge.getNetworkStatus().connected) return;
    setOpened({ mirrored: element.getBoundingClientRect().left > Math.floor(window.innerWidth / 2) });
  };
  const [element, setElement] = useHoverIntent<HTMLLIElement>({ mouseenter: open, mouseleave: close });

  const follow = (event: MouseEvent) => {
    if (clickable) {
      onMenuItemClick(event);
      close();
    } else {
      event.preventDefault();
      if (opened) close();
      else open();
    }
  };
  const closeByKey = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !opened) return;
    event.stopPropagation();
    close();
    element?.querySelector('a')?.focus();
  };
  const closeWhenLeft = ({ relatedTarget, currentTarget }: FocusEvent) => {
    if (relatedTarget && !currentTarget.contains(relatedTarget)) close();
  };

  return (
    <li
      ref={setElement}
      className={['mega-menu-entry', opened && 'open', isCut && 'cut'].filter(Boolean).join(' ')}
      onKeyDown={closeByKey}
      onBlur={closeWhenLeft}
    >
      <NavigationItem
        item={item}
        isCurrent={selected}
        clickable={clickable}
        rightIcon={hasFlyout ? 'dropdownArrow' : undefined}
        inMegaMenu
        onClick={follow}
      />
      {opened && <MegaMenuDropdown folder={item} close={close} mirrored={opened.mirrored} />}
    </li>
  );
}
