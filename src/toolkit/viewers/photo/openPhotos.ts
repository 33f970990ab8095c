import { bridge } from '../../../core/bridge/bridge';
import type { GalleryItem } from '../../../core/bridge/gallery';
import { defaultOnError } from '../../ui/failures';

/** Opens the photo viewer at one of the pictures, and says so when its code doesn't arrive. */
export async function openPhotos(items: GalleryItem[], index?: number): Promise<void> {
  await bridge.openGallery(items, index).catch(defaultOnError);
}
