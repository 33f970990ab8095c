import type { Size } from '../../core/dom/mediaUtil';
import { getArticleImageSize } from './articleImageSize';
import { type GalleryType, getGalleryImageSize } from './galleryImages';

/** A square's side, or width and height. */
export type PreloadSize = number | [width: number, height: number];

/** The sizes of an uploaded image that will be asked for: those always needed, and those that the function gives. */
export function getPreloadSizes<Arguments extends unknown[]>(
  getSize?: (...args: Arguments) => Size,
  argumentLists?: Arguments[],
): PreloadSize[] {
  const sizes = new Map<string, PreloadSize>([10, 1000, 2000].map((side) => [`${side}_${side}`, side]));
  for (const args of (getSize && argumentLists) ?? []) {
    const { width, height } = (getSize as (...args: Arguments) => Size)(...args);
    for (const factor of [1, 2]) {
      const [w, h] = [width * factor, height * factor];
      sizes.set(`${w}_${h}`, w === h ? w : [w, h]);
    }
  }
  return [...sizes.values()];
}

/** Single view, the feed's first entry, mobile, compact, small screen. */
type Place = [single: boolean, first: boolean, mobile: boolean, compact: boolean, small: boolean];
const articlePlaces =
  '11111 11110 11101 11011 10111 01111 01110 01101 01011 00111 00110 00101 00011 00010 00001 00000'
    .split(' ')
    .map((flags) => [...flags].map((flag) => flag === '1') as Place);

/** The sizes in which images of posts are shown. */
export function getArticleImagePreloadSizes(contentKind = 'articles'): PreloadSize[] {
  return getPreloadSizes(
    getArticleImageSize,
    articlePlaces.map((place) => [contentKind, ...place]),
  );
}

/** The sizes of images in the picture grids of short posts. */
export function getMediaBoxPreloadSizes(): PreloadSize[] {
  const places: [index: number, count: number][] = [
    [0, 1],
    [0, 2],
    [0, 3],
    [1, 3],
    [0, 4],
    [1, 5],
    [3, 5],
    [0, 6],
  ];
  return getPreloadSizes(getMediaBoxItemSize, places);
}

/** Tiles in a row, by the number of all; the last row is repeated. */
const rows = [[1], [2], [1, 2], [2, 2], [2, 3], [3, 3]];

function getMediaBoxItemSize(index: number, count: number): Size {
  const [first, second = first] = rows[Math.min(count, rows.length) - 1];
  const side = Math.round(500 / (index < first ? first : second));
  return { width: side, height: side };
}

/** The sizes of pictures in stored galleries. */
export function getGalleryPreloadSizes(): PreloadSize[] {
  const places: [type: GalleryType, index: number][] = [
    ['single', 0],
    ['one', 0],
    ['two', 0],
    ['two', 1],
    ['three', 0],
    ['three', 1],
    ['multiple', 0],
    ['multiple', 1],
  ];
  return getPreloadSizes(getGalleryImageSize, places);
}
