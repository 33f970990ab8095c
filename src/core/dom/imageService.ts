import { getPixelScale } from './getPixelScale';

/*
 * The image service
 *
 * Pictures and videos stand at   <origin>/media/image/upload/<file>   and   <origin>/media/video/upload/<file>.
 * In front of the file may stand segments of settings, each key_value, that the service applies from left to right:
 *
 *     /media/image/upload/c_crop,x_10,y_20,w_300,h_300/c_fill,w_48,h_48/5f0c….jpg
 *
 *     c  limit (fit inside, never enlarge), fill (fill and cut off), crop (cut out from x, y), blurpad (fit inside,
 *        the rest filled with a blurred copy)
 *     w, h, x, y  pixels        g_faces  keep faces in the picture        b  background colour, six hex digits
 *     f  format of the answer, "jpg"        so  the frame of a video to show, "25p" is the one at a quarter
 *
 * A service that knows no settings may answer with the original. Media that need a sign-in or a token stand under
 * /media/image/secure/ in place of upload.
 */

export interface ResizeOptions {
  cMode?: 'limit' | 'fill' | 'crop' | 'blurpad';
  width?: number;
  height?: number;
  x?: number;
  y?: number;
  /** Doubles the size on screens with more pixels. */
  adjustToRetina?: boolean;
  focusFaces?: boolean;
  /** Background colour as six hex digits. */
  bg?: string;
  format?: string;
  /** Frame of a video ("25p"). */
  so?: string;
  /** Drops the transformations that the address already has; otherwise these are applied first. */
  cleanTransformations?: boolean;
}

/** The part of an image-service address up to its settings. */
export const mediaServerUrlRegex = /^.*?\/media\/(?:image|video)\/(?:upload|secure)\//;
/** Media that are served only with a token or a credential. */
export const secureMediaUrlRegex = /\/media\/(?:image|video|raw)\/secure\//;
const settings = /^(?:[a-z]{1,2}_[^,/]+(?:,[a-z]{1,2}_[^,/]+)*\/)+/;
/** Drawings have no pixels to resize. */
const drawing = /\.svg(?:\?|$)/i;

/** Whether the image service can change the size or shape of what stands at the address. */
export function imgIsTransformable(address: string | null | undefined): boolean {
  return Boolean(address) && mediaServerUrlRegex.test(address as string) && !drawing.test(address as string);
}

/** The address without its transformations. */
export function getImageBaseURL(address: string): string {
  const [server] = mediaServerUrlRegex.exec(address) ?? [];
  return server ? server + address.slice(server.length).replace(settings, '') : address;
}

/** The address of the transformed image; the same address when the service can't transform it. */
export function resizeImage(address: string, options: ResizeOptions): string {
  if (!imgIsTransformable(address)) return address;
  // The part to cut out is given in the picture's own pixels, whatever the screen.
  const scale = options.adjustToRetina && options.cMode !== 'crop' ? getPixelScale() : 1;
  const pixels = (value: number | undefined, factor = 1) =>
    value === undefined ? undefined : Math.round(value * factor);
  const segment = Object.entries({
    c: options.cMode,
    x: pixels(options.x),
    y: pixels(options.y),
    w: pixels(options.width, scale),
    h: pixels(options.height, scale),
    g: options.focusFaces ? 'faces' : undefined,
    b: options.bg?.replace('#', ''),
    f: options.format,
    so: options.so,
  })
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${key}_${value}`)
    .join(',');
  if (!segment) return address;
  const source = options.cleanTransformations ? getImageBaseURL(address) : address;
  const file = getImageBaseURL(address).replace(mediaServerUrlRegex, '');
  return `${source.slice(0, source.length - file.length)}${segment}/${file}`;
}
