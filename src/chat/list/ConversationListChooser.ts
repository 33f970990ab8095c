/*
 * Offers the lists of a chat in a dropdown and keeps track of the chosen one. Clicks and calls
 * from code both go through changeSelection, which stores the choice, redraws the dropdown and
 * then tells the owner. The names and titles kept here also serve the header on phones.
 */
import { domUtil } from '../../core/dom/domUtil';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { DropDown } from './DropDown';

const { createEl } = domUtil;

/** The lists of a chat, by the names of the links that load them. */
const lists = ['inbox', 'archive'] as const;
/**
 * Derived from the array, so a further entry there widens this type and shows up in getListItems,
 * which then needs a text under its key.
 */
export type ListName = (typeof lists)[number];

interface ListItem {
  value: ListName;
  title: string;
}

/**
 * Titles are looked up at each call, so no text is needed while the module is still being loaded.
 */
export const getListItems = (): ListItem[] =>
  lists.map((value) => ({ value, title: i18n.get(`widget.chat.inbox.conversation-chooser.${value}`) }));

interface ChooserOptions {
  selected?: ListName;
  onChange?: (value: string) => void;
  parent?: HTMLElement;
}

/** Lets people on desktops choose between the inbox and the archive. */
export class ConversationListChooser {
  readonly widget = createEl('div', 'conversation-list-chooser');
  private selected?: string;
  private readonly dropdown: DropDown<ListItem>;

  constructor(private readonly options: ChooserOptions = {}) {
    // Set before the dropdown is built, because createItem compares each item with it.
    this.selected = options.selected;
    const items = getListItems();
    this.dropdown = new DropDown({
      classes: ['filters'],
      title: items[0].title,
      items,
      parent: this.widget,
      closeTarget: document.body,
      getItemFragment: (item: ListItem) => this.createItem(item),
      onSelect: ({ dataset }) => {
        // The value is the data-value that createItem has written on the item.
        this.changeSelection(dataset.value);
        this.dropdown.toggle(false);
      },
    });
    options.parent?.append(this.widget);
  }

  /** Shows the list's title and tells the owner; a value that no list has leaves both empty. */
  changeSelection(value?: string): void {
    const items = getListItems();
    const chosen = items.find((item) => item.value === value);
    // Must change before the update below, or items drawn by it would still mark the former
    // choice.
    this.selected = chosen?.value;
    this.dropdown.update({ items, title: chosen?.title ?? '' });
    // Calls from code get here just as clicks do, even if the list stays the same. A handler that
    // calls changeSelection again without a check of its own would therefore never come to an end.
    this.options.onChange?.(chosen?.value ?? '');
  }

  private createItem({ value, title }: ListItem): HTMLElement {
    const isSelected = value === this.selected;
    const item = createEl('div', 'list-chooser-item', null, {
      'data-value': value,
      role: 'option',
      tabindex: 0,
      'aria-selected': String(isSelected),
      checked: isSelected ? '' : undefined,
    });
    createEl('span', null, null, null, item).textContent = title;
    return item;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.ConversationListChooser': typeof ConversationListChooser;
  }
}
zarn.setModule('corvane.ui.widget.ConversationListChooser', ConversationListChooser);
