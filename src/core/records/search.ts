/** What a search result stands for; "content" asks for content of every kind. */
export type SearchResultType = 'content' | 'installation' | 'launchpadApp' | 'post' | 'user';

/** One hit of a search. Its texts may hold markup. */
export interface SearchResult {
  id: string;
  type: SearchResultType;
  title: string;
  content?: string;
  link: string;
  updatedAt?: string | number;
  breadcrumbs?: { title: string; link: string }[];
  authorId?: string;
  image?: { type: 'image' | 'font'; href?: string; char?: string };
  icon?: { char: string };
  enforceNewWindow?: boolean;
}

export interface SearchSort {
  type: 'relevance' | 'recent' | 'alphabetical';
  asc?: boolean;
}

/** One section of a search: which kinds of results, and how many. */
export interface SearchSection {
  types: SearchResultType[];
  limit?: number;
  sort?: SearchSort[];
  cursor?: string;
}

/** The hits of one section; `cursor` leads to the next ones. */
export interface SearchSectionResult {
  entries: SearchResult[];
  total: number;
  cursor?: string;
  request?: SearchSection;
}
