import type { GroupBase } from 'react-select';
import { AsyncPaginate, type AsyncPaginateProps } from 'react-select-async-paginate';
import { getSelectLook } from './selectLook';

type SearchSelectProps<Option> = AsyncPaginateProps<Option, GroupBase<Option>, undefined, false>;

/** A select box whose options the server finds. A search that failed begins anew when the list opens again. */
export function SearchSelect<Option>(props: SearchSelectProps<Option>) {
  return (
    <AsyncPaginate<Option, GroupBase<Option>, undefined, false>
      {...getSelectLook<Option>()}
      debounceTimeout={200}
      clearCacheOnMenuClose
      {...props}
    />
  );
}
