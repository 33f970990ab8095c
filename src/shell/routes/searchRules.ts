import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { decodeURLPart } from '../../core/util/decodeURLPart';
import type { Rule } from './rule';

/** The search results, and the phone's search overlay. */
export const searchRules: Rule[] = [
  {
    path: '/search/:searchString?',
    page: 'SearchResultsPage',
    // People search for the word "overlay", too, which the path no longer has.
    data: (_, { askedPath }) => ({ searchString: askedPath.split('/')[2] ?? '' }),
    makeWith: ({ searchString }) => [{ query: decodeURLPart(String(searchString)) }],
    address: ({ searchString }) => `/search/${searchString}`,
  },
  {
    path: '/search-mobile',
    when: () => vel.mobile && navigationMgr.getPage()?.id !== 'search-page-mobile',
    page: 'MobileSearchPage',
    address: null,
  },
];
