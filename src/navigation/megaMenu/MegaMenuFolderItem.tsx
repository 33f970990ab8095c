import { type FocusEvent, type MouseEvent, useState } from 'react';
import { bridge } from '../../core/bridge/bridge';
import { usePanel } from '../../toolkit/dialog/usePanel';
import { onMenuItemClick } from '../menu/followMenuClick';
import { isMenuItemClickable, isMenuItemWithoutFlyout } from '../menu/menuItemTraits';
import { MegaMenuDropdown } from './MegaMenuDropdown';
import type { MegaMenuItemProps } from './MegaMenuLeafItem';
import { NavigationItem } from './NavigationItem';
import { useHoverIntent } from './useHoverIntent';

/**
 * A folder in the bar. What it holds drops down when people point at it; where folders have no page of their own, a click
 * or tap and the keyboard open it, too.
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
  /** The link of such a folder doesn't answer the pointer. Who clicks with a mouse has opened the folder already by pointing at it. */
  const followPointer = ({ target, currentTarget, nativeEvent }: MouseEvent) => {
    if (clickable || target !== currentTarget) return;
    if (!opened) open();
    else if ((nativeEvent as PointerEvent).pointerType === 'touch') close();
  };
  usePanel(Boolean(opened), () => {
    // Who only points at the folder may be writing elsewhere.
    if (element?.contains(document.activeElement)) element.querySelector('a')?.focus();
    close();
  });
  const closeWhenLeft = ({ relatedTarget, currentTarget }: FocusEvent) => {
    if (relatedTarget && !currentTarget.contains(relatedTarget)) close();
  };

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard follows the link.
    <li
      ref={setElement}
      className={['mega-menu-entry', opened && 'open', isCut && 'cut'].filter(Boolean).join(' ')}
      onClick={followPointer}
      onBlur={closeWhenLeft}
    >
      <NavigationItem
        item={item}
        isCurrent={selected}
        clickable={clickable}
        rightIcon={hasFlyout ? 'dropdownArrow' : undefined}
        // No key opens a folder with a page of its own; it is a link.
        isExpanded={hasFlyout && !clickable ? Boolean(opened) : undefined}
        inMegaMenu
        onClick={follow}
      />
      {opened && <MegaMenuDropdown folder={item} close={close} mirrored={opened.mirrored} />}
    </li>
  );
}
