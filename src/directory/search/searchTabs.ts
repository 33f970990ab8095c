import type { SearchSort } from '../../core/records/search';
import type { SectionRequest } from './useSearch';

export interface SearchOrder extends SearchSort {
  /** Key of its text. */
  label: string;
}

interface SearchTab extends SectionRequest {
  /** Key of its text. */
  title: string;
  /** The orders that people can choose from; the first one is the server's own. */
  orders?: SearchOrder[];
}

const relevance: SearchOrder = { type: 'relevance', label: 'searchResult.sorting.most-relevant' };
const recent: SearchOrder = { type: 'recent', label: 'searchResult.sorting.most-recent' };
const alphabetical: SearchOrder = {
  type: 'alphabetical',
  asc: true,
  label: 'searchResult.sorting.alphabetically',
};

/** The tabs of the results, each with the section that it shows. */
export const searchTabs: SearchTab[] = [
  { title: 'search.all', types: ['content', 'launchpadApp'], limit: 31 },
  { title: 'search.content-section', types: ['installation'], limit: 31, orders: [relevance, recent] },
  { title: 'search.post', types: ['post'], limit: 31, orders: [relevance, recent] },
  { title: 'search.user', types: ['user'], limit: 31, orders: [relevance, alphabetical] },
  { title: 'about.apps', types: ['launchpadApp'], limit: 31, orders: [relevance, alphabetical] },
];

/** The place of the colleagues among the tabs. */
export const USERS_TAB_INDEX = 3;
