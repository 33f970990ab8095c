import { domUtil } from '../../core/dom/domUtil';
import { zarn } from '../../core/registry/zarn';
import {
  type AutocompleteItem,
  type AutocompleteOptions,
  type CompleteAutocompleteOptions,
  completeAutocompleteOptions,
} from './AutocompleteOptions';
import { createRows } from './createRows';
import { getMatchedTerm } from './getMatchedTerm';
import './autocomplete.css';

const { createEl } = domUtil;

const ROW = '.autocomplete-list-item';
/** A list with less room above it opens below its field, even if it is cut off there. */
const SMALLEST_ROOM = 250;
let created = 0;

const getKey = (item: AutocompleteItem): string => (typeof item === 'string' ? item : item.id);

/** Suggests items below a text field while somebody types, and takes the chosen ones out of the list. */
export class Autocomplete<Item extends AutocompleteItem = AutocompleteItem> {
  readonly list = createEl('div', 'autocomplete-list', null, { id: `autocomplete-${created++}` });
  readonly options: CompleteAutocompleteOptions<Item>;
  /** What the field held when the list was drawn. */
  value?: string;
  /** The row that Enter chooses and that completes the field. */
  selectedEl?: HTMLElement;
  /** What the list doesn't offer at the moment, by id. */
  readonly deactivatedItems = new Map<string, Item>();

  constructor(
    readonly input: HTMLInputElement,
    options: AutocompleteOptions<Item> = {},
  ) {
    this.options = completeAutocompleteOptions(options);
    const { parentElement } = input;
    if (!parentElement) return;
    input.classList.add('autocomplete-input');
    parentElement.classList.add('autocomplete-parent');
    parentElement.append(this.list);
    this.listen();
    if (this.options.renderResults) this.describe();
  }

  _getMatchedTerm(text: string, term: string): string {
    return getMatchedTerm(text, term);
  }

  /** Draws the list if the field holds another text than before. */
  _refresh(isForced = false, event?: Event): void {
    const text = this.input.value;
    if (isForced || text !== this.value) this.draw(text);
    if (event?.type === 'focus') this.place();
  }

  _selectItem(row: HTMLElement): void {
    const { fixedItems, data, onSelect, renderSelectedItemsInOptionsList } = this.options;
    const items = row.classList.contains('fixed-item') ? fixedItems : data;
    const item = items[Number(row.dataset.index)];
    if (!item) return;
    if (!renderSelectedItemsInOptionsList) this.deactivateItem(item);
    onSelect(item);
    this.input.value = '';
    this._refresh(true);
    this.value = undefined;
  }

  /** Offers what was typed to the owner as a new item. */
  createItem(): void {
    if (this.options.onCreate?.(this.input.value) !== true) return;
    this.input.value = '';
    this._refresh();
  }

  /** Keeps an item out of the list from the next drawing on. */
  deactivateItem(item?: Item): void {
    if (item) this.deactivatedItems.set(getKey(item), item);
  }

  reactivateItem(key: string): void {
    this.deactivatedItems.delete(key);
    delete this.options.addedItemsByID?.[key];
    this._refresh(true);
  }

  /** Draws the list anew, with all items if the flag is set. */
  reset(withAll?: boolean): void {
    if (withAll) this.deactivatedItems.clear();
    this._refresh(true);
  }

  scrollTop(): void {
    this.list.scrollTop = 0;
  }

  _getDeactivatedItemsAmount(): number {
    return this.options.data.filter((item) => this.deactivatedItems.has(getKey(item))).length;
  }

  private listen(): void {
    const { input, list } = this;
    domUtil.on(input, 'focus input', null, (event) => {
      const { onInput } = this.options;
      if (onInput) onInput.call(this, undefined, event);
      else this._refresh(undefined, event);
    });
    domUtil.on<KeyboardEvent>(input, 'keydown', null, (event) => {
      // While a word is being composed, the keys belong to the input method.
      if (!event.isComposing) this.onKeyDown(event);
    });
    // The field keeps the focus while somebody clicks a row.
    domUtil.on(list, 'mousedown', null, (event) => event.preventDefault());
    domUtil.on(list, 'click', ROW, (_event, row) => this.onClick(row));
  }

