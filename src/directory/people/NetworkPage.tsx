/*
 * Shows the people of a menu entry's installation, loaded in pages and grouped by last name.
 * `NetworkPage` deals with navigation and CSS classes and draws `ClassicDirectory` once the
 * installation is there. A term from `SearchField` becomes `query`, which decides between the
 * plain list and the search request. What `useLoadedList` has loaded goes through
 * `groupByLastName` to `LetterGroups`.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { api } from '../../core/api/api';
import type { NavigationData } from '../../core/navigation/PageObject';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import type { User } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useLoadedList } from '../../toolkit/lists/useLoadedList';
import { goHome } from '../../toolkit/pages/goHome';
import { liesAboveOthers } from '../../toolkit/pages/MenuItemComponentPage';
import { DirectoryPage } from './DirectoryPage';
import { groupByLastName } from './groupPeople';
import { LetterGroups } from './LetterGroups';
import { Search } from './Search';
import { getUserInfo } from './userInfo';

/**
 * Both the `limit` of the requests and the page size given to `useLoadedList`, so the two can't
 * drift apart.
 */
const pageSize = 10;

/** A search can wrap those whom it finds. */
type FoundUser = User | { _source: User };
/**
 * Both shapes come out as a plain `User`, so the list needs to know only one.
 */
const unwrap = (found: FoundUser) => ('_source' in found ? found._source : found);

/** The people of a directory; phones can search them. */
function ClassicDirectory({ directory }: { directory: Installation }) {
  const translate = useTranslate();
  const [query, setQuery] = useState('');
  const { loaded, foot } = useLoadedList<User>(
    (offset) => {
      const page = { limit: pageSize, offset, enabled: true };
      if (!query) return api.getInstallationUsers(directory.id, page);
      // Unless `pending` is false, people who are only invited are found, too.
      const pending = directory.targetActivationStates?.includes('pending') ? undefined : false;
      // A falsy answer passes through unchanged, and one without `data` keeps it undefined.
      return api.search
        .installationUsers(directory.id, { ...page, query, pending })
        .map((answer) => answer && { ...answer, data: answer.data?.map(unwrap) });
    },
    query,
    pageSize,
  );
  // While `loaded` is undefined the comparison with 0 fails, so an empty directory is announced
  // only once there is a list.
  return (
    <div className="page-content scrolling">
      {vel.mobile && api.search.available && <SearchField onSearch={setQuery} />}
      <div className="scroller">
        {loaded?.entries.length === 0 && (
          <p className="blank-slate">{translate(`network.blank-slate${query ? '.search' : ''}`)}</p>
        )}
        <LetterGroups
          groups={groupByLastName(loaded?.entries)}
          getInfo={getUserInfo}
          size={vel.compact ? 65 : 80}
        />
        <div ref={foot} />
      </div>
    </div>
  );
}

function SearchField({ onSearch }: { onSearch: (term: string) => void }) {
  const place = useRef<HTMLDivElement>(null);
  // The widget is a DOM element made outside React, so it is appended by hand and disposed of in
  // the cleanup. `onSearch` must stay the same function between renders, as the state setter
  // passed in does: a new one would run this effect again and replace the field along with what
  // was typed.
  useEffect(() => {
    const search = new Search({
      searchFn: onSearch,
      // An empty term is falsy in the loader, which leads back to the plain list.
      clearFn: () => onSearch(''),
      skipFocus: true,
      activeByDefault: true,
    });
    place.current?.append(search.getWidget());
    return () => search.dispose();
  }, [onSearch]);
  return <div ref={place} className="people-search search-subheader" />;
}

/** The people of a company that has neither of the newer directories. */
export class NetworkPage extends DirectoryPage {
  override get classNames(): string {
    // Absent ids drop out: with installation "a" and no menu item, this gives "plugin-a" alone.
    const ids = [this.installationID, this.menuItemID].filter(Boolean).map((id) => `plugin-${id}`);
    return [...ids, vel.mobile && api.search.available && 'with-search'].filter(Boolean).join(' ');
  }

  override async show(data?: NavigationData | null): Promise<void> {
    // One of the two ids is enough; without either, the base class is never asked to show
    // anything.
    if (!data?.menuItemID && !data?.installationID) return goHome();
    this.isOverlay = liesAboveOthers(data);
    await super.show(data);
  }

  override init(item: MenuNode): void {
    super.init(item);
    // At least one class has to be there, for splitting an empty string gives one empty token, on
    // which `classList.add` throws.
    this.widget?.classList.add(...this.classNames.split(' '));
  }

  override render(): ReactNode {
    return this.installation && <ClassicDirectory directory={this.installation} />;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.network': typeof NetworkPage;
  }
}
zarn.setModule('vel.ui.network', NetworkPage);
