/** Pixels of one row of a fly-out. */
export const MENU_ITEM_HEIGHT = 48;
export const FLYOUT_PADDING = 16;

/** Pixels above the fly-outs. */
const TOP = 105;

interface FlyoutLayout {
  height: number;
  columns: 1 | 2;
  marginTop: number;
  items: number;
  shouldShowMore: boolean;
}

/** Size and place of the fly-out with these entries beside the entry that opened it, within the window's height. */
export function getFlyoutLayout({
  list,
  parentIndex,
}: {
  list: readonly unknown[];
  parentIndex: number;
}): FlyoutLayout {
  const items = list.length;
  const available = window.innerHeight - TOP - FLYOUT_PADDING;
  const rows = Math.floor(available / MENU_ITEM_HEIGHT);
  const columns = items > rows ? 2 : 1;
  const height = columns === 2 ? available : items * MENU_ITEM_HEIGHT;
  return {
    height: height + FLYOUT_PADDING,
    columns,
    marginTop: getMarginTop(items, parentIndex, rows, columns),
    items,
    shouldShowMore: items > 2 * rows,
  };
}

/** Moves the fly-out from the middle of its parent entry to where it is whole. */
function getMarginTop(items: number, parentIndex: number, rows: number, columns: 1 | 2): number {
  const start = items % 2 ? 0 : MENU_ITEM_HEIGHT / 2;
  if (columns === 2)
    return items >= parentIndex && (items / 2) % 2 === 1 ? start - MENU_ITEM_HEIGHT / 2 : start;
  const last = Math.floor(items / 2) + parentIndex;
  if (items < parentIndex) return last >= rows ? start - (last + 1 - rows) * MENU_ITEM_HEIGHT : start;
  const above = Math.max(Math.floor((items - 1) / 2) - parentIndex, 0);
  const below = last > rows ? last + 1 - rows : 0;
  return start + (above - below) * MENU_ITEM_HEIGHT;
}
