/*
 * Shows two sections one above the other: a few colleagues as cards, then the best of the other
 * results as a list that can grow. It keeps no state; the parent owns both sets of results and the
 * callbacks. Both sections get a heading of the same build, which says how many entries are shown
 * out of how many were found.
 */
import type { ReactNode } from 'react';
import type { SearchSectionResult } from '../../core/records/search';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { SearchResultsPageSection } from './SearchResultsPageSection';

/** How many colleagues stand above the best results of all kinds. */
const SHOWN_USERS = 4;

interface AllResultsProps {
  searchTerm: string;
  users: SearchSectionResult;
  /** The best of everything else. */
  data: SearchSectionResult;
  /**
   * Serves the second section alone; more colleagues are reached through onShowUsers.
   */
  loadMoreData: () => Promise<void>;
  onShowUsers: () => void;
}

/** The first tab of the results. */
export function AllResults({ searchTerm, users, data, loadMoreData, onShowUsers }: AllResultsProps) {
  const translate = useTranslate();
  const view = { searchTerm, source: 'MainSearchResultsPage', showLastModifiedDate: true } as const;
  // Cuts a copy and leaves the total as it was. With 12 people found, the heading counts 4 of 12
  // and the button appears; with 4 or fewer there is no button.
  const firstUsers = { ...users, entries: users.entries.slice(0, SHOWN_USERS) };
  return (
    <>
      <SearchResultsPageSection
        {...view}
        title={translate('search.users-section')}
        heading={
          <Heading title={translate('search.users-section')} {...firstUsers}>
            {users.total > SHOWN_USERS && (
              <button type="button" className="show-all" onClick={onShowUsers}>
                {translate('search.result.view-all-users-results')} <Icon name="rightArrow" />
              </button>
            )}
          </Heading>
        }
        data={firstUsers}
        cards="grid"
      />
      <SearchResultsPageSection
        {...view}
        title={translate('search.top-results')}
        heading={<Heading title={translate('search.top-results')} {...data} />}
        data={data}
        loadMoreData={loadMoreData}
        startTotalIndexFrom={users.entries.length}
      />
    </>
  );
}

/**
 * Takes in the fields of a section, so that a whole result can be spread into the heading.
 */
interface HeadingProps extends SearchSectionResult {
  title: string;
  children?: ReactNode;
}

function Heading({ title, entries, total, children }: HeadingProps) {
  const translate = useTranslate();
  return (
    <header className="search-section-heading">
      <h2>{title}</h2>
      <h3>{translate('pagination.showing', entries.length, total)}</h3>
      {children}
    </header>
  );
}
