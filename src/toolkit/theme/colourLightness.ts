import { hexToRgba, rgbaToCss } from '../../core/util/colour';

/** How light the eye sees a colour, from 0 to 255. */
export function getColorLum(colour: string): number {
  const [red, green, blue] = hexToRgba(colour);
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** The colour, lighter by a positive and darker by a negative share of its way to white or black. */
export function convertColorLum(colour: string, factor: number): string {
  const [red, green, blue] = hexToRgba(colour);
  const [hue, saturation, lightness] = rgbToHsl(red, green, blue);
  const way = factor > 0 ? 1 - lightness : lightness;
  return toHex(hslToRgb([hue, saturation, Math.min(1, Math.max(0, lightness + way * factor))]));
}

/** The ground under a layer of the colour that covers it to that share. */
export function tint(ground: string, colour: string, share: number): string {
  const layer = hexToRgba(colour);
  const under = hexToRgba(ground).slice(0, 3);
  return toHex(under.map((channel, index) => Math.round(channel + share * (layer[index] - channel))));
}

function toHex(channels: number[]): string {
  return `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

/** The colour, see-through to that degree. */
export function convertColorOpacity(colour: string, opacity: number): string {
  return rgbaToCss(hexToRgba(colour, opacity));
}

/** Hue in turns, saturation and lightness, each from 0 to 1. */
type Hsl = [hue: number, saturation: number, lightness: number];
type Rgb = [red: number, green: number, blue: number];

/** The hue, saturation and lightness of red, green and blue, each from 0 to 255. */
function rgbToHsl(red: number, green: number, blue: number): Hsl {
  const [r, g, b] = [red / 255, green / 255, blue / 255];
  const max = Math.max(r, g, b);
  const range = max - Math.min(r, g, b);
  const lightness = max - range / 2;
  if (!range) return [0, 0, lightness];
  const sector = max === r ? (g - b) / range + 6 : max === g ? (b - r) / range + 2 : (r - g) / range + 4;
  return [(sector % 6) / 6, range / (1 - Math.abs(2 * lightness - 1)), lightness];
}

/** Red, green and blue, each from 0 to 255. */
function hslToRgb([hue, saturation, lightness]: Hsl): Rgb {
  const reach = saturation * Math.min(lightness, 1 - lightness);
  const channel = (offset: number) => {
    const k = (offset + hue * 12) % 12;
    return Math.round(255 * (lightness - reach * Math.max(-1, Math.min(k - 3, 9 - k, 1))));
  };
  return [channel(0), channel(8), channel(4)];
}
