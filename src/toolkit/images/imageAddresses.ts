import { getImageBaseURL as getBase, mediaServerUrlRegex } from '../../core/dom/imageService';
import { mediaUtil, type Size } from '../../core/dom/mediaUtil';

export { imgIsTransformable, resizeImage } from '../../core/dom/imageService';

/** The address of an image without its transformations. */
export function getImageBaseURL(address: string | null | undefined): string {
  return address ? getBase(address) : '';
}

/** The settings of the first transformation in an image's address: {c: "crop", x: "10", …}. */
export function getImageTransformationData(
  address: string | null | undefined,
): Record<string, string | undefined> | undefined {
  if (!address) return undefined;
  // The last segment is the file, whose name may look like a setting.
  const [segment = ''] = address.replace(mediaServerUrlRegex, '').split('/').slice(0, -1);
  const settings = segment.split(',').map((setting) => /^([a-z]{1,2})_(.+)$/.exec(setting));
  return Object.fromEntries(settings.flatMap((setting) => (setting ? [[setting[1], setting[2]]] : [])));
}

/** An image, or the given size, fitted into a box. */
export function getPreviewSize(
  image: HTMLImageElement | null | undefined,
  boxWidth?: number,
  boxHeight?: number,
  width = 0,
  height = 0,
): Size {
  return image
    ? mediaUtil.getPreviewSizeOf(image, boxWidth, boxHeight)
    : mediaUtil.getPreviewSize(width, height, boxWidth, boxHeight);
}
