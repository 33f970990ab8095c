/*
 * Checks size and offset of fly-outs for one and two columns.
 */
import { expect, test } from 'vitest';
import { getFlyoutLayout } from './getFlyoutLayout';

test.each([
  [5, 2, { height: 256, columns: 1, marginTop: 0, shouldShowMore: false }],
  [6, 0, { height: 304, columns: 1, marginTop: 120, shouldShowMore: false }],
  [40, 3, { height: 795, columns: 2, marginTop: 24, shouldShowMore: true }],
])('%i entries beside entry %i fit into a window of 900 pixels', (items, parentIndex, layout) => {
  // Leaves 900 - 105 - 16 = 779 pixels, so 16 rows; 40 entries exceed even two columns of them.
  window.innerHeight = 900;
  const list = Array.from({ length: items });
  expect(getFlyoutLayout({ list, parentIndex })).toEqual({ items, ...layout });
});
