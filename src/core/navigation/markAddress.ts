import { browserHistory } from './browserHistory';

/**
 * Adds an entry to the browser's history for what lies over the page, so that a step back closes it. The navigation
 * controller knows it by the marker that ends its path.
 */
export function markAddress(marker: string): void {
  const { pathname, search, hash } = window.location;
  browserHistory.push(`${pathname.replace(/\/$/, '')}/${marker}${search}${hash}`, browserHistory.data ?? {});
}
