/*
 * Checks that a search term is found, counted and marked as the expected pieces of text, and that
 * unmarking gives back the exact markup. Each row counts first, while the tree is untouched, then
 * marks and unmarks the same tree.
 */
import { expect, test } from 'vitest';
import { countMatches, markMatches } from './markMatches';

const options = { markClassName: 'match', ignoreSelector: '.navigation-widget' };

// Matches don't overlap, so "aa" is found twice in "aaaa", not three times. Each text node is
// searched alone, which is why "pl<b>ant</b>" yields nothing.
test.each([
  ['<p>Plant tours: the PLANT in Kassel</p>', 'plant', ['Plant', 'PLANT']],
  ['<p>İrem leads the plant</p>', 'plant', ['plant']],
  ['<p>aaaa</p>', 'aa', ['aa', 'aa']],
  ['<p>pl<b>ant</b> <span class="navigation-widget">plant</span></p>', 'plant', []],
  ['<p>Lunch\n    menu, lunch&nbsp;menu</p>', 'lunch menu', ['Lunch\n    menu', 'lunch\u00a0menu']],
  ['<p>1+1 (sum)</p>', '1+1 (', ['1+1 (']],
  ['<p>&lt;img src="x"&gt;</p>', '<img src="x">', ['<img src="x">']],
])('%s holds "%s" as %j', (markup, term, found) => {
  const root = document.createElement('div');
  root.innerHTML = markup;
  expect(countMatches(root, term, options)).toBe(found.length);
  const { marks, unmark } = markMatches(root, term, options);
  expect(marks.map(({ textContent }) => textContent)).toEqual(found);
  expect(root.querySelectorAll('mark')).toHaveLength(found.length);
  unmark();
  expect(root.innerHTML).toBe(markup);
});

test('a component can write into its text while it is marked', () => {
  const root = document.createElement('p');
  const text = root.appendChild(document.createTextNode('the old plant'));
  const { unmark } = markMatches(root, 'plant', options);
  expect(root.textContent).toBe('the old plant');
  // Writes into the original node, which marking left empty; unmark restores the old text only
  // into nodes that are still empty.
  text.data = 'das alte Werk';
  unmark();
  expect(root.textContent).toBe('das alte Werk');
});
