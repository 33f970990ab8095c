/*
 * Checks that stored paragraphs survive the way to lines and back, and how an added line is
 * written.
 */
import { expect, test } from 'vitest';
import { fromLines, toLines } from './infoboxText';

const stored = '<p class="wide">R&amp;D</p>\n<p></p>\n<p><a href="/two">Two</a></p>';

test('a text reads the same after it was saved, and untouched paragraphs keep their markup', () => {
  expect(toLines(stored)).toBe('R&D\n\n<a href="/two">Two</a>');
  expect(fromLines(toLines(stored), stored)).toBe(stored);
  // The new line matches no stored paragraph, so it is escaped, except for its known tag.
  const edited = fromLines(`${toLines(stored)}\nR&D <alt> <b>now</b>`, stored);
  expect(edited).toBe(`${stored}\n<p>R&amp;D &lt;alt&gt; <b>now</b></p>`);
  expect(toLines(edited)).toBe('R&D\n\n<a href="/two">Two</a>\nR&D <alt> <b>now</b>');
  expect(fromLines('', stored)).toBe('');
});
