/** A picture of a stored gallery. */
export interface GalleryPicture {
  title: string;
  alt: string;
  url: string;
  width: number;
  height: number;
}

/** The pictures of a stored gallery that have an address. */
export function readGalleryPictures(gallery: Element): GalleryPicture[] {
  const pictures = [...gallery.querySelectorAll('figure')].map((figure) => {
    const read = (name: string) => figure.getAttribute(name) ?? '';
    return {
      title: read('title'),
      alt: read('alt'),
      url: read('data-src').replace(/\s/g, ''),
      width: Number.parseInt(read('width'), 10),
      height: Number.parseInt(read('height'), 10),
    };
  });
  return pictures.filter(({ url }) => url);
}
