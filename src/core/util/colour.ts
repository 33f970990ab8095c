/** Red, green, blue and alpha, each from 0 to 255. */
export type Rgba = [red: number, green: number, blue: number, alpha: number];

const fallback = [21, 125, 251] as const;

/** The channels of a hex colour ("#abc", "aabbcc"); a blue for any other text. */
export function hexToRgba(colour: string, alpha = 1): Rgba {
  const digits = /^#?([\da-f]{3}|[\da-f]{6})$/i.exec(colour)?.[1];
  const channels = digits?.match(digits.length === 3 ? /./g : /../g);
  const [red, green, blue] =
    channels?.map((channel) => Number.parseInt(channel.padStart(2, channel), 16)) ?? fallback;
  return [red, green, blue, Math.round(255 * Math.min(1, Math.max(0, alpha)))];
}

/** The channels as a CSS colour. */
export function rgbaToCss([red, green, blue, alpha]: Rgba): string {
  return `rgba(${red}, ${green}, ${blue}, ${Math.round(100 * (alpha / 255 + Number.EPSILON)) / 100})`;
}
