import type { Size } from '../../core/dom/mediaUtil';
import type { CropArea } from '../../toolkit/viewers/crop/CropArea';

/** The largest part of that shape from the middle of a picture. */
export function getCropInfo({ width, height }: Size, aspectRatio: number): CropArea {
  const part =
    width / height > aspectRatio
      ? { width: height * aspectRatio, height }
      : { width, height: width / aspectRatio };
  return { x: width / 2 - part.width / 2, y: height / 2 - part.height / 2, ...part };
}
