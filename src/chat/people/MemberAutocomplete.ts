/*
 * Turns what is typed into a field into searches and fills a suggestion list with the answers.
 * Input reaches _refresh, which replaces the current MemberSearch when the term has changed;
 * follow then shows the progress, and take filters the page and hands it to the Autocomplete and
 * to onRefresh. Scrolling and retrying continue the same search through follow, with pages marked
 * as appended. A selection goes to the inherited choose, and then the field is emptied. The
 * current search is the shared state from which loading, failure and further pages are read.
 */
import { Deferred } from '../../core/deferred/Deferred';
import { Spinner } from '../../core/dom/Spinner';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { Autocomplete } from '../../toolkit/autocomplete/Autocomplete';
import type { RowRenderer } from '../../toolkit/autocomplete/AutocompleteOptions';
import { EndlessScrolling } from '../../toolkit/lists/EndlessScrolling';
import { delayedFocus } from '../../toolkit/ui/inputs';
import type { MemberAutocompleteOptions } from './MemberAutocompleteOptions';
import { MemberChooser } from './MemberChooser';
import { getDescription, type MemberEntry } from './MemberEntry';
import { MemberSearch } from './MemberSearch';
import { getGroupIcon, getGroupTitle, getUserIcon, getUserTitle } from './memberTypes';
import { SearchStatus } from './SearchStatus';
import './memberAutocomplete.css';

/** Finds colleagues, groups and the like on the server while somebody types, and lets people choose them. */
export class MemberAutocomplete extends MemberChooser {
  static readonly ITEM_ID_ATTRIBUTE = 'data-item-id';
  static readonly AUTOCOMPLETE_LIST_ITEM_CLASS = 'autocomplete-list-item';
  static readonly _UpdateOp = MemberSearch;
  /**
   * Statics let code that holds just the registered class reach these helpers without importing
   * their modules.
   */
  static readonly getUserIcon = getUserIcon;
  static readonly getUserTitle = getUserTitle;
  static readonly getGroupIcon = getGroupIcon;
  static readonly getGroupTitle = getGroupTitle;

  private readonly status = new SearchStatus();
  /** Tells how the list goes on; the owner of another list places it there. */
  readonly statusEl = this.status.element;
  readonly _spinner: Spinner;
  readonly _autocomplete: Autocomplete<MemberEntry>;
  private readonly scrolling?: EndlessScrolling;
  private search?: MemberSearch;

  constructor(inputEl: HTMLInputElement, options: MemberAutocompleteOptions = {}) {
    // The parent constructor already draws the preselected rows through drawRow, before the fields
    // of this class exist, so drawRow may not depend on them.
    super(inputEl, options);
    const drawing = { radius: 3, length: 2, lines: 9, width: 1 };
    inputEl.parentElement?.classList.add('for-member-autocomplete');
    this._spinner = new Spinner({ parent: inputEl.parentElement ?? undefined }, drawing);
    this._spinner.hide();
    this._autocomplete = this.createAutocomplete();
    if (options.withEndlessScrolling) {
      this.scrolling = new EndlessScrolling({
        scroller: this._autocomplete.list,
        callback: () => void this.getNextItems(true),
        // A failure stops the scrolling from asking again by itself; the next attempt then comes
        // from the retry in the status line.
        hasMore: () => this.hasMore() && this.isEndlessScrollingSupported() && !this.hasFailed(),
        getApiCall: () => this.isLoading(),
      });
    }
    // Has to come after the Autocomplete exists, since _refresh and take write to its options.
    if (!options.skipInitialLoad) this._refresh();
  }

  clearSearch(): void {
    this.inputEl.value = '';
    this._refresh();
    this._autocomplete.scrollTop();
    this._autocomplete._refresh(true);
  }

  hasMore(): boolean {
    return this.search?.hasMore ?? false;
  }

  isLoading(): boolean {
    return this.search?.isRunning ?? false;
  }

  /** Whether something that was asked for is missing from the list. */
  hasFailed(): boolean {
    // A retry leaves the old failure recorded until the answer is there, so a running search must
    // not count as failed.
    return !this.isLoading() && (this.search?.hasFailed ?? false);
  }

  getSearchTerm(): string {
    return this.search?.term ?? '';
  }

  isEndlessScrollingSupported(): boolean {
    // An unset option counts as support here, although the scroll handler is created only when the
    // option is truthy. Before the first search, a single kind is enough for a yes.
    return this.options.withEndlessScrolling !== false && (this.search?.isEndless ?? this.types.length === 1);
  }

  /** Loads further members, of all kinds or of the last one, where the list can go on with them. */
  getNextItems(lastTypeOnly = false): Deferred<MemberEntry[], string> {
    const { search } = this;
    // The running page is shared with the caller, because loadNext throws while a search is
    // pending.
    if (search?.isRunning) return search.entries;
    if (!search?.hasMore || !search.isEndless) return new Deferred<MemberEntry[], string>().resolve();
    return this.follow(search.loadNext(lastTypeOnly), true);
  }

  /** Searches anew, also for the same term. */
  override reloadData(): Deferred<MemberEntry[], string> {
    return this._refresh(true);
  }

