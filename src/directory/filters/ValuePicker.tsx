/*
 * Loads and shows the values of one profile field as checkboxes, with a search field above them.
 * The search term is kept here, while the choice lives in the caller's filter, so a box is ticked
 * exactly when the filter holds its value. The loading hook translates between the server's
 * cursors and the offsets that useLoadedList works with.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ProfileField } from '../../core/records/branch';
import { usersApi } from '../../core/requests/clients/UsersApi';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useLoadedList } from '../../toolkit/lists/useLoadedList';
import { PeopleSearch } from '../people/PeopleSearch';
import { buildProfileFieldFilter, toggleValue } from './directoryFilter';
import type { FilterProps } from './filterParts';
import './valuePicker.css';

const PAGE_SIZE = 60;
/** Longer values may not fit. */
const LINE_LENGTH = 42;

/** The values of a field that people have who fit the other fields' values. */
function useProfileFieldValues(slug: string, { filter }: FilterProps, term: string) {
  // Holds the server's after_key from one page to the next; a ref, because a change of it needs no
  // render.
  const cursor = useRef('');
  // The field's own values are left out, or choosing Kassel would leave nothing but Kassel to
  // choose from. It also means that ticking a box doesn't change the query.
  const query = { query: term || undefined, ...buildProfileFieldFilter({ ...filter, [slug]: [] }) };
  const request = async (offset: number, signal: AbortSignal) => {
    // Offset 0 starts a list anew, so the cursor of an earlier query must not be used.
    const after = offset ? cursor.current : '';
    const page = { limit: PAGE_SIZE, after, ...query };
    const { results: data = [], after_key: next } = await usersApi.getProfileFieldValues(slug, page, signal);
    cursor.current = next ?? '';
    // The server names no total, so the list counts as endless while there is a next cursor. The
    // last page settles it: 12 values at offset 60 make 72. As each page needs the cursor of the
    // one before, pages have to be loaded in order.
    return { data, total: next ? Number.POSITIVE_INFINITY : offset + data.length };
  };
  return useLoadedList<string>(request, JSON.stringify(query));
}

interface ValuePickerProps extends FilterProps {
  field: ProfileField;
  /** Named in the search field where nothing else says what is searched. */
  title: string;
  clear?: ReactNode;
  takesFocus?: boolean;
}

/** Lets people choose among the values of a field. */
export function ValuePicker({ field, title, clear, takesFocus, ...props }: ValuePickerProps) {
  const { slug } = field;
  const { filter, setFilter } = props;
  const translate = useTranslate();
  const [term, setTerm] = useState('');
  const { loaded, isLoading, foot } = useProfileFieldValues(slug, props, term);
  const picker = useRef<HTMLDivElement>(null);
  // The input belongs to PeopleSearch and is therefore looked up in the document below the picker.
  useEffect(() => {
    if (takesFocus) picker.current?.querySelector('input')?.focus();
  }, [takesFocus]);

  // A blank value is shown as a text for missing data but is toggled under its real value. The
  // tooltip is filled only for values of more than 42 characters.
  return (
    <div ref={picker} className="value-picker">
      <PeopleSearch
        placeholder={title ? translate('search.placeholder', title) : translate('Search.placeholder')}
        isLoading={isLoading}
        onQuery={setTerm}
      />
      {clear}
      <div className="value-list">
        {loaded?.entries.length === 0 && (
          <p className="blank-slate">{translate('network.blank-slate.search')}</p>
        )}
        {loaded?.entries.map((value) => (
          <label key={value} className="value-item">
            <input
              type="checkbox"
              checked={filter[slug]?.includes(value) ?? false}
              onChange={() => setFilter((before) => toggleValue(before, slug, value))}
            />
            <span title={value.length > LINE_LENGTH ? value : ''}>
              {value.trim() ? value : translate('network.no-data')}
            </span>
          </label>
        ))}
        <div ref={foot} />
      </div>
    </div>
  );
}
