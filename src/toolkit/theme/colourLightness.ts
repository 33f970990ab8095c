import { hexToRgba, rgbaToCss } from '../../core/util/colour';
import { hslToRgb, rgbToHsl } from './hsl';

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
