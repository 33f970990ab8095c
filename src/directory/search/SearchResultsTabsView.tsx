/*
 * Ties a search field to one hook that searches for all tabs at once, and passes what it found to
 * the tabbed list. A term comes from Enter, the button or the first mount, and in each case one
 * function trims it, notes it and searches. Nothing stands below the field until a search has
 * succeeded, as the hook's term is empty until then. Afterwards older results stay while a new
 * search runs or when it fails.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { readNote, writeNote } from '../../core/navigation/entryNotes';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Button } from '../../toolkit/buttons/Button';
import { Loader } from '../../toolkit/loader/Loader';
import { SearchInput } from '../../toolkit/search/SearchInput';
import { defaultOnError } from '../../toolkit/ui/failures';
import { O365SearchButton, SearchNoResultsPage } from './SearchResultsBlankPage';
import { searchTabs } from './searchTabs';
import { TabbedSearchResults } from './TabbedSearchResults';
import { useSearch } from './useSearch';

/** The results of a term in one tab for each kind, below a field to search for something else. */
export function SearchResultsTabsView({ query }: { query: string }) {
  const translate = useTranslate();
  const field = useRef<HTMLInputElement>(null);
  const { search, ...found } = useSearch(searchTabs);
  const { term, results, status } = found;
  const isPending = status === 'pending';

  // Readers who step back find what they have searched for last, while the address names the first term.
  const [firstTerm] = useState(() => readNote('term') ?? query);

  // A field that isn't there gives undefined, which becomes an empty text and ends as blanks do:
  // nothing is noted or searched.
  const searchFor = (text = '') => {
    if (!text.trim()) return;
    writeNote('term', text.trim());
    search(text.trim()).catch(defaultOnError);
  };
  // As an effect event, this can use searchFor without being a dependency, so the effect searches
  // on mounting and not after each render.
  const begin = useEffectEvent(() => searchFor(firstTerm));
  useEffect(() => begin(), []);

  return (
    <>
      <div className="search-row">
        <SearchInput
          ref={field}
          initialValue={firstTerm}
          placeholder={translate('search.placeholder', translate('app.title'))}
          onEnter={({ currentTarget }) => searchFor(currentTarget.value)}
        />
        <Button
          type="button"
          aria-label={translate('search.search-button')}
          disabled={isPending}
          text={isPending ? <Loader /> : translate('search.search-button')}
          onClick={() => searchFor(field.current?.value)}
        />
      </div>
      {term &&
        (results.some(({ total }) => total) ? (
          <TabbedSearchResults {...found} />
        ) : (
          <SearchNoResultsPage term={term}>
            <O365SearchButton term={term} />
          </SearchNoResultsPage>
        ))}
    </>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    SearchResultsTabsView: typeof SearchResultsTabsView;
  }
}
