/*
 * Pins down, mostly in tables of input and result, how colours, byte sizes and query parameters
 * are read and written.
 */
import { expect, test } from 'vitest';
import { formatBytes, unformatBytes } from './byteSize';
import { hexToRgba, rgbaToCss } from './colour';
import { getQueryParam, getSearchString, setQueryParam } from './queryParams';

// Alpha is held between 0 and 1 and scaled to 255, so 0.5 gives 127.5 and is rounded to 128. A
// colour that can't be read gives 21, 125, 251.
test.each([
  ['#FFF', 1, [255, 255, 255, 255]],
  ['00a4fd', 0.5, [0, 164, 253, 128]],
  ['red', 1, [21, 125, 251, 255]],
  ['#12345', 1.5, [21, 125, 251, 255]],
  ['#000', -1, [0, 0, 0, 0]],
])('reads the colour %s', (colour, alpha, channels) => {
  expect(hexToRgba(colour, alpha)).toEqual(channels);
});

test('writes a colour for style sheets', () => {
  expect(rgbaToCss([21, 125, 251, 128])).toBe('rgba(21, 125, 251, 0.5)');
});

// The unit changes exactly at a power of 1024, so one byte less than a megabyte is still written
// in KB.
test.each([
  [0, undefined],
  [1023, '1023 B'],
  [1024, '1.0 KB'],
  [1024 ** 2 - 1, '1024.0 KB'],
  [1024 ** 2, '1.0 MB'],
  [1.5 * 1024 ** 3, '1.5 GB'],
])('writes %d bytes as %s', (bytes, text) => {
  expect(formatBytes(bytes)).toBe(text);
});

test.each([
  ['1.5 GB', 1.5 * 1024 ** 3],
  ['10 B', 10],
  ['25MB', undefined],
])('reads the size %s', (text, bytes) => {
  expect(unformatBytes(text)).toBe(bytes);
});

// Setting a parameter replaces all its duplicates and drops the origin.
test('reads and sets query parameters of full and relative addresses', () => {
  expect(getQueryParam('b', '?a=1&b=x%2By')).toBe('x+y');
  expect(getQueryParam('b', '?a=1')).toBeNull();
  expect(setQueryParam('/content/1?a=1&a=2#top', 'a', 'ü')).toBe('/content/1?a=%C3%BC#top');
  expect(setQueryParam('https://host.example/x', 'a', '1')).toBe('/x?a=1');
  expect(getSearchString('/x?a=1#b')).toBe('?a=1');
});
