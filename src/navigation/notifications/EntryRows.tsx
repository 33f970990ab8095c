/*
 * Draws the notification feed with only the rows near the visible part in the DOM, each placed
 * absolutely in a container as high as the whole list. A key press is turned into a target index
 * and kept in state; that makes the virtualizer render the target row, and a layout effect then
 * scrolls to it and focuses its link. While the manager has more entries, one extra row at the end
 * holds a loader that fetches them once it is rendered.
 */
import { defaultRangeExtractor, type Range, useVirtualizer } from '@tanstack/react-virtual';
import { type KeyboardEvent, useCallback, useLayoutEffect, useRef, useState } from 'react';
import type { NotificationEntry } from '../../core/records/notification';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { EntryLoader } from './EntryLoader';
import { NotificationCenterConstants } from './NotificationCenterConstants';
import { NotificationEntryRow } from './NotificationEntryRow';
import { notificationsManager } from './NotificationsManager';

const { ENTRY_HEIGHT, INBOX_CLASS, KEYS } = NotificationCenterConstants;

/**
 * This stays one and the same function across renders, because EntryLoader loads again whenever
 * its `load` prop changes.
 */
const loadMore = () => notificationsManager.loadMore();

/** What scrolls the list: on phones the page around it, elsewhere the list itself. */
export const findScroller = (element: Element | null) =>
  element?.closest<HTMLElement>(vel.mobile ? '.page-content' : `.${INBOX_CLASS}`) ?? null;

/** How many rows a key leads down or up the list, of which so many fit on a page. */
function getStep(key: string, page: number): number {
  // The infinite steps rely on the caller to clamp the result: End on row 3 of 20 gives Infinity,
  // which is cut to 19.
  const steps: [keys: readonly string[], step: number][] = [
    [KEYS.DOWN, 1],
    [KEYS.UP, -1],
    [[KEYS.PAGE_DOWN], page],
    [[KEYS.PAGE_UP], -page],
    [[KEYS.HOME], -Infinity],
    [[KEYS.END], Infinity],
  ];
  // Other keys give 0, which moveFocus takes as a sign to leave the event to the browser.
  return steps.find(([keys]) => keys.includes(key))?.[1] ?? 0;
}

/** The rows around the visible part of the list. Keys lead from one to the other, and older entries load at its end. */
export function EntryRows({ entries }: { entries: NotificationEntry[] }) {
  const translate = useTranslate();
  const list = useRef<HTMLDivElement>(null);
  // An object rather than a number, so that a key leading to the same index, such as End on the
  // last row, still triggers the effect and focuses the row again. The index -1 means that no key
  // has been used yet.
  const [focus, setFocus] = useState({ index: -1 });
  // With 20 entries and more to come the count is 21, and index 20, which has no entry, becomes
  // the loader's row with the key "older". The range extractor appends the focused row out of
  // order, hence the removal of duplicates and the sorting.
  const virtualizer = useVirtualizer<HTMLElement, HTMLDivElement>({
    count: entries.length + Number(notificationsManager.hasMore),
    getScrollElement: () => findScroller(list.current),
    getItemKey: useCallback((index: number) => entries[index]?.id ?? 'older', [entries]),
    // Only an estimate for rows not rendered so far; `measureElement` replaces it with the real
    // height.
    estimateSize: () => ENTRY_HEIGHT,
    overscan: 5,
    // The row that a key leads to must be there to take the focus.
    rangeExtractor: (range: Range) =>
      [...new Set([...defaultRangeExtractor(range), Math.max(focus.index, 0)])].sort((a, b) => a - b),
  });
  // This range leaves out the overscan, so it tells visible rows from those merely rendered. It is
  // empty until the scroller has been measured.
  const { startIndex = 0, endIndex = 0 } = virtualizer.range ?? {};

  // Runs after the target row is in the DOM. The index -1 is skipped so that the list doesn't grab
  // the focus when it appears, and `preventScroll` leaves the scrolling to the virtualizer.
  useLayoutEffect(() => {
    if (focus.index < 0) return;
    virtualizer.scrollToIndex(focus.index);
    list.current
      ?.querySelector<HTMLElement>(`[data-index="${focus.index}"] a`)
      ?.focus({ preventScroll: true });
  }, [focus, virtualizer]);

  const moveFocus = (event: KeyboardEvent) => {
    const row = (event.target as Element).closest<HTMLElement>('[data-index]');
    // The page is one row shorter than what is visible: with rows 4 to 9 on screen the step is 5,
    // so Page Down on row 4 leads to row 9, the last one in view.
    const step = getStep(event.key, endIndex - startIndex);
    if (!row || !step) return;
    event.preventDefault();
    // The upper bound is the last entry, not the last row, so keys never lead to the loader.
    setFocus({ index: Math.min(Math.max(Number(row.dataset.index) + step, 0), entries.length - 1) });
  };

  // The loader is keyed by the last entry's id because its row keeps the key "older". When older
  // entries arrive the id changes, the loader is mounted afresh and can fetch the next batch;
  // otherwise it would stay as it is and not load again.
  return (
    <div
      ref={list}
      role="feed"
      aria-live="off"
      aria-label={translate('notifications.title')}
      style={{ position: 'relative', height: virtualizer.getTotalSize() }}
      onKeyDown={moveFocus}
    >
      {virtualizer.getVirtualItems().map(({ key, index, start }) => (
        <div
          key={key}
          ref={virtualizer.measureElement}
          data-index={index}
          style={{ position: 'absolute', top: start, width: '100%' }}
        >
          {entries[index] ? (
            <NotificationEntryRow
              entry={entries[index]}
              index={index}
              inboxSize={entries.length}
              isVisible={index >= startIndex && index <= endIndex}
              isFirst={index === startIndex}
            />
          ) : (
            <EntryLoader key={entries.at(-1)?.id} load={loadMore} />
          )}
        </div>
      ))}
    </div>
  );
}
