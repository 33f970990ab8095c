/*
 * Shows the tab bar and the section of the open tab, from results that a hook keeps outside. The
 * index of the open tab links it all: results, tab definitions and the calls that load more or
 * sort go by it, so the results must have the order of searchTabs. The index is also noted, to be
 * read again on the next mount. While a search or a sort is pending, the content stays on show but
 * can't be used.
 */
import { useState } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { readNote, writeNote } from '../../core/navigation/entryNotes';
import { useTranslate } from '../../core/slots/i18nSlot';
import { defaultOnError } from '../../toolkit/ui/failures';
import { AllResults } from './AllResults';
import { SearchNoResultsPage } from './SearchResultsBlankPage';
import { SearchResultsPageSection } from './SearchResultsPageSection';
import { SearchSortHeader } from './SearchSortHeader';
import { searchTabs, USERS_TAB_INDEX } from './searchTabs';
import type { useSearch } from './useSearch';
import './tabbedSearchResults.css';

type TabbedSearchResultsProps = Omit<ReturnType<typeof useSearch>, 'search'>;

/** What was found, in a tab for each kind; the first one shows the best of all. */
export function TabbedSearchResults({ term, results, status, loadMore, sort }: TabbedSearchResultsProps) {
  const translate = useTranslate();
  // The note holds the index as a text, such as "3" for the colleagues, and is read only on
  // mounting.
  const [activeTabIndex, setActiveTabIndex] = useState(() => Number(readNote('tab')));
  const openTab = (index: number) => {
    setActiveTabIndex(index);
    writeNote('tab', String(index));
  };
  const isLoading = status === 'pending';
  const data = results[activeTabIndex];
  // The first tab's own section leaves people out, so its count adds theirs: 12 results and 4
  // colleagues read as 16.
  const users = results[USERS_TAB_INDEX];
  // The first tab has no orders, so it offers no choice even when sorting is switched on.
  const { title, orders } = searchTabs[activeTabIndex];
  // This counts the entries that are loaded, not the total: a single one has no order to change.
  const isSortable = data.entries.length > 1 && featureFlags.has('search_results_sorting');
  const section = { searchTerm: term, data, loadMoreData: () => loadMore(activeTabIndex) };

  return (
    <>
      <ul className="search-tabs">
        {searchTabs.map((tab, index) => (
          <li key={tab.title} className={index === activeTabIndex ? 'active' : undefined}>
            <button type="button" aria-pressed={index === activeTabIndex} onClick={() => openTab(index)}>
              {translate(tab.title)} ({results[index].total + (index === 0 ? users.total : 0)})
            </button>
          </li>
        ))}
      </ul>
      {isSortable && orders && (
        <SearchSortHeader
          key={activeTabIndex}
          orders={orders}
          current={data.request?.sort?.[0]}
          isDisabled={isLoading}
          onChoose={(order) => sort(activeTabIndex, order).catch(defaultOnError)}
        />
      )}
      <div className="search-tab-content" inert={isLoading}>
        {activeTabIndex === 0 && (
          <AllResults {...section} users={users} onShowUsers={() => openTab(USERS_TAB_INDEX)} />
        )}
        {activeTabIndex > 0 && (
          <SearchResultsPageSection
            {...section}
            title={translate(title)}
            heading={null}
            source="MainSearchResultsPage"
            showLastModifiedDate
            cards={activeTabIndex === USERS_TAB_INDEX ? 'list' : undefined}
          />
        )}
        {activeTabIndex > 0 && !data.total && <SearchNoResultsPage term={term} />}
      </div>
    </>
  );
}
