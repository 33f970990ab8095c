import type { Size } from '../../core/dom/mediaUtil';
import type { ImageVariant } from '../../core/records/media';
import { getPreviewSize, resizeImage } from '../../toolkit/images/imageAddresses';

/** How frames of videos and their preview images are stored. */
const storedForm = { cMode: 'limit', width: 1000, height: 1000, bg: 'ffffff', format: 'jpg' } as const;

/** A picture in the size in which it stands for a video; of a video, the frame at that moment, such as "25p". */
export function createThumbnail(url: string, { width, height }: Partial<Size>, frame?: string): ImageVariant {
  const address = resizeImage(url, { ...storedForm, so: frame });
  if (!width || !height) return { url: address };
  return { url: address, ...getPreviewSize(null, 1000, 1000, width, height) };
}
