/*
 * Joins a visible search field to the autocomplete that fetches people for it. `SearchBox` looks
 * after the term and whether the field is shown; `MemberAutocomplete` works on the same input and
 * hands its entries to `onRefresh` instead of drawing them. As the two keep separate state, `hide`
 * and `clear` end with a reload that brings the autocomplete into line.
 */
import { api } from '../../core/api/api';
import { featureFlags } from '../../core/environment/featureFlags';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { SearchBox, type SearchBoxOptions } from '../../toolkit/search/SearchBox';
import { MemberAutocomplete } from './MemberAutocomplete';
import type { MemberAutocompleteOptions } from './MemberAutocompleteOptions';
import { type MemberType, memberLooks } from './memberTypes';

type Passed = 'types' | 'selected' | 'itemFilter' | 'onRefresh';

interface AutocompleteSearchOptions extends SearchBoxOptions, Pick<MemberAutocompleteOptions, Passed> {
  /** The chat whose people are searched. */
  installationID: string;
  /** Escape clears the search, except on touch devices. */
  useHotkeys?: boolean;
}

/** Whether only those are offered who can use the chat. */
export const knowsAccessors = (): boolean => featureFlags.has('preview_chat_accessors_handling');

/** The people or groups who can use a chat. */
const createAccessorType = (installationId: string, type: 'users' | 'groups'): MemberType => ({
  ...(type === 'users' ? memberLooks.user : memberLooks.group),
  // Only the source differs from the usual types; how entries look comes from `memberLooks`.
  fetch: (query, { limit, offset }) =>
    api.getChatAccessors({ installationId, type, options: { limit, offset, query } }),
});

/** The field with which people find those to whom they want to write. Its owner lists what `onRefresh` brings. */
export class AutocompleteSearch extends SearchBox<AutocompleteSearchOptions> {
  readonly autocomplete: MemberAutocomplete;

  /**
   * The flag is read here, so a field keeps its types even if the flag changes later. Without
   * `types` it finds users only. `show` comes last, when the autocomplete is there to answer it.
   */
  constructor(options: AutocompleteSearchOptions) {
    super(options, Boolean(vel.adminpanel));
    const { installationID, selected, itemFilter, onRefresh, useHotkeys } = options;
    // Leaving `useHotkeys` out counts as true; only an explicit false turns the key off.
    const clearsByKey = useHotkeys !== false && !vel.mobile && !vel.touch;
    this.autocomplete = new MemberAutocomplete(this.input, {
      selected,
      itemFilter,
      onRefresh,
      types: options.types ?? [knowsAccessors() ? 'users_with_chat_access' : 'users'],
      typeMap: knowsAccessors()
        ? {
            users_with_chat_access: createAccessorType(installationID, 'users'),
            groups_with_chat_access: createAccessorType(installationID, 'groups'),
          }
        : {},
      queryOpts: { users_with_chat_access: { limit: 25 } },
      renderResults: false,
      onEscape: clearsByKey ? () => this.clear() : undefined,
    });
    this.content.prepend(this.autocomplete.selectedItemsEl);
    if (options.activeByDefault) this.show();
  }

  /**
   * The reload comes second, so that it goes by the field as `super.hide` leaves it.
   */
  override hide(): void {
    super.hide();
    this.autocomplete.reloadData();
  }

  /**
   * The focus returns to the field, so that the next term can be typed at once.
   */
  override clear(): void {
    super.clear();
    this.autocomplete.reloadData();
    this.input.focus();
  }

  /**
   * Calls `super.hide` because the override above would start a reload for an autocomplete that is
   * about to go.
   */
  override dispose(): void {
    if (this._isActive) super.hide();
    this.autocomplete.dispose();
  }

  search(term = ''): void {
    this.setTerm(term);
    if (vel.mobile) this.input.focus();
  }

  setInputLoaderVisibility(isVisible: boolean): void {
    const { _spinner } = this.autocomplete;
    if (isVisible === true) _spinner.show();
    else _spinner.hide();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.chatcomponents.AutocompleteSearch': typeof AutocompleteSearch;
  }
}
zarn.setModule('vel.ui.widget.chatcomponents.AutocompleteSearch', AutocompleteSearch);
