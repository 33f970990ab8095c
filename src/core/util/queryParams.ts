/** Stands in for the origin of addresses that have none. */
const anyOrigin = 'https://relative.invalid';

let lastSearch: string | undefined;
let lastParams = new URLSearchParams();

/** The value of a query parameter, by default of the current address. */
export function getQueryParam(name: string, search: string = window.location.search): string | null {
  if (search !== lastSearch) {
    lastParams = new URLSearchParams(search);
    lastSearch = search;
  }
  return lastParams.get(name);
}

/** Path, query and anchor of the address with the query parameter set. */
export function setQueryParam(address: string, name: string, value: string): string {
  const url = new URL(address, anyOrigin);
  url.searchParams.set(name, value);
  return url.pathname + url.search + url.hash;
}

/** The query of the address with its question mark, or an empty text. */
export function getSearchString(address: string): string {
  return new URL(address, anyOrigin).search;
}
