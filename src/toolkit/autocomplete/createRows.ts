/*
 * Builds the contents of the suggestion list for one typed text, detached from the document,
 * inside a div whose children the caller moves over. Fixed items come first and skip the matching;
 * the others must be on offer and match, unless nothing is typed or the owner has filtered them.
 * The data attributes written here are what Autocomplete later reads to find a row's item and to
 * complete the field.
 */
import { domUtil } from '../../core/dom/domUtil';
import { sanitize } from '../../core/dom/sanitize';
import { i18n } from '../../core/texts/i18n';
import { type AutocompleteItem, type CompleteAutocompleteOptions, getValueText } from './AutocompleteOptions';
import { getMatchedTerm } from './getMatchedTerm';

const { createEl } = domUtil;

interface RowsOptions<Item extends AutocompleteItem> {
  options: CompleteAutocompleteOptions<Item>;
  /** What somebody has typed. */
  text: string;
  /** Leaves items out, such as those that are chosen. */
  isOffered: (item: Item) => boolean;
  listID: string;
}

/** The rows of all items that fit the text, below those that are always there; a note where there are none. */
export function createRows<Item extends AutocompleteItem>(given: RowsOptions<Item>): HTMLElement {
  const { options, text, isOffered, listID } = given;
  const { data, fixedItems, skipMatching } = options;
  const rows = createEl('div');
  const add = (item: Item, index: number, markup?: string) => {
    const value = options.dataValue(item);
    const row = options.renderer(item, markup, rows);
    row.classList.add('autocomplete-list-item');
    // This is the position in the full array, not among the visible rows: with Anna chosen, Anton
    // still has 1, and the lookup on selection relies on that.
    row.dataset.index = String(index);
    row.dataset.value = getValueText(value);
    if (typeof value === 'string' || markup === undefined) row.title = getValueText(value);
    row.role = 'option';
    // The renderer must have put the row into the parent by now, as the count makes the id unique.
    // The separator counts too: after one fixed item the first other row ends in 3.
    row.id = `${listID}-${rows.childElementCount}`;
    return row;
  };

  for (const [index, item] of fixedItems.entries()) add(item, index).classList.add('fixed-item');
  if (fixedItems.length) createEl('hr', 'fixed-items-separator', null, null, rows);
  for (const [index, item] of data.entries()) {
    if (!isOffered(item)) continue;
    const markup = getMatchedTerm(getValueText(options.dataValue(item)), text);
    if (!text || markup || skipMatching) add(item, index, markup);
  }
  // Fixed items already fill the parent, so with them no note appears.
  if (!rows.hasChildNodes()) rows.append(createNote(given));
  return rows;
}

/** Says why there are no rows, or offers to create what was typed. */
function createNote<Item extends AutocompleteItem>({
  options,
  text,
  isOffered,
}: RowsOptions<Item>): HTMLElement {
  const { data, noResultsCreateItem, createString = '', noResultsAvailable, noResultsFound } = options;
  const note = createEl('div', 'autocomplete-list-item no-result', null, { role: 'option' });
  if (noResultsCreateItem && text) {
    // The class only marks the note; Autocomplete leaves such rows out when it picks its selected
    // one.
    note.classList.add('with-create-option', 'selected');
    note.textContent = i18n.get(createString, [sanitize(text, 'flat')]);
  } else {
    note.setAttribute('aria-disabled', 'true');
    const isExhausted = data.length > 0 && !data.some(isOffered);
    note.textContent = isExhausted ? noResultsAvailable : noResultsFound;
  }
  return note;
}
