import { SliceActionType } from './SliceActionType';

/** Replaces the text that is being searched for. */
export const setSearchQuery = (value: string) => ({
  type: SliceActionType.SEARCH_SET_QUERY,
  payload: { value },
});

type SearchQueryAction = ReturnType<typeof setSearchQuery>;

/** Applies a new search text. */
export function searchQueryReducer(query = '', action: SearchQueryAction): string {
  return action.type === SliceActionType.SEARCH_SET_QUERY ? action.payload.value : query;
}

/** The text that is being searched for. */
export function selectSearchQuery(state: { searchQuery: string }): string {
  return state.searchQuery;
}
