/*
 * Checks the matching of typed words on its own, then the whole suggestion list through a real
 * field in the document. The helpers below share one field and one list, which open replaces
 * before each test and again wherever a test needs other options. Tests act through DOM events and
 * read the rows, the field's text and the selected row.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Autocomplete } from './Autocomplete';
import type { AutocompleteItem, AutocompleteOptions } from './AutocompleteOptions';
import { getMatchedTerm } from './getMatchedTerm';

// Each typed word needs a match of its own. For "an anna" in "Anna" the pattern tries "an" first,
// which uses up "An" and leaves "na", so one match for two words gives an empty result. Blanks
// alone hold no words and return the whole text encoded, while an empty term returns nothing.
test.each([
  ['ann', 'Anna', '<b>Ann</b>a'],
  ['ann', 'Jo-Anne', 'Jo-<b>Ann</b>e'],
  ['ann', '(Ann) Lee', '(<b>Ann</b>) Lee'],
  ['ann', '[Ann] Lee', '[<b>Ann</b>] Lee'],
  ['ann', 'Joanna', ''],
  ['a b', 'Anna Anders', '<b>A</b>nna <b>A</b>nders'],
  ['an anna', 'Anna', ''],
  ['lee ann', 'Anna Lee', '<b>Ann</b>a <b>Lee</b>'],
  ['ANN', 'Anna', '<b>Ann</b>a'],
  ['m.c', 'mac', ''],
  ['r', 'R&D <i>', '<b>R</b>&amp;D &lt;i&gt;'],
  ['  ', 'R&D', 'R&amp;D'],
  ['', 'Anna', ''],
])('"%s" finds in "%s": %s', (term, text, markup) => {
  expect(getMatchedTerm(text, term)).toBe(markup);
});

let input: HTMLInputElement;
let list: Autocomplete<AutocompleteItem>;

/**
 * Focus comes last because it draws the first list, for which the list must already be listening.
 */
function open(options: AutocompleteOptions) {
  document.body.innerHTML = '<div><input></div>';
  input = document.querySelector('input') as HTMLInputElement;
  list = new Autocomplete(input, options);
  input.focus();
}
/**
 * Setting the value from code fires no event, so the list would not notice the text without this
 * one.
 */
const type = (text: string) => {
  input.value = text;
  input.dispatchEvent(new Event('input'));
};
/**
 * Tells whether the list kept the key for itself. That only shows on a cancelable event.
 */
const press = (key: string) => {
  const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
  input.dispatchEvent(event);
  return event.defaultPrevented;
};
const rows = () => [...list.list.children].map(({ textContent }) => textContent);

beforeEach(() => open({ data: ['Anna', 'Anton', 'Berta'] }));

// Typing "an" selects Anna, the first ArrowDown moves to Anton, and the second finds no further
// row and stays there, so Enter chooses Anton.
test('chosen items leave the list until they are brought back', () => {
  const onSelect = vi.fn();
  open({
    data: ['Anna', 'Anton', 'Berta'],
    noResultsAvailable: 'All chosen',
    noResultsFound: 'None',
    onSelect,
  });
  type('an');
  expect(rows()).toEqual(['Anna', 'Anton']);
  press('ArrowDown');
  press('ArrowDown');
  press('Enter');
  expect(onSelect).toHaveBeenCalledExactlyOnceWith('Anton');
  expect([input.value, document.activeElement === input]).toEqual(['', false]);
  expect(rows()).toEqual(['Anna', 'Berta']);
  // A choice blurs the field, so each round has to focus it again.
  for (const row of ['Anna', 'Berta']) {
    input.focus();
    (list.list.querySelector(`[data-value="${row}"]`) as HTMLElement).click();
  }
  expect(rows()).toEqual(['All chosen']);
  list.reactivateItem('Berta');
  expect(rows()).toEqual(['Berta']);
  // Berta is on offer again but doesn't match, so the note is the one for nothing found, not the
  // one for all chosen.
  type('x');
  expect(rows()).toEqual(['None']);
  list.reset(true);
  type('');
  expect(rows()).toHaveLength(3);
});

test('the first Tab completes, the next one leaves; the caret moves freely before the end', () => {
  expect(press('Tab')).toBe(false);
  type('b');
  expect([press('Tab'), input.value]).toEqual([true, 'Berta']);
  expect(press('Tab')).toBe(false);
  type('ann');
  // At position 1 of 3 ArrowRight leaves the text alone; at 3, the end, it completes.
  input.setSelectionRange(1, 1);
  press('ArrowRight');
  expect(input.value).toBe('ann');
  input.setSelectionRange(3, 3);
  press('ArrowRight');
  expect(input.value).toBe('Anna');
});

test('fixed items stand first, and the keys pass over the line below them', () => {
  open({ data: ['Anna'], fixedItems: ['Everybody'] });
  expect(list.selectedEl?.textContent).toBe('Everybody');
  press('ArrowDown');
  expect(list.selectedEl?.textContent).toBe('Anna');
  press('ArrowDown');
  expect(list.selectedEl?.textContent).toBe('Anna');
});

test('what is missing can be created, and is shown as it was typed', () => {
  const onCreate = vi.fn((text: string) => text !== 'no');
  open({ data: ['Anna'], createString: 'Create {0}', noResultsCreateItem: true, onCreate });
  // The note is no selectable row, so Enter reaches onCreate, whose false leaves the text in the
  // field.
  type('no');
  press('Enter');
  expect(input.value).toBe('no');
  type('R&D');
  (list.list.firstElementChild as HTMLElement).click();
  expect(onCreate).toHaveBeenLastCalledWith('R&D');
  expect(input.value).toBe('');
});
