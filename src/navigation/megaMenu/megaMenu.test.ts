/*
 * Checks the arithmetic behind the mega menu with tables of plain numbers: where pages begin, how
 * many rows fit, and how long a pointer may take.
 */
import { expect, test } from 'vitest';
import { getMenuPages } from './getMenuPages';
import { getRowCount } from './MegaMenuDropdown';
import { menuAimDelay } from './menuAimDelay';

// With 250 px of room, the third entry would end at 300, so a page begins at 200; the fifth would
// end 300 px past that, so the next begins at 400.
test.each([
  [[100, 100, 100], 300, [0]],
  [[100, 100, 100, 100, 100], 250, [0, 200, 400]],
  // An entry that is wider than the bar has a page of its own.
  [[400, 100, 100], 250, [0, 400]],
  [[], 250, [0]],
])('entries of %j px stand on pages of %i px that begin at %j', (widths, room, starts) => {
  expect(getMenuPages(widths, room).map(({ x }) => x)).toEqual(starts);
});

test.each([
  [185, 0],
  [768, 12],
  [800, 13],
  [2000, 14],
])('in a window %i px high a drop-down has %i rows', (height, rows) => {
  expect(getRowCount(height)).toBe(rows);
});

test.each([
  ['towards its lower end', [150, 130], 50],
  ['straight down', [100, 140], false],
  ['away from it', [80, 110], false],
  ['not at all', [100, 100], false],
])('a pointer that moves %s', (_, [x, y], delay) => {
  const flyout = document.createElement('div');
  // A detached element has no layout, so its rectangle is given here.
  flyout.getBoundingClientRect = () => new DOMRect(200, 100, 100, 200);
  expect(menuAimDelay(flyout, { x, y }, { x: 100, y: 100 }, 0)).toBe(delay);
});
