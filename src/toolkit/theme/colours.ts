import { hexToRgba, type Rgba } from '../../core/util/colour';

export { convertColorLum, convertColorOpacity, getColorLum } from './colourLightness';

/** The colour's channels as native tabs take them. */
export function getNativeRGBA(colour: string, alpha = 1): Rgba {
  return hexToRgba(colour, alpha);
}

/** A mixture of two colours; the weight is the second one's share. */
export function mixColors(a: string, b: string, weight = 0.5): string {
  const second = hexToRgba(b);
  const mix = (channel: number, position: number) =>
    Math.round(weight * second[position] + (1 - weight) * channel);
  return `rgba(${hexToRgba(a).slice(0, 3).map(mix).join(',')},1)`;
}

/** Whether the colour looks darker than the threshold between 0 and 255. */
export function isDarkerColor(colour: string, threshold = 128): boolean {
  const [red, green, blue] = hexToRgba(colour);
  return (299 * red + 587 * green + 114 * blue) / 1000 < Math.min(255, Math.max(0, threshold));
}

export function isDarkColor(colour: string): boolean {
  return isDarkerColor(colour);
}

export function isLightColor(colour: string): boolean {
  return !isDarkerColor(colour);
}

/** Whether both texts write the same colour, "#ABC" and "aabbcc" for example. */
export function isSameHexColor(a: string, b: string): boolean {
  return hexToRgba(a).join() === hexToRgba(b).join();
}
