import type { Size } from '../../core/dom/mediaUtil';

/** The layouts of stored picture galleries: "one" is one pair, the others begin with a wide picture. */
const widths = { single: [520], one: [257], two: [520, 257], three: [520, 169], multiple: [520, 125] };
export type GalleryType = keyof typeof widths;

/** The layout of a stored picture gallery: by its class, else by the number of its pictures. */
export function getGalleryType(gallery: Element): GalleryType {
  const types = Object.keys(widths) as GalleryType[];
  const named = types.find((type) => gallery.classList.contains(type));
  const count = gallery.querySelectorAll('figure[data-src]').length;
  return named ?? types[Math.min(Math.max(count, 1), types.length) - 1];
}

/** The size of a picture in such a gallery; small ones are square. */
export function getGalleryImageSize(type: GalleryType, index: number): Size {
  const width = widths[type][index] ?? (widths[type].at(-1) as number);
  return { width, height: width === 520 ? 292 : width };
}
