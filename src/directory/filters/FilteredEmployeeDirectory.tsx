/*
 * Lists a directory's people page by page, narrowed by a search text and a filter of profile
 * fields. Both start from the address or the reader's own department, live in one state, and feed
 * the address, the request and the filter panel from there. The search field and the panel change
 * that state, and the new query then gives a new list. A separate request counts everybody, so
 * that the number found can be set against the whole.
 */
import { useEffect, useMemo, useState } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ProfileField } from '../../core/records/branch';
import type { User } from '../../core/records/user';
import { installationsApi } from '../../core/requests/clients/InstallationsApi';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { useLoadedList } from '../../toolkit/lists/useLoadedList';
import { usersByFirstLetterMap } from '../people/groupPeople';
import { LetterGroups } from '../people/LetterGroups';
import { PeopleSearch } from '../people/PeopleSearch';
import { getUserInfo } from '../people/userInfo';
import { readDirectoryAddress } from './directoryAddress';
import { buildProfileFieldFilter, countChosen, type DirectoryFilter } from './directoryFilter';
import { FilterPanel } from './FilterPanel';
import { ClearAllButton, CountBadge } from './filterParts';
import { isDirectoryReturn, useDirectoryAddress } from './useDirectoryAddress';
import './filteredEmployeeDirectory.css';

const PAGE_SIZE = 30;

/** The fields that the reader can set to their own value with a switch. */
function getOwnFields(fields: ProfileField[]): ProfileField[] {
  // Without this flag there is neither a switch nor a filter preset to the reader's department.
  if (!featureFlags.has('employee_directory_my_division_preview')) return [];
  // Only the department can pass, and only if the reader has one. The switch and the starting
  // filter rely on that, since both turn the value into text without looking at it.
  return fields.filter(({ slug }) => slug === 'department' && authMgr.getUser()?.department);
}

/** What the directory opens with: what the address says, else the reader's own department where companies want that. */
function getStart(ownFields: ProfileField[]) {
  // On mobile the address isn't read, so the start there is an empty search and filter.
  const start = readDirectoryAddress(vel.mobile ? '' : window.location.search);
  // It is the fields named in the address that count, not their values: a department with an empty
  // list still keeps the preset away, while a filter without fields lets it in unless
  // isDirectoryReturn() holds.
  if (Object.keys(start.filter).length || isDirectoryReturn()) return start;
  // A reader in Sales starts with department set to Sales alone. Without own fields this gives an
  // empty filter, and a search text from the address is kept either way.
  const own = ownFields.map(({ slug }) => [slug, [String(authMgr.getUser()?.[slug as keyof User])]]);
  return { ...start, filter: Object.fromEntries(own) };
}

/** The people of a directory, to be searched by name and by what their profiles say. */
export function FilteredEmployeeDirectory({ installationId }: { installationId: string }) {
  const translate = useTranslate();
  // Read once when the directory opens; the memos below depend on this list staying the same
  // object between renders.
  const fields = useMemo(authMgr.getSortedBranchProfileFields, []);
  const filterable = useMemo(() => fields.filter((field) => field.filterable), [fields]);
  const ownFields = useMemo(() => getOwnFields(filterable), [filterable]);
  // The start is worked out at the first render only, so later changes of the address don't reset
  // what the reader has chosen.
  const [{ search, filter }, setSearch] = useState(() => getStart(ownFields));
  const [isPanelOpen, setPanelOpen] = useState(false);
  useDirectoryAddress({ search, filter });
  // Works on the state before and not on the rendered filter, so several changes in a row build on
  // each other and the search text stays.
  const setFilter = (change: (before: DirectoryFilter) => DirectoryFilter) =>
    setSearch((before) => ({ ...before, filter: change(before.filter) }));

  // Empty texts become undefined and thus vanish from the JSON below, so a directory without
  // search and filter has the plain key {}.
  const query = { query: search || undefined, filter: buildProfileFieldFilter(filter).filter || undefined };
  // The query is a new object at each render, so its text is handed over as the key instead. The
  // offset makes each request fetch the next 30 people.
  const { loaded, isLoading, foot } = useLoadedList<User>(
    (offset, signal) =>
      installationsApi.getNetworkUsers(
        installationId,
        { limit: PAGE_SIZE, offset, enabled: true, ...query },
        signal,
      ),
    JSON.stringify(query),
  );
  const everybody = useCount(installationId);
  // Taken from all fields, so a primary field is shown beside the people even if it can't be
  // filtered by.
  const primary = fields.filter((field) => field.primary).map(({ slug }) => slug);
  // The number of people who fit, and 0 until the first answer. The count of everybody comes on
  // its own and stays 0 if it fails, hence the larger of the two further down: 12 found with no
  // count yet reads as 12 of 12, not 12 of 0.
  const total = loaded?.total ?? 0;
  // FilterPanel looks for the class names filtered-directory and filters-button when a chosen
  // value is given up, so they have to change together. The empty element at the end is the foot
  // that useLoadedList gets and has to stay below the people.
  return (
    <div className="page-content scrolling">
      <div className="scroller network-scroller filtered-directory">
        <div className="directory-search">
          <PeopleSearch
            placeholder={translate('Search.placeholder')}
            initialValue={search}
            isLoading={isLoading}
            onQuery={(text) => setSearch((before) => ({ ...before, search: text }))}
          />
          {filterable.length > 0 && (
            <button
              type="button"
              className="filters-button"
              aria-expanded={isPanelOpen}
              onClick={() => setPanelOpen(!isPanelOpen)}
            >
              <CountBadge count={countChosen(filter)}>
                <Icon name="settings" />
              </CountBadge>
              {translate('network.filters')}
            </button>
          )}
        </div>
        <FilterPanel
          isOpen={isPanelOpen}
          close={() => setPanelOpen(false)}
          fields={filterable}
          ownFields={ownFields}
          filter={filter}
          setFilter={setFilter}
          total={total}
        />
        <div className="directory-bar">
          {vel.mobile && (
            <ClearAllButton disabled={!countChosen(filter)} onClick={() => setFilter(() => ({}))} />
          )}
          <p className="directory-count" role="status">
            {loaded && translate('pagination.showing', total, Math.max(everybody, total))}
          </p>
        </div>
        {loaded?.entries.length === 0 && (
          <p className="blank-slate">{translate('network.blank-slate.search')}</p>
        )}
        <LetterGroups
          groups={Object.entries(usersByFirstLetterMap([...(loaded?.entries ?? [])]))}
          getInfo={(user) => getUserInfo(user, primary, ' · ')}
          size={60}
        />
        <div ref={foot} />
      </div>
    </div>
  );
}

/** How many people the directory holds. */
function useCount(installationId: string): number {
  const [count, setCount] = useState(0);
  useEffect(() => {
    const controller = new AbortController();
    // A limit of 0 asks for the total without any people. The condition enabled is the same as for
    // the list, so that the two numbers can be compared.
    installationsApi.getNetworkUsers(installationId, { limit: 0, enabled: true }, controller.signal).then(
      ({ total }) => setCount(total ?? 0),
      // The list itself says that the server can't be reached.
      () => undefined,
    );
    // Keeps a late answer for one directory from becoming the count of the next; the rejection
    // that an abort causes ends in the empty handler above.
    return () => controller.abort();
  }, [installationId]);
  return count;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    FilteredEmployeeDirectory: typeof FilteredEmployeeDirectory;
  }
}
