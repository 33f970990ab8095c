import { useContext, useEffect, useState } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { getQueryParam } from '../../core/util/queryParams';
import { PageContext } from '../../toolkit/pages/PageContext';

/** The query with which the page around the element was opened, without what was taken out since. */
function getOwnQuery(element: Element | null): string | undefined {
  const page = navigationMgr.history.find(({ widget }) => widget?.contains(element));
  return page && (navigationMgr.places.get(page)?._currentData?.search ?? '');
}

/** What the reader searched for before coming to the page around the element, until the search is closed. */
export function usePageSearchTerm(element: Element | null): string {
  const { locationSearch } = useContext(PageContext);
  const [query, setQuery] = useState(locationSearch);
  useEffect(
    () =>
      navigationMgr.on('queryupdate', (asked) =>
        // On phones, this may be the query of a page that is about to come above.
        setQuery((before) => (vel.mobile ? (getOwnQuery(element) ?? before) : asked)),
      ),
    [element],
  );
  return getQueryParam('search', query) ?? '';
}
