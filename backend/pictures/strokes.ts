// What drawn pictures are made of: pieces of SVG.

export const circle = (x: number, y: number, r: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;
/**
 * Without an ry, SVG rounds both directions by rx and caps each at half the side: a box 14 high
 * with radius 7 gets fully round ends.
 */
export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;
export const shape = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`;
/**
 * The fill has to be "none", as SVG would otherwise fill the space under an open curve with black.
 */
export const line = (d: string, stroke: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
/**
 * The index runs from 0 to count - 1, later copies cover earlier ones, and a count of 0 gives an
 * empty string.
 */
export const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');
export const turn = (angle: number, x: number, y: number, drawing: string) =>
  `<g transform="rotate(${angle} ${x} ${y})">${drawing}</g>`;
/**
 * Scales first and moves afterwards, so a point lands at x + scale × its own x: a top at -320,
 * placed at 690 with scale 1.3, comes to 690 - 416 = 274. Line widths grow along with the rest.
 */
export const at = (x: number, y: number, scale: number, drawing: string) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;
