import type { Links } from './link';
import type { PagedList } from './paging';

/** A part of the branch's content with its own people and rights. */
export interface Space {
  id: string;
  name: string;
  accessorIDs?: string[];
  links?: Links;
}

export interface SpacePage extends PagedList<Space> {
  hasOnlyOneSpace?: boolean;
}
