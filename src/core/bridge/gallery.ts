import { zarn } from '../registry/zarn';

/** A picture of the photo viewer, with the size in which it is shown. */
export interface GalleryItem {
  src: string;
  w: number;
  h: number;
  title?: string | null;
}

declare module '../registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.PhotoSwipe': new (items: GalleryItem[], options: { index?: number }) => unknown;
  }
}

/** Loads the photo viewer and opens it at that picture. */
export async function openGallery(items: GalleryItem[], index = 0): Promise<void> {
  const PhotoViewer = await zarn.load('vel.ui.widget.PhotoSwipe');
  new PhotoViewer(items, { index });
}