  show(): void {
    this.inputEl.focus();
  }

  hide(): void {
    this.inputEl.blur();
  }

  /** Drops what is still on its way. */
  dispose(): void {
    this.search?.cancel();
    this.scrolling?._removeScrollHandler();
  }

  _refresh(isForced = false): Deferred<MemberEntry[], string> {
    // "Ada " and "ada" both become "ada" and thus count as the same search.
    const term = this.inputEl.value.trim().toLowerCase();
    if (this.search && !isForced && term === this.search.term) return this.search.entries;
    // Rejecting a search that is still pending keeps its members from reaching take after the term
    // has changed.
    this.search?.cancel();
    // With endless scrolling, take adds to the data that is there, so members of the old term
    // would otherwise stay in front of the new ones.
    if (this.options.withEndlessScrolling) this._autocomplete.options.data = [];
    // The array of kinds is handed over itself, not as a copy: a kind that the search takes out is
    // gone from this.types too.
    this.search = new MemberSearch(term, this.types, this.handlers, this.options);
    const found = this.follow(this.search.entries, false);
    this.options.onRefresh?.([], false);
    return found;
  }

  private createAutocomplete(): Autocomplete<MemberEntry> {
    const { options } = this;
    const { renderResults = true, fixedItems, renderSelectedItemsInOptionsList, onEscape } = options;
    const renderer: RowRenderer<MemberEntry> = (entry, name, parent) => this.drawRow(entry, name, parent);
    return new Autocomplete<MemberEntry>(this.inputEl, {
      renderer,
      renderResults,
      fixedItems,
      renderSelectedItemsInOptionsList,
      onEscape,
      noResultsItems: options.noResultsItems ?? i18n.get('plugin.add.add-user.items'),
      // The description is the rest of the title behind the name: "Sales (12)" with the name
      // "Sales" gives " (12)".
      dataValue: (entry) => ({ text: entry.name, description: getDescription(entry) }),
      skipMatching: !options.clientSideFiltering,
      onSelect: (entry) => this.select(entry),
      onInput: () => this.onInput(),
    });
  }

  private onInput(): void {
    const { inputEl } = this;
    const isFocused = document.activeElement === inputEl || inputEl.classList.contains('focused');
    // clearSearch has started or kept the search for the empty term, so the _refresh below finds
    // the same term and asks for nothing more.
    if (this.options.resetOnFocus && !isFocused && !inputEl.value) this.clearSearch();
    this._refresh();
  }

  /** Shows that members are on their way, and then what has come. */
  private follow(
    found: Deferred<MemberEntry[], string>,
    isAppended: boolean,
  ): Deferred<MemberEntry[], string> {
    this._spinner.show();
    this.showStatus();
    // take redraws the list, which removes the status line; showStatus runs afterwards and puts it
    // back at the end. A canceled search skips take but still gets to the second step.
    return found
      .done((entries) => this.take(entries, isAppended))
      .always(() => {
        this.showStatus();
        this._spinner.hide();
      });
  }

  private take(found: MemberEntry[], isAppended: boolean): void {
    const { renderSelectedItemsInOptionsList, withEndlessScrolling, onRefresh } = this.options;
    // Leaves out those who are already chosen, unless the owner wants them listed as well.
    const entries = found.filter(({ id }) => renderSelectedItemsInOptionsList || !this.isSelectedId(id));
    const { options } = this._autocomplete;
    // With endless scrolling, a second page of 10 makes a list of 20; without it, the page
    // replaces what was there.
    options.data = withEndlessScrolling ? [...options.data, ...entries] : entries;
    this._autocomplete.reset(true);
    onRefresh?.(entries, isAppended);
    this.scrolling?.addScrollHandler();
  }

  private showStatus(): void {
    const { status } = this;
    // The order decides: loading hides an older failure, and a failure goes before the hint at
    // more. That hint is for members who can't be added at the end, as when the first of two kinds
    // has further pages.
    if (this.isLoading()) status.showLoading();
    else if (this.hasFailed()) status.showFailure(() => this.tryAgain());
    else if (this.hasMore() && !this.isEndlessScrollingSupported()) status.showMore(this.getSearchTerm());
    else status.clear();
    // Each drawing of the list takes it out.
    if (this.options.renderResults !== false) this._autocomplete.list.append(this.statusEl);
  }

  private tryAgain(): void {
    const { renderResults, withEndlessScrolling } = this.options;
    // A list that shows one answer at a time begins anew.
    if (!this.search || (renderResults !== false && !withEndlessScrolling)) this.reloadData();
    else this.follow(this.search.tryAgain(), true);
  }

  private select(entry: MemberEntry): void {
    // Comes before clearSearch, because take compares the answers of the new search with the
    // selection.
    this.choose(entry);
    this.clearSearch();
    if (this.options.keepFocus) delayedFocus(this.inputEl, 10);
  }
}

/**
 * Extends the registry's types and leaves nothing at run time; the key has to equal the string
 * given to setModule below.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.MemberAutocomplete': typeof MemberAutocomplete;
  }
}
zarn.setModule('corvane.ui.widget.MemberAutocomplete', MemberAutocomplete);
