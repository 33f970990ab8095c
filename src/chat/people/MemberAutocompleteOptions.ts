import type { AutocompleteOptions } from '../../toolkit/autocomplete/AutocompleteOptions';
import type { MemberEntry, MemberRowOptions } from './MemberEntry';
import type { MemberSearchOptions } from './MemberSearch';
import type { Member, MemberType } from './memberTypes';

/** Members by the kind to which they belong. */
export type MembersByType = { [type: string]: Member[] | { data: Member[] } | undefined };

type Passed = 'fixedItems' | 'noResultsItems' | 'renderSelectedItemsInOptionsList' | 'onEscape';

export interface MemberAutocompleteOptions
  extends MemberSearchOptions,
    Pick<AutocompleteOptions<MemberEntry>, Passed> {
  /** The kinds to search, in the order in which they are listed. */
  types?: string[];
  /** Kinds that the owner defines. */
  typeMap?: { [type: string]: MemberType };
  selected?: MembersByType;
  /** The most that can be chosen. */
  selectLimit?: number;
  /** A choice takes the place of the one before. */
  singleItemSelect?: boolean;
  isRemovable?: (entry: MemberEntry) => unknown;
  itemRenderer?: (
    entry: MemberEntry,
    name: string | undefined,
    parent: HTMLElement,
    options?: MemberRowOptions,
  ) => HTMLElement;
  /** False leaves it to the owner to list what `onRefresh` brings. */
  renderResults?: boolean;
  /** Filters what the server has found once more. */
  clientSideFiltering?: boolean;
  withEndlessScrolling?: boolean;
  skipInitialLoad?: boolean;
  resetOnFocus?: boolean;
  keepFocus?: boolean;
  /** Gets nothing when a search begins, then what was found, and further pages with the flag. */
  onRefresh?: (entries: MemberEntry[], isAppended: boolean) => void;
  /** Gets the ids that were added and removed since the start, or the one member that can be chosen. */
  onSelectionChanged?: (change?: MemberEntry | { added: string[]; removed: string[] }) => void;
}
