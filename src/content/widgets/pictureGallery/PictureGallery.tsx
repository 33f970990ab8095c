import { zarn } from '../../../core/registry/zarn';
import { FullscreenPreviewWrapper } from '../../FullscreenPreviewWrapper';
import type { GalleryPicture } from '../../richText/galleryPictures';
import { ContentWidget } from '../ContentWidget';
import { PictureSlides } from './PictureSlides';

function readPictures(data = '[]'): GalleryPicture[] {
  try {
    const pictures: unknown = JSON.parse(data);
    return Array.isArray(pictures) ? pictures : [];
  } catch {
    return [];
  }
}

/** The pictures of a gallery one after another. Texts show their slideshows with it; it is never stored by an editor. */
export class PictureGallery extends ContentWidget<'data' | 'disable-preview' | 'autoplay'> {
  static readonly registryName = 'corvane.content.widgets.PictureGallery';
  static readonly version = '1.0.0';
  protected readonly kind = 'picture-gallery';

  protected _initUI(): void {
    const { data, autoplay, 'disable-preview': disablePreview } = this.config;
    const slides = <PictureSlides pictures={readPictures(data)} autoplay={autoplay === 'true'} />;
    // Most galleries are part of a text that opens all of its pictures in one viewer.
    this.draw(
      disablePreview === 'true' ? slides : <FullscreenPreviewWrapper>{slides}</FullscreenPreviewWrapper>,
    );
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.PictureGallery': typeof PictureGallery;
  }
}
zarn.setModule(PictureGallery.registryName, PictureGallery);
