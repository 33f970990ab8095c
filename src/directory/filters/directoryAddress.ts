import type { DirectoryFilter } from './directoryFilter';

export interface DirectorySearch {
  search: string;
  filter: DirectoryFilter;
}

/** A part of the address, null when it is missing or can't be read. Anybody can write addresses. */
function readParameter(query: string, name: string): unknown {
  const [, text = ''] = new RegExp(`[?&]${name}=([^&]*)`).exec(query) ?? [];
  try {
    return JSON.parse(decodeURIComponent(text.replaceAll('+', ' ')));
  } catch {
    return null;
  }
}

const isText = (value: unknown): value is string => typeof value === 'string';

function isFilter(value: unknown): value is DirectoryFilter {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return false;
  return Object.entries(value).every(
    ([slug, values]) => /^[\w-]+$/.test(slug) && Array.isArray(values) && values.every(isText),
  );
}

/** What the query part of an address asks for. */
export function readDirectoryAddress(query: string): DirectorySearch {
  const search = readParameter(query, 'search');
  const filter = readParameter(query, 'filter');
  return { search: isText(search) ? search : '', filter: isFilter(filter) ? filter : {} };
}

const write = (name: string, value: unknown) => `${name}=${encodeURIComponent(JSON.stringify(value))}`;

/** The query part that leads to the same people. */
export const writeDirectoryAddress = ({ search, filter }: DirectorySearch): string =>
  `?${[write('filter', filter), search && write('search', search)].filter(Boolean).join('&')}`;
