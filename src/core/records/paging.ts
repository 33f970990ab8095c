import type { Links } from './link';

/** One page of a longer list. */
export interface PagedList<T> {
  data: T[];
  total: number;
  limit?: number;
  offset?: number;
  links?: Links;
}

/** Which page of a list is wanted. */
export interface Paging {
  limit?: number;
  offset?: number;
}
