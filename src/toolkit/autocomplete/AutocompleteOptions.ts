import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import { i18n } from '../../core/texts/i18n';

export type AutocompleteItem = string | { id: string };

/** What an item is found by: a text, or one that is shown with more beside it. */
type AutocompleteValue = string | { text: string; description: string };

/** Builds an item's row and puts it into the parent. The markup is the item's text with what was typed in bold. */
export type RowRenderer<Item> = (item: Item, markup: string | undefined, parent: HTMLElement) => HTMLElement;

export interface AutocompleteOptions<Item extends AutocompleteItem = AutocompleteItem> {
  data?: Item[];
  /** Stand above the others, whatever is typed. */
  fixedItems?: Item[];
  /** By default the item itself. */
  dataValue?: (item: Item) => AutocompleteValue;
  renderer?: RowRenderer<Item>;
  /** What the items are called when there are none. */
  noResultsItems?: string;
  noResultsFound?: string;
  /** Said when every item has been chosen. */
  noResultsAvailable?: string;
  onSelect?: (item: Item) => void;
  /** Takes over what happens on focus and while somebody types. */
  onInput?: (isForced: undefined, event: Event) => void;
  /** Key of the text that offers to create what was typed. */
  createString?: string;
  noResultsCreateItem?: boolean;
  /** Answers true when it has created an item of that text. */
  onCreate?: (text: string) => unknown;
  /** The owner has filtered the items already. */
  skipMatching?: boolean;
  /** False keeps the list empty; its owner shows the items elsewhere. */
  renderResults?: boolean;
  onEscape?: (event: KeyboardEvent) => void;
  /** Chosen items can be chosen again. */
  renderSelectedItemsInOptionsList?: boolean;
  /** The owner's map of chosen items. */
  addedItemsByID?: { [id: string]: unknown };
}

type Completed =
  | 'data'
  | 'fixedItems'
  | 'dataValue'
  | 'renderer'
  | 'noResultsFound'
  | 'noResultsAvailable'
  | 'onSelect'
  | 'renderResults';

export type CompleteAutocompleteOptions<Item extends AutocompleteItem> = AutocompleteOptions<Item> &
  Required<Pick<AutocompleteOptions<Item>, Completed>>;

/** Fills in what the owner left out. The record stays the owner's, who may put other items into it. */
export function completeAutocompleteOptions<Item extends AutocompleteItem>(
  options: AutocompleteOptions<Item>,
): CompleteAutocompleteOptions<Item> {
  const dataValue = options.dataValue ?? ((item: Item) => item as string);
  const noResultsItems = options.noResultsItems ?? i18n.get('autocomplete.no-results-items');
  return Object.assign(options, {
    dataValue,
    noResultsItems,
    data: options.data ?? [],
    fixedItems: options.fixedItems ?? [],
    renderer: options.renderer ?? createPlainRow(dataValue),
    noResultsFound: options.noResultsFound ?? i18n.get('autocomplete.no-results-found', [noResultsItems]),
    noResultsAvailable:
      options.noResultsAvailable ?? i18n.get('autocomplete.no-results-available', [noResultsItems]),
    onSelect: options.onSelect ?? (() => {}),
    skipMatching: options.skipMatching === true,
    renderResults: options.renderResults !== false,
  });
}

export const getValueText = (value: AutocompleteValue): string =>
  typeof value === 'string' ? value : value.text;

const createPlainRow =
  <Item>(dataValue: (item: Item) => AutocompleteValue): RowRenderer<Item> =>
  (item, markup, parent) =>
    domUtil.createEl(
      'div',
      'autocomplete-list-item item',
      markup || encodeHTML(getValueText(dataValue(item))),
      null,
      parent,
    );
