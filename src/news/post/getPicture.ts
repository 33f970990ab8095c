import { mediaUtil, type Size } from '../../core/dom/mediaUtil';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ImageVariant, MediaImage } from '../../core/records/media';
import type { ChannelContentType } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { getArticleImageSize } from '../../toolkit/images/articleImageSize';

interface Picture extends Size {
  src: string;
  /** The stored picture that was chosen. */
  variant: ImageVariant;
  /** A tiny copy that, blurred, fills the room around the picture. */
  backdrop?: string;
}

interface Place {
  contentType: ChannelContentType;
  isLarge: boolean;
  /** The place must be filled, whatever the picture's shape. */
  blurfill?: boolean;
  /** The stored size to show, in place of the one that suits the screen. */
  variant?: ImageVariant;
}

const white = { bg: '#ffffff', adjustToRetina: true };

/** The stored size of a picture that suits its place on this screen; what an editor cut out comes first. */
export function getVariant(image: MediaImage, isLarge: boolean): ImageVariant | undefined {
  if (image.crop) return image.crop;
  if (vel.compact) return isLarge ? image.compact_first : image.compact;
  return isLarge ? image.wide_first : image.wide;
}

/** A post's picture, no larger than its place, in the middle of a blurred copy where it is too narrow. */
export function getPicture(image: MediaImage, place: Place): Picture | undefined {
  const { contentType, isLarge, blurfill, variant = getVariant(image, isLarge) } = place;
  if (!variant) return undefined;
  const slot = getArticleImageSize(contentType, false, isLarge);
  const { url, width, height } = variant;
  // What has no known size can't be fitted.
  if (!width || !height) return { src: url, variant, ...slot };
  if (mediaUtil.shouldUseBlurPad(variant, slot, true, blurfill)) {
    const size = mediaUtil.getBlurPadTargetDimensions(variant, slot, true, blurfill);
    const ground = featureFlags.has('ostrelan_transparent_blurry_background')
      ? { adjustToRetina: true }
      : white;
    const src = mediaUtil.resizeImage(url, { cMode: 'blurpad', ...size, ...ground });
    return { ...size, src, variant };
  }
  const size = mediaUtil.getPreviewSize(width, height, slot.width, slot.height);
  const tiny = { cMode: 'fill', width: 10, height: 10, format: 'png', adjustToRetina: true } as const;
  return {
    ...size,
    src: mediaUtil.resizeImage(url, { cMode: 'limit', ...size, ...white }),
    variant,
    backdrop: slot.height > size.height ? mediaUtil.resizeImage(url, tiny) : undefined,
  };
}

/** What the photo viewer reads of a picture: its largest useful size. */
export function getPreviewData({ url, width, height }: ImageVariant) {
  if (!width || !height) return { 'data-preview-src': url };
  const screen = mediaUtil.getMaxScreenContentDimensions();
  const size = mediaUtil.getPreviewSize(width, height, screen.width, screen.height);
  return {
    'data-preview-src': mediaUtil.resizeImage(url, { cMode: 'limit', ...size, adjustToRetina: true }),
    'data-preview-width': size.width,
    'data-preview-height': size.height,
  };
}
