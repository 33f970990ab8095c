/*
 * Works out the addresses of gallery pictures through mediaUtil, one sized to the tile as it is
 * drawn and one of ten by ten pixels for a blurred backdrop.
 */
import { mediaUtil } from '../../core/dom/mediaUtil';
import { featureFlags } from '../../core/environment/featureFlags';
import { getMaxImagePreviewDimensions } from '../../toolkit/images/articleImageSize';
import type { GalleryItemProps } from './GalleryItemProps';

/** The address of a tile's picture in the size in which it is drawn. */
export function getTileImage({ tile, tilesInRow, isInFirstRow }: GalleryItemProps): string | undefined {
  const { filename, aspectRatio, width = 0, height = 0 } = tile;
  if (!filename) return undefined;
  // Tiles in a row share the width. Were the preview 1200 wide, three tiles of ratio 1.5 would
  // divide it by 2, giving 600 by 400. One tile of ratio 2 would give 0.5, so Math.max holds it to
  // the full width.
  const drawnWidth = getMaxImagePreviewDimensions().width / Math.max(1, tilesInRow / aspectRatio);
  const size = { width: Math.round(drawnWidth), height: Math.round(drawnWidth / aspectRatio) };
  const isPadded = isInFirstRow && mediaUtil.shouldUseBlurPad({ url: filename, width, height }, size, true);
  const isClear = isPadded && featureFlags.has('ostrelan_transparent_blurry_background');
  return mediaUtil.resizeImage(filename, {
    ...size,
    cMode: isPadded ? 'blurpad' : 'limit',
    adjustToRetina: true,
    bg: isClear ? undefined : '#ffffff',
  });
}

/** A few pixels of a picture, which give a blurred background. */
export function getBlurredBackground(filename?: string): string | undefined {
  if (!mediaUtil.imgIsTransformable(filename)) return undefined;
  return mediaUtil.resizeImage(filename ?? '', { cMode: 'fill', width: 10, height: 10, format: 'jpg' });
}
