import { type Action, type BrowserHistory, createBrowserHistory } from 'history';
import { vel } from '../root/vel';
import { isPrivilegedArea } from '../session/area';
import type { NavigationData } from './PageObject';

export type AddressChange = `${Action}`;

/** Whether navigation goes through the browser's history; else it stays in memory. */
export const usesHistory = () => (isPrivilegedArea() ? !vel.minimalUI : !vel.mobile);

let library: BrowserHistory | undefined;
/** The newest entry's data as it was given, with what the browser can't store; the key comes with the entry. */
let newest: { key?: string; data: NavigationData } | undefined;

function entries(): BrowserHistory {
  if (library) return library;
  // Pages take their readers back to their places; the browser would scroll the page that they are just leaving.
  window.history.scrollRestoration = 'manual';
  // Entries are told apart by their keys, and the library gives none to one that was opened by its address.
  window.history.replaceState({ key: String(Date.now()), ...window.history.state }, '');
  library = createBrowserHistory();
  return library;
}

/** Whether the browser can keep the value in an entry; callbacks and elements it can't. */
function isStorable(value: unknown): boolean {
  try {
    structuredClone(value);
    return true;
  } catch {
    return false;
  }
}

function change(how: 'push' | 'replace', address: string, data: NavigationData): void {
  newest = { data };
  entries()[how](address, Object.fromEntries(Object.entries(data).filter(([, value]) => isStorable(value))));
  newest.key = entries().location.key;
}

/** The entries of the browser's history, each with its navigation data. */
export const browserHistory = {
  /** The data of the current entry. */
  get data(): NavigationData | null {
    const { key, state } = entries().location;
    return newest && (newest.key ?? key) === key ? newest.data : (state as NavigationData | null);
  },

  push: (address: string, data: NavigationData = {}) => change('push', address, data),
  replace: (address: string, data: NavigationData = {}) => change('replace', address, data),
  back: (steps = 1) => entries().go(-steps),

  /** Calls back after each push and replace and after the browser's own steps. */
  onChange: (listener: (change: AddressChange) => void) => entries().listen(({ action }) => listener(action)),
};

/**
 * Adds an entry for what lies over the page, so that a step back closes it. The navigation controller knows it by the
 * marker that ends its path.
 */
export function markAddress(marker: string): void {
  const { pathname, search, hash } = window.location;
  browserHistory.push(`${pathname.replace(/\/$/, '')}/${marker}${search}${hash}`, browserHistory.data ?? {});
}
