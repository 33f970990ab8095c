import type { PagedList } from '../../src/core/records/paging';
import { originOf } from './answers';

/** One page of a list, with the link to the next one while there is more. */
export function pageOf<Stored, Shown>(
  all: Stored[],
  address: URL,
  show: (entry: Stored) => Shown,
  usualLimit = 15,
): PagedList<Shown> {
  const limit = wholeNumber(address.searchParams.get('limit'), usualLimit);
  const offset = wholeNumber(address.searchParams.get('offset'), 0);
  const page: PagedList<Shown> = {
    data: all.slice(offset, offset + limit).map(show),
    total: all.length,
    limit,
    offset,
  };
  if (limit > 0 && offset + limit < all.length) {
    const next = new URL(address);
    next.searchParams.set('limit', String(limit));
    next.searchParams.set('offset', String(offset + limit));
    page.links = { next: { href: next.href, method: 'GET' } };
  }
  return page;
}

function wholeNumber(text: string | null, usual: number): number {
  const number = Number(text ?? usual);
  return Number.isInteger(number) && number >= 0 ? number : usual;
}

/** The request's whole address; "next" links follow from it. */
export const addressOf = (request: { protocol: string; host: string; url: string }): URL =>
  new URL(request.url, originOf(request));
