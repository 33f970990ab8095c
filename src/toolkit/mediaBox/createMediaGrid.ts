/*
 * Builds the rows of the picture grid from tiles that are already described. Items are first
 * shared out among rows by the sum of their aspect ratios, then each becomes an element that
 * carries its ratio as a CSS variable. Tiles with an element of their own just wrap it; the others
 * load their picture and act as buttons.
 */
import { domUtil } from '../../core/dom/domUtil';
import { i18n } from '../../core/texts/i18n';
import { cssURL } from '../theme/css';
import type { MediaBoxOptions } from './getMediaBoxOptions';
import type { MediaBoxItem } from './MediaBoxItem';

/** The tiles in rows that fill the width, each tile in the shape of its picture. */
export function createMediaGrid(items: MediaBoxItem[], options: MediaBoxOptions): HTMLElement[] {
  return fillRows(items, options.minAspectRatio).map((row) => {
    const element = domUtil.createEl('div', 'pig-row');
    element.append(...row.map((item) => createTile(item, options)));
    return element;
  });
}

function fillRows(items: MediaBoxItem[], minAspectRatio: number): MediaBoxItem[][] {
  const rows: MediaBoxItem[][] = [];
  // Starting as if a row were full makes the first item open one; without items there are no rows.
  let ratio = minAspectRatio;
  for (const item of items) {
    if (ratio >= minAspectRatio) {
      rows.push([]);
      ratio = 0;
    }
    rows.at(-1)?.push(item);
    ratio += item.aspectRatio;
  }
  // Stretched to the full width, a few upright pictures or a file would tower over the others.
  const isTooHigh = ratio < minAspectRatio * 0.75 || rows.at(-1)?.every(({ el }) => el);
  // The last row joins the one before. With a minimum of 2, the ratios 1.5, 1.5 and 0.5 first make
  // rows of 3 and 0.5; as 0.5 is below 1.5, all three end up in one row.
  if (rows.length > 1 && isTooHigh) rows.splice(-2, 2, rows.slice(-2).flat());
  return rows;
}

function createTile(item: MediaBoxItem, options: MediaBoxOptions): HTMLElement {
  const tile = domUtil.createEl(item.figureTagName, ['pig-figure', ...item.classExtensions].join(' '));
  tile.style.setProperty('--ratio', String(item.aspectRatio));
  if (item.el) {
    if (item.type === 'attachment' && !item.el.classList.contains('no-bg')) {
      item.el.style.backgroundImage = cssURL(options.getURL(item.filename, options.imageSize));
    }
    tile.append(item.el);
    return tile;
  }
  const { filename, title } = item;
  tile.dataset.id = String(item.dataId);
  tile.tabIndex = 0;
  tile.setAttribute('role', 'button');
  tile.setAttribute('aria-label', title || i18n.get('media.image'));
  // The viewer ignores a tile with this class, so a failed picture has to remove it as well.
  tile.classList.add('loading');
  tile.style.backgroundImage = cssURL(options.getURL(filename, options.thumbnailSize));
  const image = domUtil.createEl('img', null, null, { alt: '', loading: 'lazy' }, tile);
  const showImage = () => tile.classList.remove('loading');
  image.addEventListener('load', showImage);
  image.addEventListener('error', showImage);
  // Set last, when both listeners are in place.
  image.src = options.getURL(filename, options.imageSize);
  return tile;
}