  private draw(text: string): void {
    const { options, list } = this;
    this.value = text;
    const isOffered = (item: Item) => !this.deactivatedItems.has(getKey(item));
    const rows = createRows({ options, text, isOffered, listID: list.id });
    this.select(rows.querySelector<HTMLElement>(`${ROW}:not(.no-result)`));
    list.replaceChildren(...(options.renderResults ? rows.childNodes : []));
  }

  private select(row: HTMLElement | null): void {
    this.selectedEl?.classList.remove('selected');
    this.selectedEl = row ?? undefined;
    row?.classList.add('selected');
    if (this.options.renderResults) this.input.setAttribute('aria-activedescendant', row?.id ?? '');
  }

  /** Opens the list above the field if it doesn't fit below. */
  private place(): void {
    const { list } = this;
    list.classList.remove('above');
    requestAnimationFrame(() => {
      const { top, bottom } = list.getBoundingClientRect();
      const isCutOff = bottom > document.documentElement.clientHeight;
      list.classList.toggle('above', isCutOff && top > SMALLEST_ROOM);
    });
  }

  private onClick(row: HTMLElement): void {
    if (!row.classList.contains('no-result')) this.choose(row);
    else if (row.classList.contains('with-create-option') && this.options.createString) this.createItem();
  }

  private choose(row: HTMLElement): void {
    this._selectItem(row);
    this.input.blur();
  }

  private onKeyDown(event: KeyboardEvent): void {
    const { input, selectedEl, options } = this;
    const { key } = event;
    if (key === 'Escape') {
      event.stopPropagation();
      input.blur();
      options.onEscape?.(event);
    } else if (key === 'Enter') {
      event.stopPropagation();
      if (selectedEl && options.renderResults) {
        // A choice doesn't send the form around the field.
        event.preventDefault();
        this.choose(selectedEl);
      } else if (options.noResultsCreateItem && input.value) this.createItem();
    } else if (key === 'Tab') {
      if (!input.value || event.shiftKey || !this.complete()) return;
      event.preventDefault();
      event.stopPropagation();
    } else if (key === 'ArrowRight' || key === 'End') {
      // Before the end of the text these keys move the caret.
      if (input.selectionStart === input.value.length) this.complete();
    } else if (selectedEl && (key === 'ArrowUp' || key === 'ArrowDown')) {
      event.preventDefault();
      this.move(selectedEl, key === 'ArrowUp' ? 'previousElementSibling' : 'nextElementSibling');
    }
  }

  /** Puts the selected row's text into the field; false when it is there already. */
  private complete(): boolean {
    const { input, selectedEl } = this;
    const text = selectedEl?.dataset.value;
    if (!text || text === input.value) return false;
    input.value = text;
    input.dispatchEvent(new Event('input', { bubbles: true }));
    return true;
  }

  private move(from: Element, side: 'previousElementSibling' | 'nextElementSibling'): void {
    let row = from[side];
    while (row && !row.matches(ROW)) row = row[side];
    if (!(row instanceof HTMLElement)) return;
    this.select(row);
    const { list } = this;
    const { offsetTop, offsetHeight } = row;
    const lowest = offsetTop + offsetHeight - list.clientHeight;
    list.scrollTop = Math.min(offsetTop, Math.max(list.scrollTop, lowest));
  }

  /** Tells screen readers that the field has a list. */
  private describe(): void {
    const { input, list } = this;
    const attributes = { role: 'combobox', 'aria-autocomplete': 'list', 'aria-controls': list.id };
    for (const [name, value] of Object.entries(attributes)) input.setAttribute(name, value);
    input.autocomplete = 'off';
    list.role = 'listbox';
    const tellState = () => {
      input.ariaExpanded = String(document.activeElement === input);
    };
    domUtil.on(input, 'focus blur', null, tellState);
    tellState();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.Autocomplete': typeof Autocomplete;
  }
}
zarn.setModule('vel.ui.widget.Autocomplete', Autocomplete);
