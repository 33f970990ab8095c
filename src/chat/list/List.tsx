import { type ReactNode, type RefObject, type SyntheticEvent, useRef } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { type ReadingPlace, useReadingPlace } from '../ReadingPlace';
import { type Pages, useNextPage } from './useNextPage';
import './list.css';

/** What every row has, whatever it shows. */
export type RowAttributes = Record<`data-${string}`, string> & { className: string };

interface ListProps<Entry> {
  entries: Entry[];
  /** Names the attribute in which rows carry the id of their record. */
  dataKeySuffix?: string;
  /** On desktops one row is selected; phones open what is tapped and come back to the list. */
  selectedID?: string;
  onSelect: (id: string) => void;
  renderRow: (entry: Entry, attributes: RowAttributes) => ReactNode;
  pages: Pages;
  place: ReadingPlace;
  /** Follows the rows, or stands in their place. */
  children?: ReactNode;
}

/** A list of records that loads as far as people scroll. */
export function List<Entry extends { id: string }>(props: ListProps<Entry>) {
  const { entries, dataKeySuffix = 'id', selectedID, onSelect, renderRow, pages, place, children } = props;
  const list: RefObject<HTMLDivElement | null> = useRef(null);
  useReadingPlace(place, list);
  useNextPage(list, pages);

  const choose = (event: SyntheticEvent) => {
    const id = (event.target as Element).closest('.item')?.getAttribute(`data-${dataKeySuffix}`);
    if (!id || !a11yUtil.isTriggerEvent(event.nativeEvent)) return;
    event.preventDefault();
    onSelect(id);
  };
  const getClasses = (id: string, index: number) =>
    vel.mobile
      ? 'clickable'
      : [id === selectedID && 'selected', !index && 'first', index === entries.length - 1 && 'last'];
  return (
    // biome-ignore lint/a11y/useSemanticElements: its rows are buttons.
    <div
      ref={list}
      className={`scroller ma-list${pages.hasMore ? ' more' : ''}`}
      role="list"
      aria-live="off"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls the list.
      tabIndex={0}
      onClick={choose}
      onKeyDown={choose}
    >
      {entries.map((entry, index) => {
        const classes = ['item with-arrow', getClasses(entry.id, index)].flat().filter(Boolean);
        return renderRow(entry, { className: classes.join(' '), [`data-${dataKeySuffix}`]: entry.id });
      })}
      {children}
    </div>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.List': typeof List;
  }
}
zarn.setModule('corvane.ui.widget.List', List);
