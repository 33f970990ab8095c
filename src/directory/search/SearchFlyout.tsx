import type { MouseEvent, Ref } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Loader } from '../../toolkit/loader/Loader';
import { Spoken } from '../../toolkit/spoken/Spoken';
import { getInteractionKind, openResultsPage } from './openResult';
import { SearchNoResultsPage } from './SearchResultsBlankPage';
import { SearchResultsPageSection } from './SearchResultsPageSection';
import type { Search } from './useSearch';

interface SearchFlyoutProps extends Search {
  ref: Ref<HTMLDivElement>;
  close: () => void;
}

/** The first colleagues, pages, posts and apps that were found, and the way to all others. */
export function SearchFlyout({ term, results, status, ref, close }: SearchFlyoutProps) {
  const translate = useTranslate();
  const [people, content] = results;
  const view = { searchTerm: term, source: 'MainSearchFlyout', closeFlyout: close } as const;
  const total = people.total + content.total;
  const isEmpty = !total;
  // The search has failed, and there are no earlier results.
  if (isEmpty && status === 'rejected') return null;

  const openAll = (event: MouseEvent) => {
    close();
    openResultsPage(term, 'moreResultsItem', getInteractionKind(event));
  };
  /** Lets people go on typing after they have scrolled. */
  const keepFocus = (event: MouseEvent) => {
    event.preventDefault();
    event.stopPropagation();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only what is inside can be clicked.
    <div ref={ref} className="search-results-main-container" onMouseDown={keepFocus}>
      <div role="status">
        <Spoken>
          {status === 'fulfilled' && translate(total === 1 ? 'search.result.single' : 'search.result', total)}
        </Spoken>
      </div>
      {isEmpty && (status === 'fulfilled' ? <SearchNoResultsPage term={term} /> : <Loader asRelative />)}
      {!isEmpty && (
        <>
          <section
            className="search-entries-container"
            aria-label={translate('search.results')}
            aria-live="polite"
          >
            {/* Each pause in typing brings other rows; how many there are is said above. */}
            <div aria-live="off">
              <SearchResultsPageSection {...view} title={translate('search.users-section')} data={people} />
              <SearchResultsPageSection
                {...view}
                title={translate('search.content-section')}
                data={content}
                startTotalIndexFrom={people.entries.length}
              />
            </div>
          </section>
          <button type="button" className="more-search-results" onClick={openAll}>
            {translate('search.more-results')}
          </button>
        </>
      )}
    </div>
  );
}
