import { domUtil } from '../../../core/dom/domUtil';
import { type GalleryType, getGalleryImageSize } from '../../../toolkit/images/galleryImages';
import { resizeImage } from '../../../toolkit/images/imageAddresses';
import { readCSSURL, storedCSSURL } from '../../../toolkit/theme/css';

/** How readers see a gallery: small pictures in rows, or one after another. */
export const galleryKinds = ['thumbnails', 'slideshow'] as const;
export type GalleryKind = (typeof galleryKinds)[number];

export interface GalleryImage {
  src: string;
  title: string;
  width: number;
  height: number;
  /** Name of the file. */
  label: string;
  /** As it is stored so far. */
  stored?: Element;
}

export const gallerySelector = '.picture-gallery';

/** The layouts by the number of pictures, and the width below which a picture, but for the first one, is small. */
const layouts: [layout: GalleryType, smallWidth: number][] = [
  ['single', 520],
  ['one', 257],
  ['two', 257],
  ['three', 169],
  ['multiple', 125],
];
const FIRST_SMALL_WIDTH = 520;

const toNumber = (text: string | null) => Number.parseInt(text ?? '', 10) || 0;

/** Where the picture of an entry is; some older ones hold the address as styles write it. */
export function readSource(figure: Element): string {
  const source = figure.getAttribute('data-src') ?? '';
  return readCSSURL(source) ?? source;
}

export function readGallery(gallery: Element): GalleryImage[] {
  return [...gallery.querySelectorAll('figure[data-src]')].map((figure) => {
    const read = (name: string) => figure.getAttribute(name) ?? '';
    // The editor shows the picture itself, which knows its size.
    const shown = figure.querySelector('img');
    return {
      src: readSource(figure),
      title: read('title'),
      width: toNumber(read('width')) || shown?.naturalWidth || 0,
      height: toNumber(read('height')) || shown?.naturalHeight || 0,
      label: read('data-label'),
      stored: figure,
    };
  });
}

export function readGalleryKind(gallery: Element): GalleryKind {
  return gallery.getAttribute('data-type') === 'slideshow' ? 'slideshow' : 'thumbnails';
}

function createFigure(
  image: GalleryImage,
  index: number,
  [layout, smallWidth]: (typeof layouts)[number],
): Element {
  const figure = (image.stored?.cloneNode() as Element | undefined) ?? document.createElement('figure');
  const size = getGalleryImageSize(layout, index);
  const address = resizeImage(image.src, { cMode: 'fill', ...size, focusFaces: true, bg: 'ffffff' });
  const isSmall = image.width > 0 && image.width < (index ? smallWidth : FIRST_SMALL_WIDTH);
  // What readers can't see is read to them.
  if (figure.hasAttribute('alt') && figure.getAttribute('title') !== image.title) {
    figure.setAttribute('alt', image.title);
  }
  const attributes = {
    class: isSmall ? 'gallery-image small' : 'gallery-image',
    'data-src': image.src,
    title: image.title,
    'data-label': image.label,
    style: `background-image: ${storedCSSURL(address)};`,
    ...(image.width && { width: image.width, height: image.height }),
  };
  for (const [name, value] of Object.entries(attributes)) figure.setAttribute(name, String(value));
  return figure;
}

/** A gallery as texts hold it. */
export function renderGallery(images: GalleryImage[], kind: GalleryKind = 'thumbnails'): string {
  const layout = layouts[Math.min(images.length, layouts.length) - 1];
  const gallery = domUtil.createEl('div', `picture-gallery plugin mceNonEditable ${layout[0]}`, null, {
    contenteditable: 'false',
    'data-mce-contenteditable': 'false',
    'data-type': kind,
  });
  gallery.append(...images.map((image, index) => createFigure(image, index, layout)));
  return gallery.outerHTML;
}
