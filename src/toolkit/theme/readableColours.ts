import { hexToRgba } from '../../core/util/colour';
import { convertColorLum, tint } from './colourLightness';

/** What the guidelines for accessible pages ask between a text and its background. */
export const READABLE = 4.5;

/** The light that the colour gives, from 0 to 1. */
function getLuminance(colour: string): number {
  const [red, green, blue] = hexToRgba(colour).map((channel) => {
    const share = channel / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** How far two colours stand apart, from 1 to 21. */
export function getContrast(a: string, b: string): number {
  const [darker, lighter] = [getLuminance(a), getLuminance(b)].sort((x, y) => x - y);
  return (lighter + 0.05) / (darker + 0.05);
}

/**
 * The colour, as little darker or lighter as it takes to tell text and background apart, also where the background is
 * tinted with the colour to that share.
 */
export function makeReadable(colour: string, other: string, tinted = 0): string {
  const direction = getLuminance(other) > 0.18 ? -1 : 1;
  const steps = Array.from({ length: 21 }, (_, step) => convertColorLum(colour, (direction * step) / 20));
  return steps.find((shade) => getContrast(shade, tint(other, shade, tinted)) >= READABLE) ?? steps[20];
}

/** The darkest of the light surfaces that text and controls stand on. */
const SURFACE = '#f1f2f4';
/** So much of the strong colour lies on it where something is selected. */
const SELECTED = 0.1;

/** The colour as that of text and edges on any light surface. */
export const makeStrong = (colour: string): string => makeReadable(colour, SURFACE, SELECTED);
