/*
 * Checks how a colour is written for storage and how a picture is cropped.
 */
import { expect, test } from 'vitest';
import { writeColour } from './colourText';
import { getCropInfo } from './getCropInfo';

test.each([
  ['#0b5c63', { a: 1 }, false],
  ['rgba(11, 92, 99, 1)', { a: 1 }, true],
  ['rgba(11, 92, 99, 0.5)', { a: 0.5 }, false],
])('a colour is stored as "%s"', (text, opacity, isTyped) => {
  expect(writeColour({ r: 11, g: 92, b: 99, ...opacity }, isTyped)).toBe(text);
});

// At 3:1, 1200 by 600 is too high: it keeps its width, gets 1200 / 3 = 400 as height and starts at
// 300 - 200 = 100.
test.each([
  [1200, 600, { x: 0, y: 100, width: 1200, height: 400 }],
  [1000, 200, { x: 200, y: 0, width: 600, height: 200 }],
  [900, 300, { x: 0, y: 0, width: 900, height: 300 }],
])('of a picture of %i by %i pixels, the middle shows in a banner', (width, height, part) => {
  expect(getCropInfo({ width, height }, 3)).toEqual(part);
});
