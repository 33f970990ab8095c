import { getPixelScale } from '../../core/dom/getPixelScale';
import type { Size } from '../../core/dom/mediaUtil';
import { getWindowSize } from '../../core/dom/windowSize';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';

/** The largest size in which previews of images are asked for. */
export function getMaxImagePreviewDimensions(): Size {
  const { width } = getWindowSize();
  const mobileWidth = width > 800 ? 1000 : width > 500 ? 800 : 500;
  return { width: vel.mobile ? mobileWidth : 1000, height: 1000 };
}

/** The largest image that a phone can crop. */
export function getMaxMobileCroppingDimensions(): Size {
  const side = 1000 * getPixelScale();
  return { width: side, height: side };
}

/** The size of a post's image: alone, as the feed's first, or further down; on this device unless another is given. */
export function getArticleImageSize(
  contentKind?: string | null,
  isSingle?: boolean | null,
  isFirst?: boolean | null,
  mobile?: boolean | null,
  compact?: boolean | null,
  smallScreen?: boolean | null,
): Size {
  const isMobile = mobile ?? Boolean(vel.mobile);
  const isCompact = isMobile && (compact ?? Boolean(vel.compact));
  const isSmall = smallScreen ?? getWindowSize().width <= 360;
  let wanted = 178;
  if (isSingle || isFirst) wanted = isCompact ? 500 : isMobile ? 800 : 1000;
  else if (contentKind === 'pictures') wanted = isMobile && !isCompact ? 400 : 500;
  else if (isCompact) wanted = isSmall ? 101 : 142;
  const width = Math.min(wanted, getMaxImagePreviewDimensions().width);
  const shape = appEnvironment.getWhitelabelOption('quenlorAdjustments') ? 3 / 4 : 9 / 16;
  return { width, height: Math.round(width * shape) };
}
