/** A drawn landscape as an image address, in the size and colour that an example needs. */
export function drawScene(width: number, height: number, hue: number): string {
  // `step` is the number of gaps, one less than the points, so that the last point lands on the
  // right edge. With width 500 and step 5, index 2 gives x = 200.
  const line = (top: number, step: number, points: number[]) =>
    points.map((y, index) => `${(index * width) / step},${height * (top + y)}`).join(' ');
  // The two bottom corners close the ridge line into a filled area.
  const layer = (lightness: number, points: string) =>
    `<polygon fill="hsl(${hue} 38% ${lightness}%)" points="0,${height} ${points} ${width},${height}"/>`;
  // Later shapes cover earlier ones, so the ridges run from the pale far one to the dark near one.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="hsl(${hue} 46% 72%)"/>
    <stop offset="1" stop-color="hsl(${(hue + 150) % 360} 62% 88%)"/></linearGradient></defs>
    <rect width="${width}" height="${height}" fill="url(#sky)"/>
    <circle cx="${width * 0.68}" cy="${height * 0.3}" r="${Math.min(width, height) * 0.09}" fill="#fff6dc"/>
    ${layer(58, line(0.42, 5, [0.12, -0.02, 0.1, 0, 0.14, 0.04]))}
    ${layer(42, line(0.58, 4, [0, 0.12, -0.02, 0.1, 0.02]))}
    ${layer(24, line(0.76, 3, [0.08, -0.02, 0.1, 0]))}</svg>`;
  return URL.createObjectURL(new Blob([svg], { type: 'image/svg+xml' }));
}
