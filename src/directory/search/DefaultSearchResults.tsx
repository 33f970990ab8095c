/*
 * Runs one search over two sections and shows its state: an error with a way to try again, a
 * loader, a page for no results, or the sections themselves. A search starts when the component
 * mounts and whenever the query changes. The order of the requested sections matters throughout,
 * since results and further pages are found by their position.
 */
import { useEffect, useEffectEvent } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import { defaultOnError } from '../../toolkit/ui/failures';
import { O365SearchButton, SearchNoResultsPage } from './SearchResultsBlankPage';
import { SearchResultsPageSection } from './SearchResultsPageSection';
import { type SectionRequest, useSearch } from './useSearch';

/** The last entry of a section lies under the button for more, so the first page has one more than it shows. */
const getSections = (): SectionRequest[] => [
  { types: ['user'], limit: vel.mobile ? 5 : 11, moreLimit: vel.mobile ? 4 : 10 },
  { types: ['content', 'launchpadApp'], limit: 31, moreLimit: 30 },
];

/** What was found for the query: colleagues first, then everything else. */
export function DefaultSearchResults({ query }: { query: string }) {
  const translate = useTranslate();
  const { search, loadMore, results, term, status } = useSearch(getSections());
  // Also serves as the retry of the error page. A failure is reported here, while the status
  // decides what is rendered.
  const begin = () => void search(query).catch(defaultOnError);
  // Lets the effect call the latest search without depending on that function, which would
  // otherwise have to be listed beside the query.
  const follow = useEffectEvent(begin);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another query begins another search.
  useEffect(() => follow(), [query]);

  // Both checks must come before the results are taken apart, as these are complete once the
  // search is fulfilled.
  if (status === 'rejected') return <ErrorBlankSlate onReloadClick={begin} />;
  if (status !== 'fulfilled') return <Loader asRelative />;
  // Follows the order in getSections: people are 0 and content is 1, the same numbers that
  // loadMore gets below. Changing the order there means changing all three places.
  const [people, content] = results;
  // Adds what was found, not what is loaded, so the headline can name more results than the page
  // holds.
  const total = people.total + content.total;
  const officeSearch = <O365SearchButton term={term} />;
  if (!total) return <SearchNoResultsPage term={term}>{officeSearch}</SearchNoResultsPage>;

  const view = {
    searchTerm: term,
    source: 'MainSearchResultsPage',
    showLastModifiedDate: !vel.mobile,
  } as const;
  // On phones the headline is left out and people are never shown as a grid, whatever the flag
  // says. Elsewhere the headline has its own text for exactly one result, and the term begins with
  // a capital: "kassel" becomes "Kassel".
  return (
    <>
      {!vel.mobile && (
        <header className="search-results-header">
          <h1>
            {translate(total === 1 ? 'searchResult.headline.single' : 'searchResult.headline', total)}{' '}
            <strong>{term.charAt(0).toUpperCase() + term.slice(1)}</strong>
          </h1>
          {officeSearch}
        </header>
      )}
      <SearchResultsPageSection
        {...view}
        title={translate('search.users-section')}
        data={people}
        loadMoreData={() => loadMore(0)}
        cards={!vel.mobile && featureFlags.has('search_results_users_grid_view') ? 'grid' : undefined}
      />
      <SearchResultsPageSection
        {...view}
        title={translate('search.content-section')}
        data={content}
        loadMoreData={() => loadMore(1)}
        startTotalIndexFrom={people.entries.length}
      />
    </>
  );
}
