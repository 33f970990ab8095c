/*
 * Checks where keys take the focus in a clearable icon picker.
 */
import { expect, test } from 'vitest';
import { moveIconPickerFocus } from './moveIconPickerFocus';

// With rows of eight, up from cell 5 gives Math.max(0, 5 - 8) = 0, the clearing cell.
test.each([
  ['ArrowDown', 0, 1],
  ['ArrowLeft', 0, 0],
  ['ArrowUp', 5, 0],
  ['ArrowRight', 29, 1],
  ['ArrowDown', 29, 29],
  ['ArrowLeft', 1, 29],
  ['PageDown', 1, 9],
  ['Home', 17, 1],
  ['End', 0, 29],
])('%s goes from cell %i to cell %i of thirty, of which the first is "No icon"', (key, focused, next) => {
  expect(moveIconPickerFocus(key, { count: 30, focused, perRow: 8, isClearable: true })).toBe(next);
});
