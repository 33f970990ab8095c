/** A picture of a stored gallery. */
export interface GalleryPicture {
  title: string;
  alt: string;
  url: string;
  /** Not every gallery stores the sizes. */
  width?: number;
  height?: number;
}

/** The pictures of a stored gallery that have an address. */
export function readGalleryPictures(gallery: Element): GalleryPicture[] {
  const pictures = [...gallery.querySelectorAll('figure')].map((figure) => {
    const read = (name: string) => figure.getAttribute(name) ?? '';
    return {
      title: read('title'),
      alt: read('alt'),
      url: read('data-src').replace(/\s/g, ''),
      width: Number.parseInt(read('width'), 10) || undefined,
      height: Number.parseInt(read('height'), 10) || undefined,
    };
  });
  return pictures.filter(({ url }) => url);
}
