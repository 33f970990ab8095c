/*
 * Checks the addresses built for image variants and the arithmetic of sizes. Only the screen's
 * pixel ratio is stubbed, and it is restored after each test; the rest is plain input and output.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { ResizeOptions } from './imageService';
import { mediaUtil } from './mediaUtil';

afterEach(() => vi.unstubAllGlobals());

const server = 'https://h.example/media/image/upload';

// Settings are joined in a fixed order, with 99.6 rounded to 100 and the `#` dropped. Existing
// settings stay in front, so they apply first, unless `cleanTransformations` removes them. Empty
// options and drawings return the address unchanged.
test.each<[string, ResizeOptions, string]>([
  [
    `${server}/1.jpg`,
    { cMode: 'fill', width: 300, height: 99.6, bg: '#ffffff' },
    'c_fill,w_300,h_100,b_ffffff/1.jpg',
  ],
  [`${server}/c_crop,x_1,y_2/1.jpg`, { cMode: 'limit', width: 50 }, 'c_crop,x_1,y_2/c_limit,w_50/1.jpg'],
  [`${server}/c_crop,x_1/c_fill/1.jpg`, { width: 50, cleanTransformations: true }, 'w_50/1.jpg'],
  [`${server}/1.jpg`, {}, '1.jpg'],
  [`${server}/logo.svg`, { width: 50 }, 'logo.svg'],
])('asks for a variant of %s', (address, options, variant) => {
  expect(mediaUtil.resizeImage(address, options)).toBe(`${server}/${variant}`);
});

test('leaves foreign images alone', () => {
  expect(mediaUtil.resizeImage('https://x.example/1.jpg', { width: 5 })).toBe('https://x.example/1.jpg');
});

test('doubles what is shown on a fine screen, not what is cut out', () => {
  // The factor is capped at 2, so a ratio of 3 makes 50 by 40 into 100 by 80. A crop keeps its
  // numbers because they count the picture's own pixels.
  vi.stubGlobal('devicePixelRatio', 3);
  const options = { width: 50, height: 40, adjustToRetina: true };
  expect(mediaUtil.resizeImage(`${server}/1.jpg`, options)).toContain('w_100,h_80');
  expect(mediaUtil.resizeImage(`${server}/1.jpg`, { ...options, cMode: 'crop', x: 1 })).toContain(
    'x_1,w_50,h_40',
  );
});

// The smaller ratio decides: 500/2000 is 0.25, which gives 500 by 250. The scale never exceeds 1,
// a missing maximum counts as infinite, and a size of 0 is divided as 1, so the result is 0 and
// not NaN.
test.each([
  [
    [2000, 1000, 500, 500],
    [500, 250],
  ],
  [
    [100, 50, 500, 500],
    [100, 50],
  ],
  [
    [1000, 3000, 500],
    [500, 1500],
  ],
  [
    [0, 0, 500, 500],
    [0, 0],
  ],
])('fits %j', ([width, height, maxWidth, maxHeight], [fittedWidth, fittedHeight]) => {
  const fitted = { width: fittedWidth, height: fittedHeight };
  expect(mediaUtil.getPreviewSize(width, height, maxWidth, maxHeight)).toEqual(fitted);
});

test('pads an upright picture to its wide place, and a panorama only where the place must be filled', () => {
  const place = { width: 1000, height: 500 };
  const upright = { url: `${server}/1.jpg`, width: 300, height: 400 };
  const panorama = { url: `${server}/1.jpg`, width: 3000, height: 500 };
  expect(mediaUtil.shouldUseBlurPad(upright, place, true)).toBe(true);
  // The place's shape is scaled by the larger of 300/1000 and 400/500, so 0.8 gives 800 by 400.
  expect(mediaUtil.getBlurPadTargetDimensions(upright, place, true)).toEqual({ width: 800, height: 400 });
  // The panorama's shape is 6 and the place's 2; their quotient of 3 means a gap above and below,
  // which counts only with `blurFill`.
  expect(mediaUtil.shouldUseBlurPad(panorama, place, true)).toBe(false);
  expect(mediaUtil.shouldUseBlurPad(panorama, place, true, true)).toBe(true);
  expect(mediaUtil.shouldUseBlurPad({ width: 0, height: 0 }, place, true)).toBe(false);
});
