import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { closeTopLayer } from '../../core/navigation/layers';
import { vel } from '../../core/root/vel';
import type { Header } from '../../toolkit/header/Header';
import { getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { ContactList } from './ContactList';
import type { ContactsOptions } from './ContactsOptions';
import { createActionButton, createDesktopHeader, createMobileHeader } from './createContactsHeader';
import type { ParticipantChoice } from './ParticipantChoice';
import './contacts.css';

const { createEl } = domUtil;

interface ContactsFrameOptions extends ContactsOptions {
  groupMode: boolean;
  choice: ParticipantChoice;
  /** Somebody has tapped a colleague or a group. */
  onChoose: (id: string) => void;
  /** Leads from the choice of one colleague to that of a group, and from there to the conversation. */
  onGoOn: () => void;
  onClose: (event: Event) => void;
}

/** The elements of the picker: its header, the search, whom that has found, and how many of them are chosen. */
export class ContactsFrame {
  readonly widget = createEl('div', 'contacts');
  readonly content = createEl('div', 'page-content scrolling');
  readonly list: ContactList;
  isDisposed = false;
  private readonly count = createEl('div', 'meta', null, { role: 'text', tabindex: 0 });
  /** The button that goes on. In a group that there is, each choice is saved at once, and this shows it. */
  private readonly action: HTMLElement;
  private phoneHeader?: Header;

  constructor(private readonly options: ContactsFrameOptions) {
    const { groupMode, installationID, editMode, renderMe = false, choice, onChoose, onGoOn } = options;
    this.list = new ContactList({
      installationID,
      groupMode,
      renderMe,
      getState: (id) => choice.getState(id),
      onChoose,
    });
    this.action = editMode
      ? createEl('span', 'loader-slot right', null, { 'aria-hidden': 'true' })
      : createActionButton(groupMode, onGoOn);
    this.content.append(this.list.element);
    this.widget.classList.toggle('with-multi-select', groupMode);
    this.widget.append(...this.arrange(), this.content);
    this.widget.addEventListener('keydown', (event) => this.onKeyDown(event), true);
  }

  /** Shows how many are chosen; without anybody, a group can't begin. */
  showCount(): void {
    const { groupMode, editMode, choice } = this.options;
    if (!groupMode) return;
    this.count.textContent = choice.describe();
    if (!editMode) this.action.toggleAttribute('disabled', !choice.size);
  }

  /** Shows whether choices are on their way to the server, and that the last one has got there. */
  showChanges(result?: 'done' | 'fail'): void {
    const isSaving = this.options.choice.changing.size > 0;
    this.action.replaceChildren();
    if (isSaving) new Spinner({ parent: this.action, cssClass: 'alone' });
    this.action.classList.toggle('done', !isSaving && result === 'done');
  }

  /** Shows that the conversation is being created, until the returned function is called. */
  showCreating(): () => void {
    const spinner = new Spinner({ parent: this.count, cssClass: 'alone' });
    this.list.element.classList.add('loading');
    return () => {
      this.list.element.classList.remove('loading');
      spinner.wrapper.remove();
    };
  }

  dispose(): void {
    this.isDisposed = true;
    this.widget.remove();
    this.phoneHeader?.dispose();
    this.list.dispose();
  }

  /** What stands above the list. */
  private arrange(): HTMLElement[] {
    const { list, count, action, widget } = this;
    const { groupMode, headless, editMode, onClose } = this.options;
    const search = api.search.available ? [list.search.getWidget()] : [];
    const parts = { groupMode, action, onClose };
    if (vel.mobile) {
      widget.classList.add('page', getOverlayTransition());
      this.phoneHeader = createMobileHeader(parts, () => list.search.show());
      return [this.phoneHeader.getWidget(), ...search, count];
    }
    widget.classList.toggle('with-search', api.search.available);
    const header = headless ? [] : [createDesktopHeader(parts)];
    return editMode ? [count, ...header, ...search] : [...header, ...search, count];
  }

  /** Arrows lead from the field through the list and back. Escape first clears the field, then closes the picker. */
  private onKeyDown(event: KeyboardEvent): void {
    const { list, options } = this;
    const { key, target } = event;
    const { input } = list.search;
    const isWritten = target === input && input.value;
    if (event.isComposing) return;
    if (key === 'ArrowDown' || key === 'ArrowUp') {
      if (!list.moveFocus(target, key === 'ArrowDown')) return;
    } else if (key === 'Escape' && !isWritten && !vel.mobile) {
      if (options.headless) closeTopLayer();
      else options.onClose(event);
    } else return;
    event.preventDefault();
    event.stopPropagation();
  }
}
