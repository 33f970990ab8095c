import { getPixelScale } from '../../core/dom/getPixelScale';
import type { Size } from '../../core/dom/mediaUtil';

/** The pixels that this screen can show of an image: no more than its full size has. */
export function getSharpSize(full: Size, shown: Size): Size {
  const scale = getPixelScale();
  return {
    width: Math.min(full.width, shown.width * scale),
    height: Math.min(full.height, shown.height * scale),
  };
}
