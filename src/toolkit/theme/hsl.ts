/** Hue in turns, saturation and lightness, each from 0 to 1. */
export type Hsl = [hue: number, saturation: number, lightness: number];
type Rgb = [red: number, green: number, blue: number];

/** The hue, saturation and lightness of red, green and blue, each from 0 to 255. */
export function rgbToHsl(red: number, green: number, blue: number): Hsl {
  const [r, g, b] = [red / 255, green / 255, blue / 255];
  const max = Math.max(r, g, b);
  const range = max - Math.min(r, g, b);
  const lightness = max - range / 2;
  if (!range) return [0, 0, lightness];
  const sector = max === r ? (g - b) / range + 6 : max === g ? (b - r) / range + 2 : (r - g) / range + 4;
  return [(sector % 6) / 6, range / (1 - Math.abs(2 * lightness - 1)), lightness];
}

/** Red, green and blue, each from 0 to 255. */
export function hslToRgb([hue, saturation, lightness]: Hsl): Rgb {
  const reach = saturation * Math.min(lightness, 1 - lightness);
  const channel = (offset: number) => {
    const k = (offset + hue * 12) % 12;
    return Math.round(255 * (lightness - reach * Math.max(-1, Math.min(k - 3, 9 - k, 1))));
  };
  return [channel(0), channel(8), channel(4)];
}
