import type { GalleryTile } from './GalleryEntry';

interface GalleryRow {
  items: GalleryTile[];
  /** Width of the row divided by its height. */
  aspectRatio: number;
}

export interface RowOptions {
  /** A row is full when the shapes of its tiles add up to this. */
  minAspectRatio: number;
  /** The reader can open and close the gallery in place. */
  collapsible?: boolean;
  collapsed?: boolean;
  /** An opened gallery stays open. */
  preventCollapse?: boolean;
  /** Shows all rows of a gallery that can't be closed. */
  full?: boolean;
}

/** The shape of a tile that has a row to itself, unless it is wider. */
const SINGLE = 4 / 3;

/** Lays tiles out in rows; a gallery that doesn't show everything ends after two, with a tile that counts the rest. */
export function fitIntoRows(tiles: GalleryTile[], options: RowOptions): GalleryRow[] {
  const { minAspectRatio, collapsible, collapsed, preventCollapse, full } = options;
  const rows: GalleryRow[] = [{ items: [], aspectRatio: 0 }];
  const openRow = () => rows.push({ items: [], aspectRatio: 0 });
  const isCut = collapsible ? collapsed : !full;

  for (const [index, tile] of tiles.entries()) {
    const rest = tiles.length - index - 1;
    // A picture that is last and would have a row to itself goes into the full row before.
    const joinsOthers = rest === 0 && rows.length > 1 && tile.type !== 'video' && tile.type !== 'attachment';
    if (joinsOthers && rows.at(-1)?.items.length === 0) rows.pop();
    const row = rows[rows.length - 1];
    // Two entries stand side by side.
    const standsAlone = index === 0 && rest !== 1;
    const aspectRatio = standsAlone ? Math.max(tile.aspectRatio, SINGLE) : tile.aspectRatio;
    row.items.push({ ...tile, aspectRatio });
    row.aspectRatio += aspectRatio;

    if (rest === 0) {
      if (!collapsible || collapsed || preventCollapse) break;
      row.items.push({ type: 'collapse', aspectRatio: 1 });
      row.aspectRatio += 1;
    } else if (standsAlone) openRow();
    else if (row.aspectRatio >= minAspectRatio) {
      const isSecond = rows.length === 2;
      // There is room for a single one that is left.
      if (isSecond && rest === 1) continue;
      if (isSecond && isCut) {
        // This tile then counts itself and the rest.
        const type = collapsible ? 'collapse' : 'more';
        row.items.splice(-1, 1, { ...tile, type, title: String(rest + 1) });
        break;
      }
      openRow();
    }
  }
  return rows.filter(({ items }) => items.length > 0);
}
