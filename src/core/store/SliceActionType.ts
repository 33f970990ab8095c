/** The actions of the slices that hold installations and the search text. */
export const SliceActionType = {
  INSTALLATION_CACHE: 'INSTALLATION_CACHE',
  INSTALLATION_CACHE_BULK: 'INSTALLATION_CACHE_BULK',
  INSTALLATION_FLUSH: 'INSTALLATION_FLUSH',
  SEARCH_SET_QUERY: 'SEARCH_SET_QUERY',
} as const;
