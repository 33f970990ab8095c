/*
 * Adds a pause to `SearchBox`: an event of the field stores its text as `term` and starts the
 * timer afresh, and `searchFn` gets the term when the timer ends. Clearing or hiding the field
 * stops a waiting timer before the base class does its part. The class is also registered by name
 * for lookups through the registry.
 */
import { element } from '../../core/dom/element';
import { hotkeys } from '../../core/dom/hotkeys';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { SearchBox, type SearchBoxOptions } from '../../toolkit/search/SearchBox';

export interface SearchOptions extends SearchBoxOptions {
  i18n?: SearchBoxOptions['i18n'] & { doSearch?: string };
  /** The event of the field that begins a search, "input" unless given. */
  trigger?: string;
  /** False keeps Escape from clearing the field. */
  useHotkeys?: boolean;
  searchFn?: (term: string) => void;
}

/** Typing goes on for so long before a search begins. */
const PAUSE_MS = 200;

/** The search field of hand-built pages, which calls back while people type. */
export class Search extends SearchBox<SearchOptions> {
  private timer?: ReturnType<typeof setTimeout>;

  constructor(options: SearchOptions = {}) {
    super(options, authMgr.isPrivilegedArea());
    const { term, trigger = 'input', useHotkeys, searchFn } = options;
    // A term given at the start is searched at once, without the pause.
    if (term) searchFn?.(term);
    this.input.addEventListener(trigger, () => this.search());
    if (this.toggleButton) this.addSearchButton();
    if (useHotkeys !== false && !vel.mobile && !vel.touch) {
      hotkeys.add('esc', () => this.clear(), { element: this.input });
    }
    if (options.activeByDefault) this.show();
  }

  getInput(): HTMLInputElement {
    return this.input;
  }

  search(): void {
    this.term = this.input.value;
    clearTimeout(this.timer);
    const { searchFn } = this.options;
    // The term is read when the timer ends, not when it is set. A field that isn't active still
    // stores its term but starts no search.
    if (this._isActive && searchFn) this.timer = setTimeout(() => searchFn(this.term), PAUSE_MS);
  }

  override clear(): void {
    // Otherwise "ada", cleared 100 ms after the last letter, would still be searched 100 ms later.
    clearTimeout(this.timer);
    super.clear();
    if (vel.mobile) this.input.focus();
  }

  override hide(): void {
    clearTimeout(this.timer);
    super.hide();
  }

  private addSearchButton(): void {
    const text = this.options.i18n?.doSearch ?? i18n.get('Search.doSearch');
    const button = element('button', 'search-button', [text], { type: 'button' });
    // A click takes the same way as typing, so it waits for the pause, too.
    button.addEventListener('click', () => this.search());
    this.content.append(button);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.Search': typeof Search;
  }
}
zarn.setModule('vel.ui.widget.Search', Search);
