import { browserHistory } from './browserHistory';
import type { NavigationState } from './NavigationState';
import type { NavigationData } from './PageObject';

/** A step back that the browser doesn't take must not swallow a later change. */
const MARK_MS = 1000;

/** Lets the next change of the address pass without a navigation. */
export function expectCorrection(nav: NavigationState): void {
  const mark = {};
  nav.correction = mark;
  setTimeout(() => {
    if (nav.correction === mark) nav.correction = null;
  }, MARK_MS);
}

/** Replaces the shown address without a navigation. */
export function correctAddress(nav: NavigationState, address: string, data?: NavigationData | null): void {
  expectCorrection(nav);
  browserHistory.replace(address, data ?? {});
}

/** Drops a query parameter from the current address. */
export function removeURLParameter(nav: NavigationState, name: string): void {
  const { pathname, search: shown, hash } = window.location;
  const parameters = new URLSearchParams(nav.useHistory ? shown : nav._currentData?.search);
  if (!parameters.has(name)) return;
  parameters.delete(name);
  const rest = parameters.toString();
  const search = rest && `?${rest}`;
  if (nav.useHistory) correctAddress(nav, pathname + search + hash, browserHistory.data);
  // The record is the page's own, which is asked again when an overlay above it closes.
  else Object.assign(nav._currentData ?? {}, { search });
  nav.emit('queryupdate', search);
}
