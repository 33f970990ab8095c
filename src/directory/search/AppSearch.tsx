import { type ComponentProps, type KeyboardEvent, type MouseEvent, useRef } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useHeaderPanel } from '../../navigation/header/useHeaderPanel';
import { SearchInput } from '../../toolkit/search/SearchInput';
import { openResultsPage } from './openResult';
import { SearchFlyout } from './SearchFlyout';
import { type SectionRequest, useSearch } from './useSearch';
import './appSearch.css';

const sections: SectionRequest[] = [
  { types: ['user'], limit: 5 },
  { types: ['content', 'launchpadApp'], limit: 5 },
];

/** The search box of the desktop header, with the first results below it. */
export function AppSearch(props: ComponentProps<typeof SearchInput>) {
  const { search, ...found } = useSearch(sections);
  const panel = useHeaderPanel<HTMLInputElement>({ eventName: 'mousedown' });
  const { button: field, isOpen, open, close } = panel;
  /** Enter leads to the page of results, over which nothing opens until people come back to the field. */
  const hasEntered = useRef(false);

  const followTyping = (text: string) => {
    // The last letters are reported after a pause, in which people may have opened something.
    if (hasEntered.current || document.activeElement !== field.current) return;
    const term = text.trim();
    if (!term) return close();
    open();
    // Without an answer, the results stay as they are.
    search(term).catch(() => {});
  };
  const returnToField = async ({ currentTarget }: MouseEvent<HTMLInputElement>) => {
    const term = currentTarget.value.trim();
    const isStillHere = navigationMgr.notePlace();
    if (hasEntered.current && term) {
      const isFound = await search(term).then(
        () => true,
        () => false,
      );
      if (!isFound || !isStillHere()) return;
    }
    hasEntered.current = false;
    if (term) open();
  };
  const enter = (event: KeyboardEvent<HTMLInputElement>) => {
    const term = event.currentTarget.value.trim();
    hasEntered.current = true;
    close();
    if (!term) return;
    event.stopPropagation();
    openResultsPage(term, 'searchField', 'keyboard');
  };

  const leave = () => {
    close();
    field.current?.blur();
  };

  return (
    <div className="search-container" data-menu-item-id="search" {...panel.holder}>
      <SearchInput
        tabIndex={0}
        {...props}
        ref={field}
        enableDebounce
        onQuery={followTyping}
        onClick={returnToField}
        onKeyUp={({ key }) => {
          // With the keyboard, this is the way back to the field.
          if (key === 'Tab') hasEntered.current = false;
        }}
        onEnter={enter}
        onClear={close}
      />
      {isOpen && <SearchFlyout {...found} ref={panel.panel} close={leave} />}
    </div>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    AppSearch: typeof AppSearch;
  }
}
