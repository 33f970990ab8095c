import { resizeImage } from '../../core/dom/imageService';
import type { MediaBoxItem } from './MediaBoxItem';

export interface MediaBoxOptions {
  averageRatio: number;
  /** A row is full when the shapes of its tiles add up to this. */
  minAspectRatio: number;
  thumbnailSize: number;
  imageSize: number;
  getURL: (address: string, width: number) => string;
}

/** How the picture grid lays out these tiles. */
export function getMediaBoxOptions(items: MediaBoxItem[]): MediaBoxOptions {
  const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / (values.length || 1);
  const averageRatio = mean(items.map(({ aspectRatio }) => aspectRatio));
  const deviation = mean(items.map(({ aspectRatio }) => Math.abs(aspectRatio - averageRatio)));
  return {
    averageRatio,
    minAspectRatio: getMinAspectRatio(items.length, deviation),
    thumbnailSize: 10,
    imageSize: 500,
    getURL: (address, width) =>
      resizeImage(address, {
        width,
        focusFaces: true,
        adjustToRetina: true,
        bg: 'ffffff',
        ...(!address.includes('video/upload') && { cMode: 'limit', cleanTransformations: true }),
      }),
  };
}

/** Tiles of much the same shape make short rows, very different ones longer rows. */
function getMinAspectRatio(count: number, deviation: number): number {
  if (count <= 1) return 1;
  if (count <= 4 && deviation < 0.3) return 2;
  return count < 6 && deviation >= 0.35 ? 2.5 : 3.5;
}
