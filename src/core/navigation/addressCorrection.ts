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
