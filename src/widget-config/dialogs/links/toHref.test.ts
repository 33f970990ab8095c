/*
 * Pins down how typed text turns into a link address: a table pairs inputs with the address
 * expected for them, and a second test covers input that equals the stored address.
 */
import { expect, test } from 'vitest';
import { toHref } from './toHref';

test.each([
  ['anna@example.com', 'mailto:anna@example.com'],
  ['https://example.com/?to=anna@example.com', 'https://example.com/?to=anna@example.com'],
  [' 0561/555 00', 'tel:0561/555 00'],
  ['mailto:anna@example.com', 'mailto:anna@example.com'],
  ['example.com/plan', 'https://example.com/plan'],
  ['10.0.0.7', 'https://10.0.0.7'],
  ['javascript:alert(1)', ''],
])('"%s" leads to "%s"', (typed, href) => {
  expect(toHref(typed)).toBe(href);
});

test('an untouched address stays as it was stored', () => {
  expect(toHref('/profile', '/profile')).toBe('/profile');
});
