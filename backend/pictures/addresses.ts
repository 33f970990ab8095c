import type { ImageVariant, MediaImage } from '../../src/core/records/media';

/** Where the image service stands; records hold paths, which become addresses when they are sent. */
export const imagePath = '/media/image/upload/';

/** A picture in the sizes that records carry. */
export function imageOf(file: string, width: number, height: number): MediaImage {
  const variant = (longest: number, square = false): ImageVariant => {
    if (square) {
      return {
        url: `${imagePath}c_fill,w_${longest},h_${longest},g_faces/${file}`,
        width: longest,
        height: longest,
      };
    }
    const scale = Math.min(1, longest / Math.max(width, height));
    return {
      url: scale < 1 ? `${imagePath}c_limit,w_${longest},h_${longest}/${file}` : imagePath + file,
      width: Math.round(width * scale),
      height: Math.round(height * scale),
    };
  };
  return {
    original: { url: imagePath + file, width, height },
    original_scaled: variant(2000),
    wide: variant(1000),
    wide_first: variant(1000),
    compact: variant(600),
    compact_first: variant(800),
    thumb: variant(200, true),
    icon: variant(100, true),
    publicID: file.replace(/\.\w+$/, ''),
  };
}

/** One of the pictures beside this file. */
export const picture = (name: string): MediaImage => imageOf(`${name}.webp`, 1120, 630);

/** The drawn portrait of a colleague. */
export const portrait = (name: string): MediaImage => imageOf(`portrait-${name}.webp`, 600, 600);
