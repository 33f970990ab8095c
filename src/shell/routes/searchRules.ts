import { sanitize } from '../../core/dom/sanitize';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import type { Rule } from './rule';

/** The search results, and the phone's search overlay. */
export const searchRules: Rule[] = [
  {
    path: '/search/:searchString?',
    page: 'SearchResultsPage',
    makeWith: (_, { searchString = '' }) => [{ query: sanitize(searchString) }],
    address: (_, { searchString = '' }) => `/search/${sanitize(searchString)}`,
  },
  {
    path: '/search-mobile',
    when: () => vel.mobile && navigationMgr.getPage()?.id !== 'search-page-mobile',
    page: 'MobileSearchPage',
    address: null,
  },
];
