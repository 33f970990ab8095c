/*
 * Checks how `fitIntoRows` spreads tiles over rows, with shapes written as plain numbers so that a
 * whole gallery reads as nested lists.
 */
import { expect, test } from 'vitest';
import { fitIntoRows, type RowOptions } from './fitIntoRows';
import type { GalleryTile } from './GalleryEntry';

const tiles = (...shapes: number[]): GalleryTile[] =>
  shapes.map((aspectRatio) => ({ type: 'image', aspectRatio }));
/**
 * At 1.5 each, three tiles make 4.5 and so fill a row of 4, while two make 3 and don't.
 */
const same = (count: number) => tiles(...Array<number>(count).fill(1.5));

/** The rows as their tiles' shapes; added tiles by kind, with how many entries they stand for. */
const layOut = (given: GalleryTile[], options: Partial<RowOptions> = {}) =>
  fitIntoRows(given, { minAspectRatio: 4, ...options }).map(({ items }) =>
    items.map(({ type, title, aspectRatio }) =>
      type === 'image' ? aspectRatio : `${type} ${title ?? ''}`.trim(),
    ),
  );

const closed = { collapsible: true, collapsed: true };
const open = { collapsible: true, collapsed: false };

// With nine pictures, the first stands alone and the fourth fills the second row. Five are left
// then, so the tile in its place counts 6, itself included. With five pictures only one is left at
// that point, and it joins the row. Of eight that are all shown, the last would open a fourth row
// and goes into the third.
test.each<[string, GalleryTile[], Partial<RowOptions> | undefined, unknown]>([
  ['one wide picture', tiles(1.5), undefined, [[1.5]]],
  ['one upright picture', tiles(0.75), undefined, [[4 / 3]]],
  ['two pictures', same(2), undefined, [[1.5, 1.5]]],
  ['three pictures', same(3), undefined, [[1.5], [1.5, 1.5]]],
  ['four in the second row when one is left', same(5), undefined, [[1.5], [1.5, 1.5, 1.5, 1.5]]],
  ['many with a link', same(9), undefined, [[1.5], [1.5, 1.5, 'more 6']]],
  ['many, closed', same(9), closed, [[1.5], [1.5, 1.5, 'collapse 6']]],
  ['many, opened', same(8), open, [[1.5], [1.5, 1.5, 1.5], [1.5, 1.5, 1.5, 1.5, 'collapse']]],
  [
    'many, opened for good',
    same(7),
    { ...open, preventCollapse: true },
    [[1.5], Array(3).fill(1.5), Array(3).fill(1.5)],
  ],
  [
    'a last picture after a full row',
    same(8),
    { full: true },
    [[1.5], Array(3).fill(1.5), Array(4).fill(1.5)],
  ],
])('%s', (_, given, options, rows) => {
  expect(layOut(given, options)).toEqual(rows);
});
