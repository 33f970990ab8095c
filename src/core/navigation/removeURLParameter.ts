/*
 * Takes a parameter out of the query, in the browser's address or, where history isn't used, in
 * the data held in memory, and then announces the new query.
 */
import { correctAddress } from './addressCorrection';
import { browserHistory } from './browserHistory';
import type { NavigationState } from './NavigationState';

/** Drops a query parameter from the current address. */
export function removeURLParameter(nav: NavigationState, name: string): void {
  const { pathname, search: shown, hash } = window.location;
  const parameters = new URLSearchParams(nav.useHistory ? shown : nav._currentData?.search);
  if (!parameters.has(name)) return;
  parameters.delete(name);
  const rest = parameters.toString();
  // The question mark goes with the last parameter: "?a=1" without a becomes an empty string.
  const search = rest && `?${rest}`;
  if (nav.useHistory) correctAddress(nav, pathname + search + hash, browserHistory.data);
  else nav._currentData = { ...nav._currentData, search };
  nav.emit('queryupdate', search);
}
