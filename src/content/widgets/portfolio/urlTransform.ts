import { mediaUtil } from '../../../core/dom/mediaUtil';

/** The part of a picture that shows, in its own pixels. */
export interface CropRectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The address of that part of the picture, no larger than half the screen needs. */
export function urlTransform(crop: CropRectangle, address: string): string {
  if (!mediaUtil.imgIsTransformable(address)) return address;
  const half = mediaUtil.getMaxScreenContentDimensions(0.5);
  const size = mediaUtil.getPreviewSize(crop.width, crop.height, half.width, half.height);
  const cropped = mediaUtil.resizeImage(address, { cMode: 'crop', ...crop });
  return mediaUtil.resizeImage(cropped, { cMode: 'limit', ...size, adjustToRetina: true });
}
