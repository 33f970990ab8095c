import { browserHistory } from './browserHistory';
import type { NavigationState } from './NavigationState';
import type { NavigationData } from './PageObject';

/** Replaces the shown address without a navigation. */
export function correctAddress(address: string, data?: NavigationData | null): void {
  browserHistory.correct(() => browserHistory.replace(address, data ?? {}));
}

/** Drops a query parameter from the current address. */
export function removeURLParameter(nav: NavigationState, name: string): void {
  const { pathname, search: shown, hash } = window.location;
  const parameters = new URLSearchParams(nav.useHistory ? shown : nav._currentData?.search);
  if (!parameters.has(name)) return;
  parameters.delete(name);
  const rest = parameters.toString();
  const search = rest && `?${rest}`;
  if (nav.useHistory) correctAddress(pathname + search + hash, browserHistory.data);
  // The record is the page's own, which is asked again when an overlay above it closes.
  else Object.assign(nav._currentData ?? {}, { search });
  nav.emit('queryupdate', search);
}
