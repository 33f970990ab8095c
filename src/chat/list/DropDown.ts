/*
 * Builds a drop-down with plain DOM calls: a wrapper holds a button and a list, and stays the same
 * element while update refills both. The constructor sets up the listeners, fills the parts
 * through update and then attaches the wrapper if it got a parent. The open class on the wrapper
 * is the state that toggle writes and isOpen reads; the button, Escape and outside clicks all go
 * through toggle.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import './dropDown.css';

const { createEl } = domUtil;

interface DropDownContent<Item> {
  classes?: string[];
  items?: Item[];
  /** What the button says. */
  title?: string;
}

interface DropDownOptions<Item> extends DropDownContent<Item> {
  /** Makes the element of an item; one that has none is left out. */
  getItemFragment?: (item: Item) => unknown;
  onSelect?: (item: HTMLElement) => void;
  parent?: Node | null;
  /** A click there closes the list, unless it falls into the drop-down itself. */
  closeTarget?: HTMLElement | null;
}

/** A button that opens a list of choices. */
export class DropDown<Item> {
  readonly widget = createEl('div');
  private readonly toggleButton: HTMLButtonElement;
  private readonly list: HTMLElement;

  constructor(private readonly options: DropDownOptions<Item>) {
    const { widget } = this;
    const attributes = { type: 'button', 'aria-haspopup': 'true', 'aria-expanded': 'false' };
    this.toggleButton = createEl('button', 'neutral light clickable', null, attributes, widget);
    this.toggleButton.addEventListener('click', () => this.toggle());
    const listAttributes = { role: 'listbox', 'aria-orientation': 'vertical', tabindex: 0 };
    this.list = createEl('div', 'dropdown-list', null, listAttributes, widget);
    // The listener sits on the list and not on the items, because update throws the items away. A
    // choice only hands the item's element to onSelect; closing the list or changing the title is
    // left to the caller.
    domUtil.on(this.list, 'click keydown', '.dropdown-item', (event, item) => {
      if (a11yUtil.isTriggerEvent(event)) this.options.onSelect?.(item);
    });
    widget.addEventListener('keydown', (event) => this.followKey(event));
    this.update();
    if (options.parent instanceof Node) options.parent.appendChild(widget);
  }

  getWidget(): HTMLElement {
    return this.widget;
  }

  /** Opens or closes the list, or does what it doesn't do now. */
  toggle(isOpen = !this.isOpen): void {
    this.widget.classList.toggle('open', isOpen);
    this.toggleButton.setAttribute('aria-expanded', String(isOpen));
    const { closeTarget } = this.options;
    // The click that opens the list can still bubble up to the close target after the listener is
    // added there. It does no harm, as closeFromOutside ignores targets within the widget.
    closeTarget?.removeEventListener('click', this.closeFromOutside);
    if (!isOpen) return;
    closeTarget?.addEventListener('click', this.closeFromOutside);
    this.list.scrollTop = 0;
    a11yUtil.focusFirstDescendant(this.list);
  }

  /** Shows other choices or another title. */
  update({ classes, items, title }: DropDownContent<Item> = {}): void {
    // What a call leaves out comes from the constructor's options, not from the update before.
    // Classes are only added, so those of earlier calls remain.
    const { options, list, toggleButton } = this;
    this.widget.classList.add('dropdown', ...(classes ?? options.classes ?? []));
    toggleButton.textContent = title ?? options.title ?? '';
    list.replaceChildren();
    for (const item of items ?? options.items ?? []) {
      const element = options.getItemFragment?.(item);
      if (!(element instanceof Node)) continue;
      list.appendChild(element);
      // A DocumentFragment is empty once appended, so the class goes to the list's last element
      // instead.
      list.lastElementChild?.classList.add('dropdown-item');
    }
    if (!list.hasChildNodes()) {
      createEl('div', 'dropdown-blankslate', null, null, list).textContent =
        i18n.get('MultiSelect.blankslate');
    }
  }

  private get isOpen(): boolean {
    return this.widget.classList.contains('open');
  }

  /** Arrow keys lead through the open list, Escape back to the button. */
  private followKey(event: KeyboardEvent): void {
    if (!this.isOpen) return;
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) {
      event.preventDefault();
      const items = [...this.list.querySelectorAll<HTMLElement>('.dropdown-item')];
      // With the focus on no item the index is -1: ArrowDown reaches item 0, while ArrowUp looks
      // for -2 and finds none. On the last of three items, 2 + 1 finds nothing either, so the
      // focus stays.
      items[items.indexOf(document.activeElement as HTMLElement) + step]?.focus();
    } else if (event.key === 'Escape') {
      event.stopPropagation();
      this.toggle(false);
      this.toggleButton.focus();
    }
  }

  /**
   * Being a field, this is one bound function per drop-down, the same reference that
   * removeEventListener needs.
   */
  private readonly closeFromOutside = (event: Event): void => {
    if (!this.widget.contains(event.target as Node)) this.toggle(false);
  };
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.DropDown': typeof DropDown;
  }
}
zarn.setModule('corvane.ui.widget.DropDown', DropDown);
