/*
 * Lists an installation's people under letters, with a search field above them. What
 * `PeopleSearch` reports becomes `query`; `useLoadedList` gets it together with a loader that asks
 * for ten people from a given offset. The entries loaded so far are grouped again on each render
 * by `usersByFirstLetterMap` and drawn by `LetterGroups`.
 */
import { useState } from 'react';
import type { User } from '../../core/records/user';
import { installationsApi } from '../../core/requests/clients/InstallationsApi';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useLoadedList } from '../../toolkit/lists/useLoadedList';
import { usersByFirstLetterMap } from './groupPeople';
import { LetterGroups } from './LetterGroups';
import { PeopleSearch } from './PeopleSearch';
import { getUserInfo } from './userInfo';

interface SearchableEmployeeDirectoryProps {
  installationId: string;
  /** Also those who have been invited and don't use the app yet. */
  withPendingUsers: boolean;
}

/** The people of a directory, to be searched by name. */
export function SearchableEmployeeDirectory(props: SearchableEmployeeDirectoryProps) {
  const { installationId, withPendingUsers } = props;
  const translate = useTranslate();
  // Empty means no search; the request then carries undefined instead of an empty text.
  const [query, setQuery] = useState('');
  const { loaded, isLoading, foot } = useLoadedList<User>(
    (offset, signal) =>
      installationsApi.getNetworkUsers(
        installationId,
        { limit: 10, offset, query: query || undefined, pending: withPendingUsers },
        signal,
      ),
    query,
  );
  // The entries are copied for `usersByFirstLetterMap` because it sorts its argument in place,
  // which would reorder the loaded list itself. `Object.entries` gives digits first and other
  // letters in the order they were added, so "3" stands before "A".
  return (
    <div className="page-content scrolling">
      <div className="scroller network-scroller">
        <PeopleSearch
          placeholder={translate('search.user.search')}
          isLoading={isLoading}
          onQuery={setQuery}
        />
        {loaded?.entries.length === 0 && (
          <p className="blank-slate">{translate('network.blank-slate.search')}</p>
        )}
        <LetterGroups
          groups={Object.entries(usersByFirstLetterMap([...(loaded?.entries ?? [])]))}
          getInfo={getUserInfo}
          size={vel.compact ? 65 : 80}
        />
        <div ref={foot} />
      </div>
    </div>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    SearchableEmployeeDirectory: typeof SearchableEmployeeDirectory;
  }
}
