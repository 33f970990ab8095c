import { useContext, useEffect, useState } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { getQueryParam } from '../../core/util/queryParams';
import { PageContext } from '../../toolkit/pages/PageContext';

/** What the reader searched for before coming to the page, until the search is closed. */
export function usePageSearchTerm(): string {
  const { locationSearch } = useContext(PageContext);
  const [query, setQuery] = useState(locationSearch);
  useEffect(() => navigationMgr.on('queryupdate', setQuery), []);
  return getQueryParam('search', query) ?? '';
}
