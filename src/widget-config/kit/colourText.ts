import type { RgbaColor } from 'react-colorful';

/** The channels of a CSS colour; black for a text that is none. */
export function readChannels(colour: string | undefined): RgbaColor {
  const context = document.createElement('canvas').getContext('2d');
  // The canvas writes every colour as "#rrggbb" or, if it lets something through, as "rgba(1, 2, 3, 0.5)".
  if (context && colour) context.fillStyle = colour;
  const text = String(context?.fillStyle ?? colour ?? '#000000');
  const [r = 0, g = 0, b = 0, a = 1] = text.startsWith('#')
    ? (text.match(/[\da-f]{2}/gi) ?? []).map((channel) => Number.parseInt(channel, 16))
    : (text.match(/[\d.]+/g) ?? []).map(Number);
  return { r, g, b, a };
}

export const toHex = ({ r, g, b }: RgbaColor) =>
  `#${[r, g, b].map((channel) => Math.round(channel).toString(16).padStart(2, '0')).join('')}`;

/** The text to store for a colour; one that was typed as channels stays written so. */
export function writeColour(colour: RgbaColor, isTyped = false): string {
  const { r, g, b, a } = colour;
  return isTyped || a !== 1 ? `rgba(${r}, ${g}, ${b}, ${a})` : toHex(colour);
}
