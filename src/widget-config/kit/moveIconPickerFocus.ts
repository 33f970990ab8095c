/** The cells of an icon picker; in a clearable one, the first is "No icon". */
interface Cells {
  count: number;
  /** The position of the one with the focus. */
  focused: number;
  perRow: number;
  isClearable: boolean;
}

/** Where a key takes the focus: through rows and, at the ends, around the icons but never around the rows. */
export function moveIconPickerFocus(key: string, { count, focused, perRow, isClearable }: Cells): number {
  const first = isClearable ? 1 : 0;
  const last = count - 1;
  const isOnClear = isClearable && focused === 0;
  switch (key) {
    case 'Home':
      return first;
    case 'End':
      return last;
    case 'ArrowLeft':
      if (isOnClear) return focused;
      return focused > first ? focused - 1 : last;
    case 'ArrowRight':
      if (isOnClear) return focused;
      return focused < last ? focused + 1 : first;
    case 'ArrowUp':
    case 'PageUp':
      return Math.max(0, focused - perRow);
    case 'ArrowDown':
    case 'PageDown':
      return isOnClear ? first : Math.min(focused + perRow, last);
    default:
      return focused;
  }
}
