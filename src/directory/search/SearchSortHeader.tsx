/*
 * Turns a tab's orders into the options of a dropdown and reports a new choice; the caller keeps
 * the current order.
 */
import { useId } from 'react';
import Select from 'react-select';
import type { SearchSort } from '../../core/records/search';
import { useTranslate } from '../../core/slots/i18nSlot';
import { getDropdownSelectProps } from '../../toolkit/select/selectComponents';
import type { SearchOrder } from './searchTabs';

interface SearchSortHeaderProps {
  orders: SearchOrder[];
  /** The order of the results on show; the first one by default. */
  current?: SearchSort;
  isDisabled: boolean;
  onChoose: (order: SearchSort) => void;
}

/** Lets people choose the order of a tab's results. */
export function SearchSortHeader({ orders, current, isDisabled, onChoose }: SearchSortHeaderProps) {
  const translate = useTranslate();
  const id = useId();
  // The label is split off, so onChoose gets only the sort itself: the alphabetical order arrives
  // as its type and asc.
  const options = orders.map(({ label, ...sort }) => ({ value: sort.type, label: translate(label), sort }));
  const chosen = options.find(({ value }) => value === current?.type) ?? options[0];
  return (
    <div className="search-sort-header">
      <label htmlFor={id}>{translate('searchResult.sorting.label')}:</label>
      <Select
        inputId={id}
        autoFocus
        {...getDropdownSelectProps({
          options,
          value: chosen,
          isDisabled,
          // Comparing by identity works because the chosen option comes from this same array.
          // Neither a cleared choice nor the order on show is reported.
          onChange: (option) => option && option !== chosen && onChoose(option.sort),
        })}
      />
    </div>
  );
}
