import type { GroupBase } from 'react-select';
import { AsyncPaginate, type AsyncPaginateProps } from 'react-select-async-paginate';
import { getSelectLook } from './selectLook';

type SearchSelectProps<Option> = AsyncPaginateProps<Option, GroupBase<Option>, undefined, false>;

/** A select box whose options the server finds. A search that failed begins anew when the list opens again. */
export function SearchSelect<Option>({ loadOptions, ...props }: SearchSelectProps<Option>) {
  const load: typeof loadOptions = async (...query) => {
    try {
      return await loadOptions(...query);
    } catch {
      // The box would ask again and again while its list is open.
      return { options: [], hasMore: false };
    }
  };
  return (
    <AsyncPaginate<Option, GroupBase<Option>, undefined, false>
      {...getSelectLook<Option>()}
      debounceTimeout={200}
      clearCacheOnMenuClose
      {...props}
      loadOptions={load}
    />
  );
}
