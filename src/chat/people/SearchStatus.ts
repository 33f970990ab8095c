/*
 * Draws one state at a time into a single element that stays the same, so that its owner can keep
 * moving it to the end of a list. Each method sets the class through change and then replaces the
 * content.
 */
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { i18n } from '../../core/texts/i18n';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { createFailureNote } from '../../toolkit/lists/createFailureNote';

const { createEl } = domUtil;

/** Tells at the end of a list that more is loading, didn't come or can only be found by searching. */
export class SearchStatus {
  readonly element = createEl('div', 'search-status');
  private readonly spinner = new Spinner({ cssClass: 'alone' });

  showLoading(): void {
    this.change('status-loading');
    // A spinner that is already shown stays in place; anything else, such as a failure note, is
    // removed first.
    if (!this.element.contains(this.spinner.wrapper)) this.element.replaceChildren();
    this.spinner.showOrAdd(this.element);
  }

  showFailure(retry: () => void): void {
    this.change();
    this.element.replaceChildren(createFailureNote(retry, i18n.get('autocomplete.error')));
  }

  showMore(term: string): void {
    this.change('status-has-more');
    const text = i18n.get(term ? 'autocomplete.has-more.search' : 'autocomplete.has-more');
    this.element.replaceChildren(createIcon(IconGlyph.more), text);
  }

  clear(): void {
    this.change();
    this.element.replaceChildren();
  }

  private change(state?: 'status-loading' | 'status-has-more'): void {
    // Writes the whole class name, so the former state goes too: "status-loading" gives
    // "search-status status-loading", and no state gives "search-status" alone.
    this.element.className = ['search-status', state].filter(Boolean).join(' ');
  }
}
