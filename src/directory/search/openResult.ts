import type { MouseEvent } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { toSegment } from '../../core/navigation/addresses';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { SearchResult } from '../../core/records/search';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { setQueryParam } from '../../core/util/queryParams';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openOverPage } from '../../toolkit/links/openOverPage';

/** How somebody opened something. Enter causes a click as well, but one whose `detail` counts no clicks. */
export const getInteractionKind = ({ detail }: Pick<MouseEvent, 'detail'>) => (detail ? 'mouse' : 'keyboard');

/** Follows the link of a result: to a page of the client, where the term is marked, or to something outside it. */
export function openResult(
  event: MouseEvent,
  { type, link, enforceNewWindow }: SearchResult,
  term: string,
): void {
  // The page around the results would follow the link in its own way.
  event.stopPropagation();
  const path = parseInternalLink(null, link);
  if (!path) {
    openOverPage(event, { inWindow: enforceNewWindow });
    return;
  }
  event.preventDefault();
  postReferrerStore.setPostReferrer(PostReferrer.SEARCH);
  const marksTerm = type === 'installation' && featureFlags.has('on_page_search');
  navigationMgr.goTo(marksTerm ? setQueryParam(path, 'search', term) : path);
}

/** Opens the page with all results. */
export function openResultsPage(
  term: string,
  sourceElement: 'searchField' | 'moreResultsItem',
  eventType: 'keyboard' | 'mouse',
): void {
  navigationMgr.goTo(`/search/${toSegment(term)}`);
  ActivityTracker.trackActivity(ActivityTracker.EVENTS.OPEN_SEARCH_RESULTS_PAGE, {
    type: 'search',
    eventType,
    sourceElement,
    searchTermLength: term.length,
  });
}
