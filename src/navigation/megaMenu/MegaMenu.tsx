import { type ComponentType, type FocusEvent, useLayoutEffect, useRef, useState } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { debounce } from '../../core/util/common';
import { Loader } from '../../toolkit/loader/Loader';
import { useMenuItems } from '../menu/useMenuItems';
import { getMenuPages } from './getMenuPages';
import { MegaMenuList } from './MegaMenuList';
import { MegaMenuPaging } from './MegaMenuPaging';
import './megaMenu.css';

/** Pixels that the arrows take at the bar's end. */
const PAGING_WIDTH = 40;
/** Milliseconds of quiet after which a bar that changes its width is measured again. */
const QUIET_MS = 200;

interface MegaMenuProps {
  /** The menu entry of the page that is shown already. */
  initialActiveMenuItemId?: string;
}

/** The branch's menu as a bar across the top of the pages. Arrows lead through entries that it has no room for. */
export function MegaMenu({ initialActiveMenuItemId }: MegaMenuProps) {
  const translate = useTranslate();
  const items = useMenuItems();
  const row = useRef<HTMLDivElement>(null);
  const [pages, setPages] = useState([{ index: 0, x: 0 }]);
  const [chosenPage, setChosenPage] = useState(0);
  // A wider bar has fewer pages.
  const pageNumber = Math.min(chosenPage, pages.length - 1);
  const getEntries = () => [...(row.current?.querySelectorAll('.mega-menu-entry') ?? [])];

  // biome-ignore lint/correctness/useExhaustiveDependencies: other entries have other widths.
  useLayoutEffect(() => {
    const bar = row.current;
    if (!bar) return;
    const measure = () => {
      const widths = getEntries().map((entry) => entry.getBoundingClientRect().width);
      setPages(getMenuPages(widths, bar.clientWidth - PAGING_WIDTH));
    };
    measure();
    const observer = new ResizeObserver(debounce(measure, QUIET_MS));
    for (const element of [bar, ...bar.children]) observer.observe(element);
    return () => observer.disconnect();
  }, [items]);

  /** The keyboard reaches entries on other pages, too. */
  const followFocus = ({ target }: FocusEvent) => {
    const position = getEntries().findIndex((entry) => entry.contains(target));
    if (position >= 0) setChosenPage(pages.findLastIndex(({ index }) => index <= position));
  };

  return (
    <nav id="mega-menu" aria-label={translate('sidebar.title')} onFocus={followFocus}>
      <div ref={row} className="mega-menu-row">
        {items ? (
          <MegaMenuList
            items={items}
            initialActiveMenuItemId={initialActiveMenuItemId}
            offset={pages[pageNumber].x}
            end={pages[pageNumber + 1]?.index}
          />
        ) : (
          <Loader asRelative />
        )}
      </div>
      {pages.length > 1 && (
        <MegaMenuPaging onTurn={(step) => setChosenPage((pageNumber + step + pages.length) % pages.length)} />
      )}
    </nav>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    MegaMenu: ComponentType<MegaMenuProps>;
  }
}
