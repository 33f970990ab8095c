import {
  getImageBaseURL,
  imgIsTransformable,
  mediaServerUrlRegex,
  resizeImage,
  secureMediaUrlRegex,
} from './imageService';
import { getWindowSize } from './windowSize';

export interface Size {
  width: number;
  height: number;
}

const RATIO_16_9 = 16 / 9;

/** Fits a size into a maximum, keeping its shape and never enlarging it; a missing maximum doesn't limit. */
function getPreviewSize(width: number, height: number, maxWidth = Infinity, maxHeight = Infinity): Size {
  const scale = Math.min(1, maxWidth / (width || 1), maxHeight / (height || 1));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}

function getPreviewSizeOf(image: HTMLImageElement, maxWidth?: number, maxHeight?: number): Size {
  return getPreviewSize(image.naturalWidth, image.naturalHeight, maxWidth, maxHeight);
}

/** The largest size of content images on this screen, or that share of it. */
function getMaxScreenContentDimensions(factor = 1): Size {
  const { width, height } = getWindowSize();
  return { width: Math.round(width * factor), height: Math.round(height * factor) };
}

/**
 * Whether the image leaves a gap in its place that a blurred copy of it fills. A gap above and below counts only where
 * the place must be filled (`blurFill`), for elsewhere the place takes the image's height.
 */
function shouldUseBlurPad(
  image: { url?: string; width?: number; height?: number },
  place: Size,
  allowed: boolean,
  blurFill = false,
): boolean {
  if (!allowed || !image.width || !image.height || (image.url && !imgIsTransformable(image.url)))
    return false;
  const difference = image.width / image.height / (place.width / place.height);
  return difference < 0.99 || (blurFill && difference > 1.01);
}

/** The size in which to ask for the padded image: the shape of its place, no larger than the image can fill. */
function getBlurPadTargetDimensions(
  image: { width?: number; height?: number },
  place: Size,
  allowed: boolean,
  blurFill = false,
): Size {
  const { width = 0, height = 0 } = image;
  if (!shouldUseBlurPad(image, place, allowed, blurFill))
    return getPreviewSize(width, height, place.width, place.height);
  const scale = Math.min(1, Math.max(width / place.width, height / place.height));
  return { width: Math.round(place.width * scale), height: Math.round(place.height * scale) };
}

/** Sizes of images, and addresses of their variants; `imageService.ts` describes these addresses. */
export const mediaUtil = {
  RATIO_16_9,
  /** Height of a 16:9 box in percent of its width. */
  PERCENTAGE_16_9_HEIGHT: 100 / RATIO_16_9,
  mediaServerUrlRegex,
  secureMediaUrlRegex,
  imgIsTransformable,
  getImageBaseURL,
  resizeImage,
  getPreviewSize,
  getPreviewSizeOf,
  getMaxScreenContentDimensions,
  shouldUseBlurPad,
  getBlurPadTargetDimensions,
};
