import { type ReactNode, useState } from 'react';
import type { SearchSectionResult } from '../../core/records/search';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { usePagesBefore } from '../../toolkit/lists/usePagesBefore';
import { Loader } from '../../toolkit/loader/Loader';
import { SearchEntry, type SearchView } from './SearchEntry';
import './searchResultsPageSection.css';

interface SearchResultsPageSectionProps extends SearchView {
  title: string;
  data: SearchSectionResult;
  /** Stands in place of the title and the number of results. */
  heading?: ReactNode;
  /** Adds the next entries. */
  loadMoreData?: () => Promise<void>;
  /** How many entries stand in the sections above. */
  startTotalIndexFrom?: number;
  /** Shows people as cards: two in a row, or one below the other. */
  cards?: 'grid' | 'list';
}

/** What was found of one kind; nothing where there is nothing. */
export function SearchResultsPageSection(props: SearchResultsPageSectionProps) {
  const { title, data, loadMoreData, startTotalIndexFrom = 0, cards, heading, ...view } = props;
  const { entries, total, cursor } = data;
  if (!total) return null;
  const loadsMore = cursor ? loadMoreData : undefined;
  const list = `${title} ${view.searchTerm}`;
  const classes = ['search-entries-content', cards === 'grid' && 'as-grid', loadsMore && 'with-more'];
  return (
    <section className={classes.filter(Boolean).join(' ')} aria-label={title}>
      {heading === undefined ? (
        <SearchSectionTitle
          title={title}
          total={total}
          showLastModifiedDate={
            view.showLastModifiedDate && !cards && entries.some(({ updatedAt }) => updatedAt)
          }
        />
      ) : (
        heading
      )}
      <div className="search-entries">
        {entries.map((result, index) => (
          <SearchEntry
            // biome-ignore lint/suspicious/noArrayIndexKey: the next page can begin with an entry that is here already.
            key={`${index} ${result.id}`}
            {...view}
            result={result}
            categoryIndex={index}
            totalIndex={startTotalIndexFrom + index}
            asCard={Boolean(cards)}
          />
        ))}
      </div>
      {loadsMore && <VerticalPaginationButton key={list} list={list} loadMoreData={loadsMore} />}
    </section>
  );
}

interface SearchSectionTitleProps {
  title: string;
  total: number;
  showLastModifiedDate?: boolean;
}

function SearchSectionTitle({ title, total, showLastModifiedDate }: SearchSectionTitleProps) {
  const translate = useTranslate();
  return (
    <header className="search-flyout-headline">
      <h2>
        {title} <small>{translate(total === 1 ? 'search.result.single' : 'search.result', total)}</small>
      </h2>
      {showLastModifiedDate && <span>{translate('search.last-modified')}</span>}
    </header>
  );
}

interface PaginationProps {
  list: string;
  loadMoreData: () => Promise<void>;
}

/** Brings the next entries and, when they didn't come, another try. */
function VerticalPaginationButton({ list, loadMoreData }: PaginationProps) {
  const translate = useTranslate();
  const [status, setStatus] = useState<'idle' | 'pending' | 'rejected'>('idle');
  const load = async () => {
    if (status === 'pending') return;
    setStatus('pending');
    await loadMoreData().then(
      () => setStatus('idle'),
      () => setStatus('rejected'),
    );
  };
  const noteMore = usePagesBefore(list, status !== 'pending', load);
  const press = () => {
    if (status !== 'pending') noteMore();
    void load();
  };
  return (
    <div className="search-more">
      {status === 'rejected' && <p role="alert">{translate('search.get-more.failed')}</p>}
      <button type="button" aria-label={translate('search.get-more')} onClick={press}>
        {status === 'pending' ? <Loader /> : <Icon name="down" />}
      </button>
    </div>
  );
}
