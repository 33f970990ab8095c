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

/** Loads the photo viewer and opens it at that picture, unless people have gone elsewhere by then. */
export async function openGallery(items: GalleryItem[], index = 0): Promise<void> {
  // The start of the client holds the bridge, and does without the navigation.
  const isStillHere = zarn.find('NavigationMgr')?.notePlace();
  const PhotoViewer = await zarn.load('vel.ui.widget.PhotoSwipe');
  if (isStillHere?.() !== false) new PhotoViewer(items, { index });
}
