import type { MouseEvent } from 'react';
import { decodeHTML, showInOrder } from '../../core/dom/htmlText';
import { sanitizeURL } from '../../core/dom/sanitize';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { SearchResult } from '../../core/records/search';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { Breadcrumbs } from '../../navigation/breadcrumbs/Breadcrumbs';
import { formatDate } from '../../toolkit/dates/formatDate';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import { stripTags } from '../../toolkit/text/plainText';
import { getInteractionKind, openResult } from './openResult';
import { SearchThumbnail } from './SearchThumbnail';
import './searchEntry.css';

/** What all entries of a view have in common. */
export interface SearchView {
  searchTerm: string;
  source: 'MainSearchFlyout' | 'MainSearchResultsPage';
  showLastModifiedDate?: boolean;
  closeFlyout?: () => void;
}

interface SearchEntryProps extends SearchView {
  result: SearchResult;
  /** Its place in its section, and among all results on show. */
  categoryIndex: number;
  totalIndex: number;
  /** Says what is known of a person, and not where that stands or when it was changed. */
  asCard?: boolean;
}

/** Names of people and files are among the titles. */
const toText = (markup?: string) => showInOrder(decodeHTML(stripTags(markup, { cleanWhitespace: true })));

/** One result. Its title is a link that takes clicks anywhere on it, except on the breadcrumbs, which are links themselves. */
export function SearchEntry({ result, categoryIndex, totalIndex, asCard, ...view }: SearchEntryProps) {
  const { searchTerm, source, showLastModifiedDate, closeFlyout } = view;
  const { id, type, link, updatedAt } = result;
  const path = parseInternalLink(null, link);

  const open = (event: MouseEvent) => {
    if (opensElsewhere(event)) return;
    openResult(event, result, searchTerm);
    ActivityTracker.trackActivity(ActivityTracker.EVENTS.OPEN_SEARCH_RESULT, {
      type: 'search',
      eventType: getInteractionKind(event),
      searchResultType: type,
      searchResultPositionInCategory: categoryIndex,
      searchResultPositionInTotal: totalIndex,
      source,
      searchResultId: id,
      searchTermLength: searchTerm.length,
    });
    closeFlyout?.();
  };

  return (
    <div className="search-result-item">
      <SearchThumbnail result={result} />
      <div className="search-entry-description">
        <div className="search-entry-description-title">
          <a
            href={path ?? sanitizeURL(link)}
            target={path ? undefined : '_blank'}
            rel="noopener noreferrer"
            onClick={open}
          >
            {toText(result.title)}
          </a>
          {showLastModifiedDate && !asCard && updatedAt && (
            <time dateTime={String(updatedAt)}>
              {formatDate(updatedAt, { includeTime: false, shortMonth: true, showYear: true })}
            </time>
          )}
        </div>
        <Details
          content={result.content}
          breadcrumbs={asCard ? undefined : result.breadcrumbs}
          closeFlyout={closeFlyout}
        />
      </div>
    </div>
  );
}

type DetailsProps = Pick<SearchResult, 'content' | 'breadcrumbs'> & Pick<SearchView, 'closeFlyout'>;

/** Where the result lives or, when that isn't known, how it begins. */
function Details({ content, breadcrumbs, closeFlyout }: DetailsProps) {
  if (!breadcrumbs?.length) return content ? <p>{toText(content)}</p> : null;
  const open = (link: string) => {
    closeFlyout?.();
    const path = parseInternalLink(null, link);
    if (path) navigationMgr.goTo(path);
  };
  const clickHandler = (crumb: { link: string }) => () => open(crumb.link);
  return <Breadcrumbs breadcrumbs={breadcrumbs} clickHandler={clickHandler} color="var(--ink-soft)" />;
}
