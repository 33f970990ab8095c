import { Loader } from '../../toolkit/loader/Loader';
import { SearchInput } from '../../toolkit/search/SearchInput';

interface PeopleSearchProps {
  placeholder: string;
  initialValue?: string;
  /** Shows in place of the field's sign that an answer is on its way. */
  isLoading?: boolean;
  onQuery: (query: string) => void;
}

/** The field above a list, which follows every letter. */
export function PeopleSearch({ isLoading, onQuery, ...attributes }: PeopleSearchProps) {
  return (
    <div className={isLoading ? 'people-search loading' : 'people-search'}>
      <SearchInput height={44} onQuery={onQuery} onClear={() => onQuery('')} {...attributes} />
      {isLoading && <Loader spinOptions={{ lines: 9, length: 3, width: 2, radius: 4 }} />}
    </div>
  );
}
