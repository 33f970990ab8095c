import { unmountNode } from '../../core/dom/unmountNode';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { placeholderSelector } from '../widgets/storedWidget';
import { type GalleryPicture, readGalleryPictures } from './galleryPictures';

/** The galleries of a kind with their pictures; those without any stay as they are. */
function findGalleries(part: HTMLElement, type: string): [HTMLElement, GalleryPicture[]][] {
  const galleries = [...part.querySelectorAll<HTMLElement>(`.picture-gallery[data-type="${type}"]`)];
  return galleries
    .map((gallery): [HTMLElement, GalleryPicture[]] => [gallery, readGalleryPictures(gallery)])
    .filter(([, pictures]) => pictures.length > 0);
}

/** Puts placeholders in the place of slideshows, which a widget shows. */
export function replaceSlideshows(part: HTMLElement): void {
  for (const [gallery, pictures] of findGalleries(part, 'slideshow')) {
    const placeholder = document.createElement('div');
    placeholder.className = 'content-widget-wrapper';
    const attributes = {
      src: 'internal://corvane.content.widgets.PictureGallery',
      type: 'PictureGallery',
      version: '1.0.0',
      'conf-disable-preview': 'true',
      'conf-autoplay': 'false',
      'conf-data': JSON.stringify(pictures),
    };
    for (const [name, value] of Object.entries(attributes)) {
      placeholder.setAttribute(`data-widget-${name}`, value);
    }
    gallery.replaceWith(placeholder);
  }
}

/** Shows the galleries of small pictures in rows, until the signal ends them. */
export async function showThumbnails(
  part: HTMLElement,
  signal: AbortSignal,
  collapsed: boolean,
): Promise<void> {
  // Those in a widget's placeholder follow once the widget is there.
  const galleries = findGalleries(part, 'thumbnails').filter(
    ([gallery]) => !gallery.closest(placeholderSelector),
  );
  if (galleries.length === 0) return;
  const { default: GridGallery } = await import('../gallery/GridGallery');
  if (signal.aborted) return;
  for (const [gallery, pictures] of galleries) {
    const container = document.createElement('div');
    container.className = 'picture-gallery-wrapper';
    gallery.replaceWith(container);
    const data = pictures.map(({ url, width, height, ...texts }) => ({
      type: 'image' as const,
      filename: url,
      width,
      height,
      aspectRatio: width && height ? width / height : 4 / 3,
      ...texts,
    }));
    renderThemed(container, <GridGallery data={data} collapsible collapsed={collapsed} />);
    signal.addEventListener('abort', () => unmountNode(container));
  }
}
