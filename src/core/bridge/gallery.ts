import { zarn } from '../registry/zarn';

/** A picture of the photo viewer. */
export interface GalleryItem {
  src: string;
  /** The size in which it is shown; measured when it is missing. */
  w?: number;
  h?: number;
  /** The caption: a plain text, or ready elements. */
  title?: string | Node | null;
}

/** Loads the photo viewer and opens it at that picture. */
export async function openGallery(items: GalleryItem[], index = 0): Promise<void> {
  const PhotoViewer = await zarn.load('vel.ui.widget.PhotoSwipe');
  new PhotoViewer(items, { index });
}
