/*
 * Checks that flatten turns line feeds and cell ends into spaces, block ends into breaks, and
 * keeps entities encoded.
 */
import { expect, test } from 'vitest';
import { flatten } from './paste';

test('words that are pasted into a comment keep their lines and the space between them', () => {
  const table = '<table><tr><td>C</td><td>D</td></tr><tr><td>R&amp;D</td></tr></table>';
  expect(flatten(`<p>A\n<b>a</b></p>\n<ul><li>B</li></ul>${table}`)).toBe('A a<br>B<br>C D<br>R&amp;D');
});
