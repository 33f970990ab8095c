/*
 * Requests resized copies of one picture, one for each size in a list chosen by the kind of
 * content or by its use in a gallery.
 */
import { resizeImage } from '../../../toolkit/images/imageAddresses';
import { triggerImageCreation } from '../../../toolkit/images/preloadImages';
import {
  getArticleImagePreloadSizes,
  getGalleryPreloadSizes,
  getMediaBoxPreloadSizes,
  getPreloadSizes,
  type PreloadSize,
} from '../../../toolkit/images/preloadSizes';
import { EditorContentType } from '../../form/EditorContentType';

/**
 * Content types without an entry get no copies, unless the picture is for a gallery.
 */
const sizes: Partial<Record<EditorContentType, () => PreloadSize[]>> = {
  [EditorContentType.StaticPage]: () => getPreloadSizes(),
  [EditorContentType.ArticlePost]: () => getArticleImagePreloadSizes(),
  [EditorContentType.UpdatePost]: getMediaBoxPreloadSizes,
};

/** Has the image service make the sizes in which readers will ask for an uploaded picture. */
export function prepareVariants(url: string, contentMode: EditorContentType, forGallery = false): void {
  const getSizes = forGallery ? getGalleryPreloadSizes : sizes[contentMode];
  for (const size of getSizes?.() ?? []) {
    // A plain number stands for both sides, so 800 becomes 800 by 800.
    const [width, height] = typeof size === 'number' ? [size, size] : size;
    // In an update post, widths below 1000 are filled; all other sizes are only limited.
    const isTile = contentMode === EditorContentType.UpdatePost && width < 1000;
    const bg = width === 1000 || width === 2000 ? undefined : 'ffffff';
    triggerImageCreation(
      resizeImage(url, { cMode: isTile ? 'fill' : 'limit', width, height, focusFaces: true, bg }),
    );
  }
}
