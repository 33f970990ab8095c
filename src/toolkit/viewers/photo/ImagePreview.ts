import type { GalleryItem } from '../../../core/bridge/gallery';
import { openPhotos } from './openPhotos';

/** Pictures of a page that open together in the photo viewer. */
export class ImagePreview {
  private readonly images = new Map<string, GalleryItem>();

  constructor(images: GalleryItem[] = []) {
    for (const image of images) this.updateImage(image);
  }

  /** Adds a picture, or takes over its new title and size. */
  updateImage(image: GalleryItem): void {
    this.images.set(image.src, image);
  }

  /** Forgets all pictures. */
  cleanCache(): void {
    this.images.clear();
  }

  /** Opens the viewer at the picture with that address. */
  show(src: string): this {
    const images = this.images.has(src) ? [...this.images.values()] : [{ src }];
    const position = images.findIndex((image) => image.src === src);
    void openPhotos(images, position);
    return this;
  }
}

export { ImagePreview as ImagePreviewer };
